/*
 * Fills a sold package with the details that desks add later: tickets, cancellation rules,
 * drivers' costs, a vehicle at disposal and an optional dinner. `workedServices` puts the parts
 * together, and takes dates from `day`, so that they move with the trip. Ids are derived from
 * `number`, which must differ between bookings. The result is a new package; the one passed in
 * isn't changed.
 */
import type { ViewedAddOn, ViewedFlight, ViewedStay, ViewedTransport } from '@/quotation/views/lines/ViewedPackage';
import type { BookingPackage } from '@/records/bookings/BookingPackage';
import { idOf } from '../ids';

/** The day that many days after the trip's first: `key` as a calendar day, `at` as the instant it begins. */
export type TripDay = (days: number) => { key: string; at: string };

/**
 * Times come as a day and a time to the minute, such as `2030-05-01T20:10`; the seconds and the
 * UTC mark are added here.
 */
const sector = (flightNumber: string, from: string, to: string, departure: string, arrival: string) => {
  // Expects a code of three letters, a space and the city: `COK Kochi` gives `COK` and `Kochi`.
  const place = (text: string) => ({ code: text.slice(0, 3), city: text.slice(4) });
  return {
    flightNumber,
    origin: place(from),
    destination: place(to),
    departureDateTime: `${departure}:00.000Z`,
    arrivalDateTime: `${arrival}:00.000Z`,
    duration: '',
  };
};

/**
 * Flight ids take ten numbers for each booking: number 3 has 30 and 31, and number 4 starts at 40.
 */
function flightsOf(number: number, day: TripDay): ViewedFlight[] {
  // Fields common to both flights, with blanks for what has not been filled in. They are spread
  // first, so that a flight can put its own values over them.
  const tickets = {
    ...{ airlineName: 'Konkan Air', airlineCode: 'KN', tripType: 'one_way', quantity: 4, supplierStatus: 'draft' },
    ...{ pnr: '', bookingReference: '', provider: '', description: '', notes: '', ticketNumbers: [] },
    ...{ baggage: { checkIn: '', cabin: '' }, isOptional: false, priceOverridden: false },
  };
  // The first flight has two legs and lands after midnight: it leaves the day before the trip and
  // arrives at 01:50 on the trip's first day. Its four ticket numbers match the quantity of 4. The
  // second is optional and sells for 400 less than it costs.
  return [
    {
      ...tickets,
      _id: idOf('flight', number * 10),
      cabinClass: 'economy',
      segments: [
        sector('KN 214', 'COK Kochi', 'BOM Mumbai', `${day(-1).key}T20:10`, `${day(-1).key}T22:05`),
        sector('KN 902', 'BOM Mumbai', 'DEL Delhi', `${day(-1).key}T23:40`, `${day(0).key}T01:50`),
      ],
      pnr: 'R7KD2M',
      bookingReference: 'CN88213',
      provider: 'Coastal Consolidators',
      baggage: { checkIn: '15 kg', cabin: '7 kg' },
      dayNumber: 1,
      ticketNumbers: ['612-4401', '612-4402', '612-4403', '612-4404'],
      ticketedAt: day(-20).at,
      description: 'The bags are checked through to Delhi.',
      costPrice: 6400,
      sellingPrice: 7200,
    },
    {
      ...tickets,
      _id: idOf('flight', number * 10 + 1),
      cabinClass: 'premium_economy',
      segments: [sector('KN 377', 'JAI Jaipur', 'COK Kochi', `${day(5).key}T15:20`, `${day(5).key}T18:15`)],
      isOptional: true,
      costPrice: 8900,
      sellingPrice: 8500,
    },
  ];
}

/**
 * Expects at least two stays. With fewer, the spreads add nothing, and the result would still have
 * two entries, holding little but the notes written here.
 */
function staysOf([first, second, ...rest]: readonly ViewedStay[], day: TripDay): ViewedStay[] {
  // From the earliest deadline to the latest. `daysBefore` and the day passed for the deadline say
  // the same thing and must change together; the last rule has no deadline.
  const rules = [
    { daysBefore: 30, chargeType: 'free', deadline: day(-30).at },
    { daysBefore: 14, chargeType: 'percentage', value: 25, deadline: day(-14).at },
    { daysBefore: 3, chargeType: 'nights', value: 1, deadline: day(-3).at },
    { daysBefore: 0, chargeType: 'percentage', value: 100 },
  ];
  return [
    {
      ...first,
      cancellationSchedule: { rules },
      specialRequests: 'Early check-in: the flight lands at two in the morning.',
      paxConfiguration: 'The grandmother in a room of her own, next to the family.',
      hotelCancellationPolicy: 'No refund for a stay that is cut short.',
    },
    { ...second, voucherReissueRequired: true },
    ...rest,
  ];
}

/** The package as it was sold, with all that its desks have written on the lines since. */
export function workedServices(booked: BookingPackage, number: number, day: TripDay): BookingPackage {
  // Only the first vehicle is carried over. Others in the booked package give way to the rickshaw
  // below.
  const [tour] = booked.transportation ?? [];
  const transportation: ViewedTransport[] = [
    {
      ...tour,
      driverAllowance: 2400,
      parkingTolls: 1850,
      supplierPaymentDue: day(12).at,
      dispatchConfirmedAt: day(-1).at,
      actualUsage: { km: 1250, days: 3 },
    },
    {
      _id: idOf('transfer', number * 10),
      strategy: 'disposal',
      transportMode: 'other',
      vehicleName: 'Electric rickshaw',
      vehicleType: 'Three-wheeler',
      ...{ description: '', priceOverridden: false, driverAllowance: 0, parkingTolls: 0, nightHaltCharges: 0 },
      ...{ driverName: '', driverPhone: '', vehicleNumber: '', dispatchConfirmed: false },
      pricingBasis: 'per_vehicle',
      provider: 'Old City Rides',
      supplierStatus: 'draft',
      validity: { startDay: 2, endDay: 2 },
      route: { atDisposal: true, disposalArea: 'Old Delhi' },
      quantity: 2,
      costPrice: 900,
      sellingPrice: 1200,
    },
  ];
  // Priced for each person, so the prices are for one of the four guests.
  const dinner: ViewedAddOn = {
    _id: idOf('meal', number),
    itemId: `meal-${number}`,
    name: 'Dinner on a rooftop',
    description: 'A set menu, with a view of the fort.',
    mealType: 'dinner',
    unitType: 'per_person',
    dayNumber: 5,
    isOptional: true,
    quantity: 4,
    unitPrice: 1400,
    costPrice: 1400,
    sellingPrice: 1650,
  };
  // Other categories of add-ons are kept, but a list of meals that was already there is replaced.
  return {
    ...booked,
    accommodations: staysOf(booked.accommodations ?? [], day),
    transportation,
    flights: flightsOf(number, day) as BookingPackage['flights'],
    additionalItems: { ...(booked.additionalItems as object), meals: [dinner] },
  };
}
