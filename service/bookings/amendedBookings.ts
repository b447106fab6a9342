/*
 * Rewrites a seeded booking as if its customer had changed it after the sale, and produces the
 * amendments that go with the change. withoutFlights and withAnotherHotel work out credits and
 * charges from the existing lines, mark the removed lines, and pass everything to changed, which
 * builds the amendment records and the new booking. Lines and amendments are tied together by ids
 * computed from the booking number and the position of the change, so both sides must use the same
 * position. The bookings passed in are copied, not altered. asSold goes the other way and strips
 * the traces of amendments from a package.
 */
import type { AmendmentMarks, ViewedStay } from '@/quotation/views/lines/ViewedPackage';
import type { BookingPackage } from '@/records/bookings/BookingPackage';
import { idOf } from '../ids';
import type { SeededAmendment, SeededBooking } from './bookingSideRecords';
import type { TripDay } from './workedServices';

/**
 * Amounts are signed: what is taken off is negative, what is added is positive. taxRate is in
 * percent.
 */
type Change = { type: string; status: string; description: string; selling: number; cost: number; taxRate: number };
export type Amended = { booking: SeededBooking; amendments: SeededAmendment[] };

/**
 * Fields that are set on a line only after the sale, by an amendment or while the trip is run.
 * asSold removes them at any depth.
 */
const MARKS = new Set([
  ...['cancelledByAmendmentId', 'cancelledAt', 'voucherReissueRequired'],
  ...['actualUsage', 'dispatchConfirmedAt', 'supplierPaymentDue', 'ticketedAt'],
]);

/** A booking's package before its amendments, and before it was run. */
export const asSold = (booked: BookingPackage | null | undefined): BookingPackage =>
  JSON.parse(JSON.stringify(booked ?? {}), (field, value) => {
    // Parsing visits inner values before the array around them. A line must still have its
    // sourceAmendmentId when its array is filtered, so that field must not be added to MARKS, or
    // added lines would survive.
    if (Array.isArray(value)) return value.filter((line: AmendmentMarks | null) => !line?.sourceAmendmentId);
    // Returning undefined makes JSON.parse delete the property. The round trip through text also
    // yields a separate copy, so the booking's own package keeps its marks.
    return MARKS.has(field) ? undefined : value;
  });

/**
 * Drops the first three characters of the booking number and appends n as the last digit: digits
 * 1042 with n = 2 give 10422. The rest must be numeric, and from n = 11 on the ids would run into
 * those of the next booking.
 */
const amendmentId = ({ bookingNumber }: SeededBooking, n: number) =>
  idOf('amendment', Number(bookingNumber.slice(3)) * 10 + n);

/** The booking with its new package, owing what the changes come to. */
export function changed(
  booking: SeededBooking,
  lines: BookingPackage,
  changes: readonly Change[],
  at: string,
): Amended {
  // The index plus one is the n of the amendment id, so the order of changes decides which
  // amendment a marked line points to.
  const amendments = changes.map(({ type, status, description, selling, cost, taxRate }, i) => {
    // Multiplying by the percentage and dividing by 100 after rounding leaves two decimals: 333.33
    // at 5 percent is 1666.65, rounded to 1667, hence 16.67. A credit of -10000 gives a tax of
    // -500, so tax is returned as well.
    const totalTax = Math.round(selling * taxRate) / 100;
    return {
      id: amendmentId(booking, i + 1),
      bookingId: booking._id,
      amendmentNumber: `AM-${booking.bookingNumber.slice(3)}-${i + 1}`,
      amendmentType: type,
      status,
      description,
      reason: 'The customer asked for it',
      createdAt: at,
      effectiveDate: at,
      requestedBy: { source: 'customer', name: booking.metadata?.leadTraveller?.name },
      currency: { baseCurrency: 'INR' },
      costImpact: {
        quantity: 1,
        sellingPrice: selling,
        totalSellingPrice: selling,
        totalCostPrice: cost,
        margin: selling - cost,
      },
      tax: {
        totalTax,
        totalAmountWithTax: selling + totalTax,
        gst: { applicable: true, label: 'GST', rate: taxRate, amount: totalTax },
      },
    };
  });
  // Includes tax and may be negative: a lone credit of -10000 at 5 percent comes to -10500. It
  // replaces any earlier total on the booking instead of adding to it.
  const totalAmendmentCharges = amendments.reduce((sum, { tax }) => sum + tax.totalAmountWithTax, 0);
  // The lists in lines replace those of the package as a whole, while lists not named there stay.
  // A caller therefore has to pass the untouched lines of a list too.
  return {
    amendments,
    booking: {
      ...booking,
      selectedPackage: { ...booking.selectedPackage, ...lines },
      payments: { ...booking.payments, totalAmendmentCharges },
    },
  };
}

/**
 * Spread over a line after its own fields, so that these values win. The line stays in the package
 * as cancelled, without vouchers; n must be the position of the removal among the changes.
 */
const removedBy = (booking: SeededBooking, n: number, cancelledAt: string) => ({
  cancelledByAmendmentId: amendmentId(booking, n),
  cancelledAt,
  supplierStatus: 'cancelled',
  vouchers: [],
  voucherGenerated: false,
  voucherSentAt: undefined,
});

/** The customer found cheaper tickets: the booking keeps no flight. */
export function withoutFlights(booking: SeededBooking, at: string): Amended {
  const flights = booking.selectedPackage?.flights ?? [];
  // Price times quantity over all flights, made negative. Two seats costing 5200 and sold at 6140
  // give -10400 for cost and -12280 for selling.
  const credit = (price: 'sellingPrice' | 'costPrice') =>
    -flights.reduce((sum, flight) => sum + Number(flight[price]) * Number(flight.quantity), 0);
  const description = 'Flights taken off: the customer books them with miles';
  return changed(
    booking,
    { flights: flights.map((flight) => ({ ...flight, ...removedBy(booking, 1, at) })) },
    [
      {
        type: 'service_removal',
        status: 'completed',
        description,
        selling: credit('sellingPrice'),
        cost: credit('costPrice'),
        taxRate: 5,
      },
    ],
    at,
  );
}

/** The last hotel was changed for another, and the texts were written and signed. */
export function withAnotherHotel(booking: SeededBooking, day: TripDay): Amended {
  // Day 0 is the first day of the itinerary, so the change is dated six days before the trip.
  const at = day(-6).at;
  const stays = booking.selectedPackage?.accommodations ?? [];
  // The booking needs at least one stay: without it the prices below would not be numbers.
  const left = stays.at(-1) ?? {};
  const credit = { selling: -Number(left.sellingPrice), cost: -Number(left.costPrice) };
  // The credit is negative, so subtracting it adds the old price back, and the customer ends up
  // 14000 above it. An old stay sold at 30000 and costing 25000 is credited in full and charged
  // anew at 44000 and 36000, which raises the margin by 3000.
  const charge = { selling: 14_000 - credit.selling, cost: 11_000 - credit.cost };
  const { city, checkInDate, checkOutDate, nights, totalNights, supplyCountry } = left;
  // Takes over city, dates and nights, so the new stay fills exactly the gap of the old one.
  // sourceAmendmentId names the second change and is what lets asSold drop this stay. The nightly
  // rate spreads the cost over two rooms: 36000 for two nights is 9000.
  const haveli: ViewedStay = {
    ...{ city, checkInDate, checkOutDate, nights, totalNights, supplyCountry },
    _id: idOf('stay', Number(booking.bookingNumber.slice(3))),
    sourceAmendmentId: amendmentId(booking, 2),
    strategy: 'custom',
    hotelName: 'Neem Court Haveli',
    starRating: 5,
    supplierSync: { enabled: false },
    rooms: [
      {
        roomType: 'Courtyard suite',
        mealPlan: 'EP',
        roomCount: 2,
        occupancy: 'double',
        rateType: 'per_room_night',
        nights,
        paxDistribution: { adults: 3, children: 1, infants: 0, childAges: [7] },
        ...{ extraBedRequired: false, extraBedCount: 0, extraBedPriceBasis: 'per_night' },
        ...{ specialRequests: '', allocatedTo: [], roomNumbers: ['11', '12'] },
        roomRatePerNight: charge.cost / (2 * Number(totalNights)),
        totalRoomCost: charge.cost,
        totalRoomSelling: charge.selling,
      },
    ],
    costPrice: charge.cost,
    sellingPrice: charge.selling,
  };
  // The removal comes first and the addition second, matching the numbers 1 and 2 used for the old
  // and the new stay. Swapping them would tie each stay to the wrong amendment.
  return changed(
    { ...booking, ...writtenTexts(booking, day) },
    { accommodations: [...stays.slice(0, -1), { ...left, ...removedBy(booking, 1, at) }, haveli] },
    [
      {
        type: 'service_removal',
        status: 'completed',
        description: `${left.hotelName} given up`,
        ...credit,
        taxRate: 12,
      },
      {
        type: 'service_addition',
        status: 'approved',
        description: 'Two nights at Neem Court Haveli',
        ...charge,
        taxRate: 12,
      },
    ],
    at,
  );
}

const ACTIVITIES = [
  {
    name: 'Walk through the spice market',
    timeOfDay: 'morning',
    duration: '2 hours',
    description: 'With a stop for chai.',
  },
  { name: 'Sound and light show', timeOfDay: 'evening', optional: true },
];

/**
 * Returns only the fields to lay over the booking. The itinerary is replaced as a whole: of the
 * old one, just the days are carried over.
 */
function writtenTexts({ itinerary, metadata, termsAndConditions, workflow }: SeededBooking, day: TripDay) {
  const operationalNotes = {
    plainText: 'A wheelchair at every station and airport. Call the daughter, not the mother.',
    lastUpdated: day(-4).at,
    updatedBy: workflow?.assignedTo,
  };
  const agreed = { agreedAt: day(-40).at, agreedBy: metadata?.leadTraveller?.name };
  // Dates are set anew from each day's position. Only the first day gets activities and the
  // transport note, replacing its own; for the others the condition is false, and spreading false
  // adds nothing.
  const days = (itinerary?.days ?? []).map((planned, i) => ({
    ...planned,
    date: day(i).at,
    ...(i === 0 && { activities: ACTIVITIES, transportationNote: 'The driver waits at gate 5.' }),
  }));
  return {
    operationalNotes,
    termsAndConditions: { ...(termsAndConditions as { formatted: string }), ...agreed },
    itinerary: { aiGeneratedPrompt: 'The classic triangle, at a slow pace', lastUpdated: day(-6).at, days },
  };
}
