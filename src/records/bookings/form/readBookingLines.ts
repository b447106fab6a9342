/*
 * Turns the stored lines of a booking into the lines its form edits: stays with their rooms,
 * transport, flights and add-ons. Each reader spreads the stored record first, then the blanks as
 * filled from it, then the fields it works out itself, so the later ones win and fields it doesn't
 * know are carried along. Amounts go through readAmount, and lists that are missing or malformed
 * become empty. The writers in writeBookingLines take these lines back to what is sent.
 */
import { filled } from '@/core/values/filled';
import type { AddOnCategory } from '@/models/extras/addOnCategories';
import { CATEGORY_ORDER } from '@/models/extras/addOnCategories';
import { STORED_STRATEGIES } from '@/models/transport/transportVocabulary';
import { ADDON_TAX_CATEGORIES } from '@/quotation/pricing/tax/taxComponents';
import type {
  BookingAddOn,
  BookingFlight,
  BookingPackage,
  BookingRoom,
  BookingStay,
  BookingTransportLine,
} from '../BookingPackage';
import { optionalAmount, readAmount } from '../readAmount';
import type { FormAddOn, FormFlight, FormRoom, FormStay, FormTransportLine } from './FormPackage';
import { listIn, recordsIn } from './storedFields';

/**
 * The empty roomType and mealPlan show as blank in the form; writeRoom sends "Standard" and "EP"
 * in their place.
 */
const BLANK_ROOM = {
  roomType: '',
  mealPlan: '',
  roomCount: 1,
  occupancy: 'double',
  extraBedRequired: false,
  extraBedCount: 0,
  specialRequests: '',
  imageAssetId: '',
  imageBlobName: '',
};

const BLANK_PARTY = { adults: 2, children: 0, infants: 0, childAges: [] };

/**
 * It has no supplierStatus, unlike the blanks of transport and flights: a "draft" here would be
 * sent by writeStay as if the stay had one.
 */
const BLANK_STAY = {
  strategy: 'catalog',
  hotelId: '',
  hotelName: '',
  roomTypeId: '',
  mealPlanCode: '',
  city: '',
  starRating: 0,
  totalNights: 0,
  paxConfiguration: '',
  checkInDate: null,
  checkOutDate: null,
  specialRequests: '',
};

const BLANK_TRANSPORT = {
  vehicleId: '',
  vehicleType: '',
  vehicleName: '',
  capacity: 0,
  description: '',
  quantity: 1,
  provider: '',
  route: { pickupLocation: '', dropLocation: '' },
  priceOverridden: false,
  supplierStatus: 'draft',
  driverName: '',
  driverPhone: '',
  vehicleNumber: '',
  dispatchConfirmed: false,
  voucherGenerated: false,
  vouchers: [],
};

const BLANK_FLIGHT = {
  tripType: 'one_way',
  airlineName: '',
  airlineCode: '',
  cabinClass: 'economy',
  pnr: '',
  bookingReference: '',
  baggage: { cabin: '', checkIn: '' },
  description: '',
  notes: '',
  isOptional: false,
  quantity: 1,
  provider: '',
  priceOverridden: false,
  supplierStatus: 'draft',
  voucherGenerated: false,
  vouchers: [],
};

/**
 * Rooms come in an older shape too, with the party on the room itself and amounts under other
 * names. An amount of 0 counts as missing: a totalRoomCost of 0 beside a totalCostPrice of 5000
 * reads as 5000.
 */
function readRoom(room: BookingRoom): FormRoom {
  const rateType = room.rateType || 'per_room_night';
  return {
    ...room,
    ...filled(BLANK_ROOM, room),
    rateType,
    _rateType: rateType,
    paxDistribution: filled(BLANK_PARTY, room.paxDistribution ?? room),
    extraBedPriceBasis: room.extraBedPriceBasis || 'per_night',
    extraBedChargePerBed: readAmount(room.extraBedChargePerBed),
    extraBedChildChargePerBed: optionalAmount(room.extraBedChildChargePerBed),
    extraBedChildSellingPerBed: optionalAmount(room.extraBedChildSellingPerBed),
    roomRatePerNight: readAmount(room.roomRatePerNight) || readAmount(room.costPricePerRoom),
    totalRoomCost: readAmount(room.totalRoomCost) || readAmount(room.totalCostPrice),
    totalRoomSelling: readAmount(room.totalRoomSelling) || readAmount(room.totalSellingPrice),
    nights: listIn(room.nights),
    allocatedTo: listIn(room.allocatedTo),
    roomNumbers: listIn(room.roomNumbers),
  };
}

/** A stay that never reached a supplier has no supplier status, and gets none by being read. */
export function readStay(stay: BookingStay): FormStay {
  // Entries of rooms that aren't records are dropped, so the form may get a stay with no room;
  // writeStay adds one when it is sent.
  return {
    ...stay,
    ...filled(BLANK_STAY, stay),
    imageAssetId: stay.imageAssetId || stay.featureImageAssetId || '',
    imageBlobName: stay.imageBlobName || stay.featureImageBlobName || '',
    costPrice: readAmount(stay.costPrice),
    sellingPrice: readAmount(stay.sellingPrice),
    nights: listIn(stay.nights),
    rooms: recordsIn(stay.rooms).map(readRoom),
  };
}

export function readTransportLine(line: BookingTransportLine): FormTransportLine {
  const day = line.day ?? 1;
  // The start of the validity wins over the line's own day: day 1 with a validity of days 2 to 5
  // reads as day 2. Without a validity, day 3 becomes one from day 3 to day 3. A strategy that
  // isn't among the stored ones reads as "custom_rates".
  return {
    ...line,
    ...filled(BLANK_TRANSPORT, line),
    strategy: STORED_STRATEGIES.find((strategy) => strategy === line.strategy) ?? 'custom_rates',
    day: line.validity?.startDay ?? day,
    validity: line.validity ?? { startDay: day, endDay: day },
    driverAllowance: readAmount(line.driverAllowance),
    parkingTolls: readAmount(line.parkingTolls),
    nightHaltCharges: readAmount(line.nightHaltCharges),
    costPrice: readAmount(line.costPrice),
    sellingPrice: readAmount(line.sellingPrice),
  };
}

export function readFlight(flight: BookingFlight): FormFlight {
  return {
    ...flight,
    ...filled(BLANK_FLIGHT, flight),
    segments: recordsIn(flight.segments),
    costPrice: readAmount(flight.costPrice),
    sellingPrice: readAmount(flight.sellingPrice),
    ticketNumbers: listIn(flight.ticketNumbers),
  };
}

/** Decimal text, because pricing takes a price of "0" at its word and looks for another one where it meets a 0. */
const priceText = (price: unknown) => String(readAmount(price));

/**
 * The list goes into category and the item's own category into _kind, which writeAddOn puts back.
 * The unit price fills in for a price that is missing or the number 0, but not for the text "0",
 * which is truthy: costPrice 0 with unitPrice 250 gives "250", costPrice "0" gives "0".
 */
function readAddOn(item: BookingAddOn, list: AddOnCategory): FormAddOn {
  return {
    ...item,
    category: list,
    _kind: item.category ?? undefined,
    quantity: item.quantity ?? 1,
    costPrice: priceText(item.costPrice || item.unitPrice),
    sellingPrice: priceText(item.sellingPrice || item.unitPrice),
  };
}

/** The add-ons as one list. Where they are stored so, their categories name the five lists, some by older names. */
export function readAddOns(items: BookingPackage['additionalItems']): FormAddOn[] {
  if (Array.isArray(items)) {
    return recordsIn(items as readonly BookingAddOn[]).map((item) => {
      const list = ADDON_TAX_CATEGORIES.find(({ match }) => match(item.category));
      // A category that names a list has done its work and is cleared, so it isn't kept as the
      // item's kind. One that matches no list stays as the kind of a miscellaneous item.
      return list ? readAddOn({ ...item, category: undefined }, list.key) : readAddOn(item, 'miscellaneous');
    });
  }
  const lists = (items ?? {}) as { [list in AddOnCategory]?: readonly BookingAddOn[] | null };
  // The order of the result is that of CATEGORY_ORDER, whatever the order of the stored keys, and
  // a key outside it isn't read. Null items give an empty list.
  return CATEGORY_ORDER.flatMap((list) => recordsIn(lists[list]).map((item) => readAddOn(item, list)));
}
