// The app does not use it yet: the web application's booking card; the phone's is `src/booking/list/BookingCard.tsx`.
import { toNum } from '@/models/line/toNum';

import type { AnyBooking } from '../AnyBooking';
import { idOfStored } from '../form/storedFields';
import { getNextPaymentDue } from '../payments/nextPaymentDue';
import { type BookingAmounts, computeAmounts, NO_AMOUNTS, type PaymentStats } from '../pricing/bookingAmounts';
import type { DocumentReadinessSummary } from '../readiness/documentReadiness';
import { daysUntil, type UNREAD } from '../readiness/readinessStatus';
import type { SupplierReadinessSummary } from '../readiness/supplierReadiness';
import { computeTripReadiness } from '../readiness/tripReadiness';
import { readOr } from '../readOr';
import { resolvePartyCounts } from '../resolvePartyCounts';
import { collectSpecialRequests, formatTravelDates, summariseFlights } from './bookingCardTexts';
import { type CardCustomer, formatCustomerRecord, getCustomerFromSnapshot, userName } from './cardCustomer';

type DateTime = string | null | undefined;

/**
 * The common result of `tripOf` and `quotedTripOf`, which lets the mapper treat both forms alike
 * from there on. `infants` is optional because only `tripOf` can count them.
 */
type CardTrip = {
  id: string;
  bookingTitle: string;
  tripId: string;
  customerId: string;
  destination: string;
  arrivalDate: DateTime;
  returnDate: DateTime;
  hotel: string;
  adults: number;
  children: number;
  infants?: number;
  agentNote: string;
};

/**
 * What a card has in any case, even one whose booking could not be read. The derived types follow
 * `headOf` and `cancellationOf`, so a field added there reaches the card's type by itself.
 */
type CardHead = ReturnType<typeof headOf> &
  CardTrip & {
    customer: CardCustomer;
    travelDates: string;
    priority: string;
    cancellation: ReturnType<typeof cancellationOf>;
  };

/** A booking as its card shows it. One of the first form lacks today's details, one that can't be read the facts too. */
export type BookingCardData = CardHead & Partial<ReturnType<typeof factsOf>> & Partial<ReturnType<typeof detailsOf>>;

/**
 * Takes a missing booking too, because `unreadableCard` calls it with whatever could not be
 * mapped. The balance and the percentage each appear under two names and must stay equal. `raw` is
 * the booking itself, not a copy, so changing it changes the caller's record.
 */
const headOf = (booking: AnyBooking | null | undefined, amounts: BookingAmounts) => ({
  bookingId: booking?._id ?? '',
  bookingNumber: booking?.bookingNumber ?? '—',
  status: booking?.status ?? 'pending',
  price: amounts.total,
  amountPaid: amounts.paid,
  paymentStatus: amounts.paymentStatus,
  balanceDue: amounts.remain,
  remain: amounts.remain,
  paymentProgress: amounts.pct,
  pct: amounts.pct,
  raw: booking,
});

/**
 * Depends on the cancellation record and not on the status: without a record the result is null,
 * even for a cancelled booking. The amounts go through `toNum`, since they may be stored as text.
 * When and by whom it was cancelled comes from the workflow, the request from the record itself.
 */
function cancellationOf({ cancellation, workflow }: AnyBooking) {
  if (!cancellation) return null;
  return {
    reason: cancellation.reason ?? '',
    category: cancellation.category ?? '',
    refundAmount: toNum(cancellation.refundAmount),
    refundStatus: cancellation.refundStatus ?? 'none',
    cancellationCharges: toNum(cancellation.cancellationCharges),
    netRefund: toNum(cancellation.netRefund),
    cancelledAt: workflow?.cancelledAt,
    cancelledBy: workflow?.cancelledBy,
    statusAtCancellation: cancellation.statusAtCancellation ?? '',
    requestedAt: cancellation.requestedAt,
    requestedBy: cancellation.requestedBy ?? '',
  };
}

function tripOf(booking: AnyBooking): CardTrip {
  const { tripDetails: trip, internalNotes: notes } = booking;
  const destination = trip?.destinations?.[0] ?? '';
  // "Goa" with 4 nights gives "Goa - 4N Trip"; unknown nights are written as 0N.
  const untitled = destination ? `${destination} - ${trip?.numberOfNights ?? 0}N Trip` : 'Booking';
  const { adults, children, infants } = resolvePartyCounts(booking);
  // `??` keeps an empty title and replaces only a missing one. The notes use `||` instead, so that
  // an empty plain text falls through to the formatted version. Notes may also be a plain string.
  return {
    id: booking.id ?? booking._id ?? '',
    bookingTitle: booking.title ?? booking.quotation?.subject ?? untitled,
    tripId: trip?.tripId ?? '',
    customerId: idOfStored(booking.metadata?.customerId) ?? booking.customerId ?? '',
    destination,
    arrivalDate: trip?.startDate,
    returnDate: trip?.endDate,
    hotel: booking.selectedPackage?.accommodations?.[0]?.hotelName ?? '',
    adults,
    children,
    infants,
    agentNote: (typeof notes === 'string' ? notes : notes?.plainText || notes?.formatted) || '',
  };
}

/** The trip of a booking of the first form, from its copy of the quotation. */
function quotedTripOf(booking: AnyBooking): CardTrip {
  const overview = booking.quotationSnapshot?.overview;
  // Counts exact matches of the type, so travellers of another type appear in neither number; no
  // list gives 0.
  const countOf = (type: string) => (overview?.travellers ?? []).filter((traveller) => traveller.type === type).length;
  // The id prefers `bookingId` to `_id`, while the card's own `bookingId` comes from `_id` in
  // `headOf`, so the two can differ on such a card.
  return {
    id: booking.bookingId ?? booking._id ?? '',
    bookingTitle: booking.bookingTitle ?? (overview?.destination || 'Booking'),
    tripId: booking.tripId ?? '',
    customerId: overview?.customerId ?? '',
    destination: overview?.destination ?? '',
    arrivalDate: overview?.tripStart,
    returnDate: overview?.tripEnd,
    hotel: booking.accommodation?.hotels?.[0]?.snapshot?.hotelName ?? '',
    adults: countOf('adult'),
    children: countOf('child'),
    agentNote: booking.agentNote ?? '',
  };
}

/**
 * Readiness results that the caller has already worked out. Missing, null and `UNREAD` are all
 * allowed and go to `computeTripReadiness` unchanged, which has to tell them apart.
 */
type Findings = {
  suppliers?: SupplierReadinessSummary | typeof UNREAD | null;
  documents?: DocumentReadinessSummary | typeof UNREAD | null;
  /**
   * One moment for the whole card, so that overdue payments, readiness and the days to departure
   * agree.
   */
  now: Date;
};

/**
 * Works for both forms: the departure is taken from the trip, else from the quotation's copy.
 */
function factsOf(booking: AnyBooking, amounts: BookingAmounts, { suppliers, documents, now }: Findings) {
  // Kept in a variable because the card shows the payment as a whole and its date text separately,
  // and both must describe the same installment.
  const nextPaymentDue = getNextPaymentDue(booking, now);
  return {
    paymentCount: amounts.paymentCount,
    lastPaymentDate: amounts.lastPaymentDate,
    lastPaymentMethod: amounts.lastPaymentMethod,
    bookingDate: booking.bookingDate,
    itinerary: booking.itinerary,
    payments: booking.payments,
    tripReadiness: computeTripReadiness(booking, suppliers, documents, now),
    nextPaymentDue,
    nextPaymentDate: nextPaymentDue.dateString,
    daysUntilDeparture: daysUntil(
      booking.tripDetails?.startDate ?? booking.quotationSnapshot?.overview?.tripStart,
      now,
    ),
  };
}

/** What only bookings of today's form can tell. */
function detailsOf(booking: AnyBooking) {
  const { tripDetails, selectedPackage, workflow, confirmations, metadata } = booking;
  // Most fallbacks here use `||`, so an empty `completedAt` gives way to the workflow's, and an
  // empty sending time to `lastSentAt` and then to null.
  return {
    currency: booking.currency?.baseCurrency ?? 'INR',
    tripDetails,
    metadata,
    accommodations: selectedPackage?.accommodations,
    transportation: selectedPackage?.transportation,
    flights: summariseFlights(selectedPackage?.flights),
    tripType: tripDetails?.tripType ?? '',
    specialRequests: collectSpecialRequests(tripDetails?.passengers),
    customerProfile: formatCustomerRecord(metadata?.customerId),
    readinessScore: booking.tripReadiness?.readinessScore || 0,
    createdBy: workflow?.createdBy,
    assignedTo: workflow?.assignedTo,
    assignedToName: userName(workflow?.assignedTo),
    confirmedAt: workflow?.confirmedAt,
    completedAt: booking.completedAt || workflow?.completedAt,
    onHoldReason: workflow?.onHoldReason || null,
    vouchers: booking.vouchers || [],
    confirmations,
    confirmationSentAt: confirmations?.customerConfirmation?.sentAt || confirmations?.lastSentAt || null,
    confirmationStatus: confirmations?.customerConfirmation?.status ?? 'not_sent',
    operationalNotes: booking.operationalNotes?.plainText ?? '',
    incidentSummary: booking.incidentSummary,
    shareLink: booking.shareLink,
    financials: booking.financials,
    closure: booking.closure,
    feedback: booking.feedback,
  };
}

/**
 * Reads only a few top-level fields, with `?.`, so it also works when there is no booking at all:
 * the id is then "unknown" and the amounts are those of `NO_AMOUNTS`.
 */
function unreadableCard(booking: AnyBooking | null | undefined): BookingCardData {
  return {
    ...headOf(booking, NO_AMOUNTS),
    priority: 'medium',
    cancellation: null,
    id: booking?.id ?? booking?._id ?? 'unknown',
    bookingTitle: 'Error Loading Booking',
    tripId: '',
    customer: { name: 'Unknown', email: '', initials: 'UK' },
    customerId: '',
    destination: '',
    arrivalDate: null,
    returnDate: null,
    travelDates: '',
    hotel: '',
    adults: 0,
    children: 0,
    infants: 0,
    agentNote: '',
  };
}

/**
 * Works out the amounts, picks the reader for the booking's form, then merges head, trip,
 * customer, facts and details into one flat object. A booking that makes any step throw gives the
 * error card and a logged message, so the caller gets a card either way.
 */
export function mapBookingToCard(
  booking: AnyBooking,
  suppliers?: Findings['suppliers'],
  documents?: Findings['documents'],
  stats?: PaymentStats | null,
  now: Date = new Date(),
): BookingCardData {
  // The error card is an argument and is therefore built on each call, before the mapping is
  // tried; it must not throw itself.
  return readOr(unreadableCard(booking), 'Error mapping booking:', booking, () => {
    // Computed once and handed to both `headOf` and `factsOf`, so the price and the payment count
    // rest on the same reading.
    const amounts = computeAmounts(booking, stats);
    // The presence of `tripDetails` alone decides the form, here and for the details below.
    const trip = booking.tripDetails ? tripOf(booking) : quotedTripOf(booking);
    // Without `tripDetails` the last spread receives a falsy value and adds no keys, so today's
    // details are absent from the card rather than empty.
    return {
      ...headOf(booking, amounts),
      ...trip,
      customer: getCustomerFromSnapshot(booking),
      travelDates: formatTravelDates(trip.arrivalDate, trip.returnDate),
      priority: booking.priority ?? 'medium',
      cancellation: cancellationOf(booking),
      ...factsOf(booking, amounts, { suppliers, documents, now }),
      ...(booking.tripDetails && detailsOf(booking)),
    };
  });
}
