/*
 * Builds the booking records of the seeded world, with their payments, work orders, documents and
 * amendments, out of the short rows in `BOOKING_ROWS`. `seedBookings` takes the rows in turn:
 * `bookingOf` makes a priced booking, `amended` applies the row's special case, and the side
 * records are derived from the result. Dates are counted in days from the world's today, while ids
 * and varied details follow from the booking's number, so a row's position matters. Amounts have
 * to be plain numbers while the schedule and the payments are derived; the decimal form comes
 * after that.
 */
import { addDaysKey, dayKeyToIso, todayKey } from '@/core/dates/dayKey';
import type { Booking, BookingInstallment, BookingPassenger, LeadTraveller } from '@/records/bookings/Booking';
import { bookingPricingSettings } from '@/records/bookings/pricing/bookingPricingSettings';
import { bookingPricingUpdate } from '@/records/bookings/pricing/bookingPricingUpdate';
import { computeBookingPricing } from '@/records/bookings/pricing/computeBookingPricing';
import { seedStaff } from '../agency/staff';
import { readyToConfirm } from '../confirmation/readyToConfirm';
import { type SeededCustomer, seedCustomers } from '../customers/customerSeeds';
import { idOf } from '../ids';
import { quotationOfBooking } from '../quotations/quotationRows';
import { tripProgramme } from '../quotations/tripProgramme';
import type { WorkOrder } from '../suppliers/workOrders';
import { withVouchersInEveryState } from '../vouchers/voucherSeeds';
import { recordsOf, type World } from '../World';
import { type Amended, withAnotherHotel, withoutFlights } from './amendedBookings';
import { bookedServices, nightsOf } from './bookedServices';
import { settle, withDecimals } from './bookingMoney';
import { BOOKING_ROWS, type BookingRow, TRIPS } from './bookingRows';
import {
  amendmentsOf,
  type BookingDocument,
  documentsOf,
  paymentsOf,
  type SeededAmendment,
  type SeededBooking,
  type SeededPayment,
  workOrdersOf,
} from './bookingSideRecords';
import { workAtDesks } from './deskBookings';
import { forOverview } from './editorBookings';
import { settleWithOddity } from './oddBookings';
import { companionOf } from './travellerNames';
import { withUnevenStays } from './unevenStays';
import { type TripDay, workedServices } from './workedServices';

export type BookingRecords = {
  bookings: SeededBooking[];
  payments: SeededPayment[];
  suppliers: WorkOrder[];
  documents: BookingDocument[];
  amendments: SeededAmendment[];
};

/** Each booking is of the customer with its number; those who have left the agency book no more. */
const customerOf = (world: World, number: number) =>
  recordsOf(world, seedCustomers).filter(({ isDeleted }) => !isDeleted)[(number - 1) % 28];

/**
 * The primary contact wins over the customer's own details, field by field. One number serves as
 * both phone and WhatsApp.
 */
function leadOf(customer: SeededCustomer | undefined): LeadTraveller {
  const { firstName, lastName, primaryContact, email, mobile } = customer?.customerDetails ?? {};
  const name = primaryContact?.name ?? `${firstName} ${lastName}`.trim();
  const phone = primaryContact?.mobile ?? mobile ?? '';
  return { name, email: primaryContact?.email ?? email ?? '', phone, whatsapp: phone };
}

/**
 * Picks one of the first three members of staff by remainder. `bookingOf` passes `number` for the
 * creator and `number + 1` for the assignee, so those two come from different places in the list.
 */
function agentOf(world: World, number: number) {
  const { _id, firstName, lastName, email, mobile, role } = recordsOf(world, seedStaff)[number % 3] ?? {};
  return { _id, firstName, lastName, email, mobile, role };
}

/** The booking priced as the phone prices one. Trips abroad carry the levy. */
function priced(row: BookingRow, booked: NonNullable<Booking['selectedPackage']>): typeof booked {
  const { country } = TRIPS[row.trip];
  // The group offer looks at adults alone: a party of 5 adults gets 5% off, one of 4 adults and 2
  // children gets nothing.
  const settings = {
    ...bookingPricingSettings(null, booked),
    discount:
      row.party[0] > 4
        ? ({ type: 'percentage', value: 5, reason: 'Group offer' } as const)
        : ({ type: 'none', value: 0, reason: '' } as const),
    tcsApplicable: country !== 'IN',
    tcsRate: country === 'IN' ? 0 : 5,
  };
  const result = computeBookingPricing({
    selectedPackage: booked,
    settings,
    supplyContext: { homeCountry: 'IN', tripCountry: country },
  });
  const labels = { taxLabel: 'GST', secondaryLabel: 'TCS' };
  return { ...booked, pricing: bookingPricingUpdate(null, result, labels, settings) };
}

/**
 * Adults come first, then children, then infants, and the lead traveller is the first adult. For a
 * party of [2, 1, 1], places 0 and 1 are adults, 2 is the child and 3 the infant.
 */
function travellersOf(row: BookingRow, number: number, lead: string): BookingPassenger[] {
  const abroad = TRIPS[row.trip].country !== 'IN';
  const [adults, children, infants] = row.party;
  return Array.from({ length: adults + children + infants }, (_, i): BookingPassenger => {
    const ageCategory = i < adults ? 'adult' : i < adults + children ? 'child' : 'infant';
    // Ids leave 20 places for each booking, so a party above 20 would run into the ids of the next
    // one; the largest row has 15. Adult ages fall between 28 and 62, child ages between 5 and 11.
    return {
      _id: idOf('traveller', number * 20 + i),
      fullName: i === 0 ? lead : companionOf(lead, number + i),
      age: { adult: 28 + ((number * 7 + i * 3) % 35), child: 5 + ((number + i) % 7), infant: 1 }[ageCategory],
      ageCategory,
      nationality: 'Indian',
      isLeadTraveller: i === 0,
      ...(abroad && { passportNumber: `M${4_100_200 + number * 20 + i}` }),
      visaRequired: abroad && row.trip === 'bali',
      ...(row.trip === 'bali' && { visaStatus: row.starts < 30 ? 'approved' : 'pending' }),
      ...(i === 1 && { dietaryRequirements: ['vegetarian'] }),
    };
  });
}

/**
 * These give only the `percentage` of each installment. `scheduleOf` repeats 0.25 and 0.5 for the
 * amounts, so a new split has to be made in both places.
 */
const SHARES = [0.25, 0.5, 0.25];

function scheduleOf(world: World, row: BookingRow, number: number, total: number): BookingInstallment[] {
  const today = todayKey(world.now());
  const first = Math.round(total * 0.25);
  // The balance takes whatever rounding leaves, so the three always add up to the total: 1001
  // splits into 250, 501 and 250.
  const amounts = [first, Math.round(total * 0.5), total - first - Math.round(total * 0.5)];
  // Day of the sale, counted from today: 45 days before the trip, but at least 6 days ago. A trip
  // in 21 days was sold 24 days ago, one in 48 days 6 days ago. `bookingOf` repeats the sum for
  // `bookingDate`, and the deposit falls due 3 days after it, so the two must agree.
  const booked = Math.min(row.starts - 45, -6);
  return ['Deposit', 'Second payment', 'Balance'].map((label, i) => ({
    _id: idOf('due', number * 10 + i),
    installmentNumber: i + 1,
    label,
    percentage: (SHARES[i] ?? 0) * 100,
    dueDate: dayKeyToIso(addDaysKey(today, [booked + 3, row.starts - 30, row.starts - 7][i] ?? 0)),
    dueDateType: 'custom',
    dueAmount: amounts[i],
    notes: '',
  }));
}

const TEXTS = {
  inclusions: ['Stay with breakfast', 'Private transfers', 'All taxes'],
  exclusions: ['Lunch and dinner', 'Camera fees', 'Anything not named above'],
};

const listText = (items: readonly string[]) => ({
  formatted: `<ul>${items.map((item) => `<li>${item}</li>`).join('')}</ul>`,
  plainText: items.map((item) => `• ${item}`).join('\n'),
});

const paragraph = (text: string) => ({ formatted: text && `<p>${text}</p>`, plainText: text });

/**
 * Counts from the first day of the trip, not from today. Passing `-row.starts - 2` therefore gives
 * the day before yesterday: for a trip in 44 days, 44 - 46 = -2.
 */
const daysOf =
  (world: World, row: BookingRow): TripDay =>
  (days) => {
    const key = addDaysKey(todayKey(world.now()), row.starts + days);
    return { key, at: dayKeyToIso(key) };
  };

/**
 * The first match wins, so a row gets one special case at most. Only a row with none of them
 * reaches `amendmentsOf`; a 'vouchers' row has no amendments even where its number and status
 * would earn it one.
 */
function amended(world: World, row: BookingRow, booking: SeededBooking): Amended {
  const day = daysOf(world, row);
  if (row.amended === 'throughout') return withAnotherHotel(booking, day);
  if (row.amended === 'flightsRemoved') return withoutFlights(booking, day(-row.starts - 2).at);
  if (row.papers === 'vouchers') return { booking: withVouchersInEveryState(booking, day), amendments: [] };
  if (row.papers === 'readyToConfirm') return readyToConfirm(booking, day(-row.starts - 2).at);
  return { booking, amendments: amendmentsOf(world, booking) };
}

function bookingOf(world: World, row: BookingRow, number: number): SeededBooking {
  const { country, title } = TRIPS[row.trip];
  const today = todayKey(world.now());
  const instantIn = (days: number) => dayKeyToIso(addDaysKey(today, days));
  const usual = bookedServices(world, row, number);
  const sold = row.unevenStays ? withUnevenStays(usual) : usual;
  // Services are changed before pricing, so the price, the installments and the cancellation sums
  // below all follow from what was finally sold.
  const selectedPackage = priced(
    row,
    row.amended === 'throughout' ? workedServices(sold, number, daysOf(world, row)) : sold,
  );
  const nights = nightsOf(row);
  const booked = Math.min(row.starts - 45, -6);
  // One entry for each covered night: stays of 2 and 1 nights give [A, A, B]. The itinerary looks
  // up the night's city by index, and the destinations are the same list without repeats.
  const cities = (selectedPackage.accommodations ?? []).flatMap(({ city, nights: covered }) =>
    (covered ?? []).map(() => city ?? ''),
  );
  // Customers repeat after 28, so booking 29 belongs to the customer of booking 1.
  const customer = customerOf(world, number);
  const lead = leadOf(customer);
  const [adults, children, infants] = row.party;
  const total = Number(selectedPackage.pricing?.totalAmount);
  return {
    _id: idOf('booking', number),
    bookingNumber: `BK-${1000 + number}`,
    bookingDate: instantIn(booked),
    createdAt: instantIn(booked),
    updatedAt: instantIn(booked + 4),
    title,
    status: row.status,
    quotation: {
      quotationId: idOf('quotation', quotationOfBooking(number)),
      subject: title,
      quotationNumber: `QT-${2000 + quotationOfBooking(number)}`,
      revisionNumber: 1,
      selectedPackageId: 1,
    },
    metadata: {
      customerId: customer?._id,
      customerType: customer?.customerType,
      leadTraveller: lead,
    },
    tripDetails: {
      tripId: `TRIP-${1000 + number}`,
      destinations: [...new Set(cities)],
      supplyCountry: country,
      startDate: instantIn(row.starts),
      endDate: instantIn(row.starts + nights),
      numberOfNights: nights,
      passengers: travellersOf(row, number, lead.name),
      travellerCount: { adults, children, infants },
      tripType: children > 0 ? 'family' : 'leisure',
    },
    selectedPackage,
    taxConfiguration: { taxRate: 5, taxLabel: 'GST' },
    itinerary: {
      aiGeneratedPrompt: '',
      days: tripProgramme(row.trip, cities).map((day, i) => ({
        dayNumber: i + 1,
        activities: [],
        ...day,
        overnightStay: i < nights ? { city: cities[i] } : {},
        transportationNote: '',
        imageAssetId: i === 1 ? idOf('asset', number) : '',
        imageBlobName: '',
        featureImage: '',
        images: [],
      })),
    },
    inclusionsExclusions: { inclusions: listText(TEXTS.inclusions), exclusions: listText(TEXTS.exclusions) },
    termsAndConditions: paragraph('Rooms are held once the deposit has arrived.'),
    internalNotes: paragraph(number % 4 ? '' : 'Anniversary on the second day: cake to the room.'),
    webSettings: number % 5 ? null : { greeting: 'Namaste', showPaymentMethods: true },
    cancellationPolicy: {
      policyType: 'standard',
      policyText: '<p>Charges depend on the days left before departure.</p>',
      rules: [
        { daysBeforeDeparture: 30, cancellationCharge: 25, description: '30 days or more: 25%' },
        { daysBeforeDeparture: 15, cancellationCharge: 50, description: '15 to 29 days: 50%' },
        { daysBeforeDeparture: 0, cancellationCharge: 100, description: 'Under 15 days: 100%' },
      ],
    },
    payments: {
      installments: scheduleOf(world, row, number, total),
      totalAmendmentCharges: 0,
      paymentDeadline: instantIn(row.starts - 7),
      cancellationDeadline: instantIn(row.starts - 30),
    },
    currency: { baseCurrency: 'INR', exchangeRateLocked: false },
    workflow: {
      createdBy: agentOf(world, number),
      lastModifiedBy: agentOf(world, number * 2),
      assignedTo: agentOf(world, number + 1),
    },
    settlement: { isClosed: row.status === 'closed' },
    ...(row.status === 'cancelled' && { cancellation: cancellationOf(total, row, instantIn) }),
  };
}

/**
 * The request lies in the past and at least 10 days before departure: a trip in 14 days was
 * cancelled 3 days ago, one that began 20 days ago was cancelled 30 days ago. The refund is still
 * pending while the trip lies ahead.
 */
function cancellationOf(total: number, { starts }: BookingRow, instantIn: (days: number) => string) {
  const cancellationCharges = Math.round(total * 0.1);
  const refundAmount = Math.round(total * 0.15);
  return {
    reason: 'The customer fell ill',
    category: 'customer_request',
    refundAmount,
    cancellationCharges,
    netRefund: refundAmount,
    refundStatus: starts > 0 ? 'pending' : 'completed',
    statusAtCancellation: 'confirmed',
    requestedAt: instantIn(Math.min(starts - 10, -3)),
    requestedBy: 'customer',
  };
}

export function seedBookings(world: World): BookingRecords {
  const records: BookingRecords = { bookings: [], payments: [], suppliers: [], documents: [], amendments: [] };
  for (const [i, row] of BOOKING_ROWS.entries()) {
    // Amendments come before payments and work orders, since both are read from the booking as it
    // stands afterwards.
    const { booking, amendments } = amended(world, row, forOverview(row, bookingOf(world, row, i + 1)));
    const payments = paymentsOf(world, row, booking);
    // The desks get the same objects that are used below. Suppliers and amendments are read back
    // from `own`, but booking and payments through the local names, so changes to those two must
    // be made in place; replacing them on `own` would be lost.
    const own = { booking, payments, amendments, suppliers: workOrdersOf(world, booking) };
    // A credit comes off what is unpaid, so the desks start from a settled booking.
    if (row.desk) settle(booking, payments, world.now());
    workAtDesks(world, row, own);
    const documents = documentsOf(world, booking, row);
    settleWithOddity(row, { booking, payments, documents }, world.now());
    // `withDecimals` returns a copy, so changes to `booking` after this point would not reach the
    // records.
    records.bookings.push(withDecimals(booking));
    records.payments.push(...withDecimals(payments));
    records.suppliers.push(...own.suppliers);
    records.documents.push(...documents);
    records.amendments.push(...own.amendments);
  }
  return records;
}
