/*
 * Turns the form's lines back into what the service is sent, the way opposite to readBookingLines.
 * Stays, transport lines and flights are built field by field, so a field that isn't named in
 * their writer is not sent; rooms and add-ons start from all they hold. Optional fields pass
 * through given and vanish when empty, while the others get a fallback. Amounts leave as text
 * through amountToSend, or through optionalAmountToSend where no amount differs from 0.
 */
import type { AddOnCategory } from '@/models/extras/addOnCategories';
import { CATEGORY_ORDER } from '@/models/extras/addOnCategories';
import { amountText } from '@/models/line/storedValues';
import type { StoredAmount } from '@/models/line/toNum';
import { STORED_STRATEGIES } from '@/models/transport/transportVocabulary';
import type { BookingFlightSegment } from '../BookingPackage';
import { sellingTwinsForPayload } from '../pricing/sellingRates';
import { readAmount } from '../readAmount';
import type { FormAddOn, FormFlight, FormRoom, FormStay, FormTransportLine } from './FormPackage';

/** The fields that hold something. The others are left out of what is sent. */
export function given<Fields extends object, Field extends keyof Fields>(
  record: Fields,
  ...fields: Field[]
): { [field in Field]?: NonNullable<Fields[field]> } {
  // The test is for truthiness, so 0, false and "" are left out as well: a transport line with a
  // capacity of 0 is sent without one.
  return Object.fromEntries(fields.filter((field) => record[field]).map((field) => [field, record[field]])) as {
    [field in Field]?: NonNullable<Fields[field]>;
  };
}

/** An amount as the service takes it: decimal text. */
export const amountToSend = (amount: StoredAmount) => amountText(amount || 0);

/**
 * Keeps "not set" apart from 0: a child's extra bed at 0 is sent as an amount, an empty one as
 * undefined. amountToSend would make both 0.
 */
const optionalAmountToSend = (amount: StoredAmount) =>
  amount === null || amount === undefined || amount === '' ? undefined : amountText(amount);

/** Older names of what is written under today's. */
const FORMER_ROOM_FIELDS = [
  ...['costPricePerRoom', 'totalCostPrice', 'totalSellingPrice'],
  ...['adults', 'children', 'infants', 'childAges'],
];

/** A room has no id by which the service could find what isn't sent: contract, charges and markup go back as stored. */
function storedWithRoom(room: Partial<FormRoom>): Pick<FormRoom, 'roomTypeId' | 'childPolicy'> {
  // Fields with a leading underscore belong to the form alone. The former names go too, or an old
  // totalCostPrice would travel beside an edited totalRoomCost. 0 and false are kept.
  const isKept = ([field, value]: [string, unknown]) =>
    !field.startsWith('_') && !FORMER_ROOM_FIELDS.includes(field) && value !== null && value !== '';
  return Object.fromEntries(Object.entries(room).filter(isKept));
}

/**
 * The stored fields are spread first, so what is written below replaces them. That is why
 * extraBedChargePerBed is set to undefined for a charge of 0: leaving the key out would let the
 * stored 0 through. A room without nights of its own takes those of the stay.
 */
function writeRoom(room: Partial<FormRoom>, stayNights: readonly number[]) {
  // Missing for the empty room that writeStay puts in, which then gets two adults. The fallbacks
  // use ??, so a party with 0 adults stays at 0.
  const party = room.paxDistribution;
  return {
    ...storedWithRoom(room),
    roomType: room.roomType || 'Standard',
    mealPlan: room.mealPlan || 'EP',
    roomCount: room.roomCount || 1,
    occupancy: room.occupancy || 'double',
    rateType: room.rateType || room._rateType || 'per_room_night',
    paxDistribution: {
      adults: party?.adults ?? 2,
      children: party?.children ?? 0,
      infants: party?.infants ?? 0,
      childAges: party?.childAges ?? [],
    },
    extraBedRequired: room.extraBedRequired || false,
    extraBedCount: room.extraBedCount || 0,
    extraBedPriceBasis: room.extraBedPriceBasis || 'per_night',
    extraBedChargePerBed: optionalAmountToSend(
      readAmount(room.extraBedChargePerBed) ? room.extraBedChargePerBed : undefined,
    ),
    extraBedChildChargePerBed: optionalAmountToSend(room.extraBedChildChargePerBed),
    extraBedChildSellingPerBed: optionalAmountToSend(room.extraBedChildSellingPerBed),
    nights: room.nights?.length ? room.nights : stayNights,
    roomRatePerNight: amountToSend(room.roomRatePerNight),
    ...sellingTwinsForPayload(room),
    totalRoomCost: amountToSend(room.totalRoomCost),
    totalRoomSelling: amountToSend(room.totalRoomSelling),
    specialRequests: room.specialRequests || '',
    allocatedTo: room.allocatedTo ?? [],
    roomNumbers: room.roomNumbers ?? [],
  };
}

export function writeStay(stay: FormStay) {
  const nights = stay.nights ?? [];
  // The service keeps no stay without a room.
  const rooms: readonly Partial<FormRoom>[] = stay.rooms?.length ? stay.rooms : [{}];
  // A star rating of "4" is sent as 4 and an unreadable one as 0, but an undefined one stays
  // undefined. The supplier status goes through given, so a stay without one doesn't gain a
  // "draft" here.
  return {
    ...given(stay, '_id', 'hotelId', 'roomTypeId', 'mealPlanCode', 'city', 'supplyCountry'),
    ...given(stay, 'imageAssetId', 'imageBlobName', 'checkInDate', 'checkOutDate', 'checkInTime', 'checkOutTime'),
    ...given(stay, 'hotelCancellationPolicy', 'paxConfiguration', 'specialRequests', 'supplierStatus'),
    strategy: stay.strategy || 'catalog',
    hotelName: stay.hotelName || 'Hotel',
    starRating: stay.starRating === undefined ? undefined : Number(stay.starRating) || 0,
    nights,
    totalNights: stay.totalNights || 0,
    rooms: rooms.map((room) => writeRoom(room, nights)),
    costPrice: amountToSend(stay.costPrice),
    sellingPrice: amountToSend(stay.sellingPrice),
  };
}

export function writeTransportLine(line: FormTransportLine) {
  // Serves only a line without a validity, and the day itself isn't sent: day 3 leaves as a
  // validity from day 3 to day 3, and a day of 0 or none as day 1.
  const day = line.day || 1;
  return {
    ...given(line, '_id', 'transportMode', 'pricingBasis', 'transferType', 'vehicleId', 'supplyCountry', 'capacity'),
    ...given(line, 'selectedService', 'customConfig', 'actualUsage'),
    strategy: STORED_STRATEGIES.find((strategy) => strategy === line.strategy) ?? 'custom_rates',
    vehicleType: line.vehicleType || 'Car',
    vehicleName: line.vehicleName || '',
    validity: line.validity || { startDay: day, endDay: day },
    description: line.description || '',
    route: line.route || { pickupLocation: '', dropLocation: '' },
    driverAllowance: amountToSend(line.driverAllowance),
    parkingTolls: amountToSend(line.parkingTolls),
    nightHaltCharges: amountToSend(line.nightHaltCharges),
    quantity: line.quantity || 1,
    provider: line.provider || '',
    costPrice: amountToSend(line.costPrice),
    sellingPrice: amountToSend(line.sellingPrice),
    priceOverridden: line.priceOverridden || false,
    supplierStatus: line.supplierStatus || 'draft',
    driverName: line.driverName || '',
    driverPhone: line.driverPhone || '',
    vehicleNumber: line.vehicleNumber || '',
    dispatchConfirmed: line.dispatchConfirmed || false,
  };
}

/**
 * The values a flight may be sent with. writeFlight replaces any other trip type with "one_way",
 * and likewise any other cabin class with "economy".
 */
const TRIP_TYPES: readonly string[] = ['one_way', 'round_trip', 'multi_city'];
const CABIN_CLASSES: readonly string[] = ['economy', 'premium_economy', 'business', 'first'];

const writeSegment = (segment: BookingFlightSegment) => ({
  ...given(segment, 'departureDateTime', 'arrivalDateTime'),
  origin: segment.origin || { code: '', city: '' },
  destination: segment.destination || { code: '', city: '' },
  flightNumber: segment.flightNumber || '',
  duration: segment.duration || '',
});

export function writeFlight(flight: FormFlight) {
  // Blank ticket numbers are dropped here, since readFlight lets them into the form. A flight with
  // no segments is sent with an empty list.
  return {
    ...given(flight, '_id', 'dayNumber', 'ticketedAt'),
    tripType: TRIP_TYPES.find((type) => type === flight.tripType) ?? 'one_way',
    airlineName: flight.airlineName || '',
    airlineCode: flight.airlineCode || '',
    cabinClass: CABIN_CLASSES.find((cabin) => cabin === flight.cabinClass) ?? 'economy',
    pnr: flight.pnr || '',
    bookingReference: flight.bookingReference || '',
    segments: (flight.segments ?? []).map(writeSegment),
    baggage: flight.baggage || { cabin: '', checkIn: '' },
    description: flight.description || '',
    notes: flight.notes || '',
    isOptional: flight.isOptional || false,
    quantity: flight.quantity || 1,
    provider: flight.provider || '',
    costPrice: amountToSend(flight.costPrice),
    sellingPrice: amountToSend(flight.sellingPrice),
    priceOverridden: flight.priceOverridden || false,
    ticketNumbers: (flight.ticketNumbers ?? []).filter(Boolean),
    supplierStatus: flight.supplierStatus || 'draft',
  };
}

/** An item keeps all that it was stored with. */
function writeAddOn({ category: _list, _kind, ...item }: FormAddOn) {
  const { costPrice, sellingPrice } = item;
  // The unit price stands in for a price of 0, which must not put a price on what is on the house.
  const unitPrice = item.unitPrice ?? (readAmount(sellingPrice) && costPrice);
  // With a cost of 100, a selling price of 150 and no unit price, the unit price is sent as 100.
  // With a selling price of 0 it is sent as 0, so readAddOn has no other price to fall back on. A
  // stored unit price is kept, even a 0.
  return {
    ...item,
    category: _kind,
    quantity: item.quantity || 1,
    costPrice: amountToSend(costPrice),
    sellingPrice: amountToSend(sellingPrice),
    unitPrice: amountToSend(unitPrice),
  };
}

export function writeAddOns(items: readonly FormAddOn[]) {
  // An item whose category is no known list goes to miscellaneous, so that none is lost in the
  // filtering below.
  const listOf = ({ category }: FormAddOn) => CATEGORY_ORDER.find((list) => list === category) ?? 'miscellaneous';
  // Each list is written even when it has no items, so one whose last item was removed is sent as
  // empty. This is the shape readAddOns reads list by list.
  return Object.fromEntries(
    CATEGORY_ORDER.map((list) => [list, items.filter((item) => listOf(item) === list).map(writeAddOn)]),
  ) as Record<AddOnCategory, ReturnType<typeof writeAddOn>[]>;
}
