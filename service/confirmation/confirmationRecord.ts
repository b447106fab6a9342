/*
 * Turns a booking and its stored confirmation into the record that clients read, and that record
 * into the words of a message. confirmationOf and contentOf supply the stored state, readinessOf
 * and paymentsOf derive figures from the booking, and confirmationRecord joins them. The figures
 * are worked out afresh on each call, so they follow changes to the booking. confirmationWords
 * then takes the record with whatever content the caller is previewing, which need not be the
 * saved one.
 */
import type { ConfirmationContent, ConfirmationRecord } from '@/booking/confirmation/data/ConfirmationRecord';
import { SECTION_META } from '@/booking/confirmation/data/confirmationVocabulary';
import { sectionSummaries } from '@/booking/confirmation/data/sectionSummaries';
import { askedDocuments, documentType } from '@/booking/confirmation/documents/askedDocuments';
import { formatMoney } from '@/core/money/formatMoney';
import { flattenAdditionalItems } from '@/records/bookings/bookingAddOns';
import { readAmount } from '@/records/bookings/readAmount';
import { activePassengers } from '@/records/bookings/resolvePartyCounts';

import { AGENCY } from '../agency/staff';
import { isOwnerOrAdmin } from '../answers';
import { seedBookings } from '../bookings/bookingSeeds';
import type { SeededBooking } from '../bookings/bookingSideRecords';
import { type Call, recordsOf } from '../World';
import { type Confirmation, STANDARD_CONTENT, seedConfirmations } from './confirmationSeeds';

/**
 * Callers change the result in place, such as the link counter, so recordsOf has to return the
 * same object for a world each time.
 */
export const confirmationsIn = (c: Call) => recordsOf(c.get('world'), seedConfirmations);

/**
 * Stores an empty confirmation at the first request, so that a later push to sends or a new link
 * is kept. Even a read leaves such an entry behind.
 */
export function confirmationOf(c: Call, { _id }: SeededBooking): Confirmation {
  const { ofBooking } = confirmationsIn(c);
  const confirmation = ofBooking.get(_id) ?? { sends: [] };
  ofBooking.set(_id, confirmation);
  return confirmation;
}

/**
 * The content and its source must be chosen in the same order: booking, agency, standard. Content
 * is taken whole from one level, not merged.
 */
export function contentOf(c: Call, booking: SeededBooking) {
  const own = confirmationOf(c, booking).content;
  const { agency } = confirmationsIn(c);
  return {
    content: own ?? agency ?? STANDARD_CONTENT,
    source: own ? 'booking' : agency ? 'agency' : 'default',
  } as const;
}

function readinessOf({ selectedPackage: booked, payments, tripDetails, cancellationPolicy }: SeededBooking) {
  // Lines cancelled by an amendment drop out entirely, and a line without a supplier status counts
  // as a draft.
  const statuses = [
    ...(booked?.accommodations ?? []),
    ...(booked?.transportation ?? []),
    ...(booked?.flights ?? []),
    ...flattenAdditionalItems(booked?.additionalItems),
  ].flatMap((line) => (line.cancelledByAmendmentId ? [] : (line.supplierStatus ?? 'draft')));
  const count = (...wanted: string[]) => statuses.filter((status) => wanted.includes(status)).length;
  const { adults, children, infants } = tripDetails?.travellerCount ?? {};
  // Two confirmed lines, one on hold and one cancelled by an amendment give a total of 3 with 2
  // confirmed, so the kind is provisional. A booking without lines is provisional too, which is
  // why the total must be above 0.
  const [total, confirmed] = [statuses.length, count('confirmed')];
  return {
    kind: total > 0 && confirmed === total ? ('confirmed' as const) : ('provisional' as const),
    services: {
      total,
      confirmed,
      requested: count('requested', 'on-hold'),
      notRequested: count('draft'),
      declined: count('rejected'),
    },
    payment: {
      depositPaid: payments?.installments?.[0]?.status === 'paid',
      totalPaid: readAmount(payments?.totalPaid),
    },
    travellers: {
      expected: (adults ?? 0) + (children ?? 0) + (infants ?? 0),
      named: activePassengers(tripDetails?.passengers).filter(({ fullName }) => fullName).length,
    },
    hasPolicy: !!cancellationPolicy?.rules?.length || cancellationPolicy?.policyType === 'non_refundable',
  };
}

/**
 * Amounts pass through readAmount even when payments is missing, so the record has its totals in
 * either case. An instalment's other fields are kept as they are.
 */
function paymentsOf({ payments }: SeededBooking) {
  return {
    totalAmount: readAmount(payments?.totalAmount),
    totalPaid: readAmount(payments?.totalPaid),
    balanceDue: readAmount(payments?.balanceDue),
    installments: (payments?.installments ?? []).map((installment) => ({
      ...installment,
      percentage: readAmount(installment.percentage),
      dueAmount: readAmount(installment.dueAmount),
      paidAmount: readAmount(installment.paidAmount),
    })),
  };
}

export function confirmationRecord(c: Call, booking: SeededBooking): ConfirmationRecord {
  const { bookingNumber, tripDetails, cancellationPolicy } = booking;
  const { sends, link } = confirmationOf(c, booking);
  const { content, source } = contentOf(c, booking);
  const readiness = readinessOf(booking);
  // Chooses the default subject and intro, so a trip is called confirmed only when its remaining
  // services all are.
  const isFull = readiness.kind === 'confirmed';
  const passengers = activePassengers(tripDetails?.passengers);
  // Rejected files are left out, so a document that was turned down counts as not received.
  const files = recordsOf(c.get('world'), seedBookings).documents.filter(
    ({ bookingId, status }) => bookingId === booking._id && status !== 'rejected',
  );
  return {
    bookingNumber,
    bookingStatus: booking.status,
    customer: booking.metadata?.leadTraveller,
    defaultSubject: `${isFull ? 'Booking confirmed' : 'Your booking'}: ${booking.title} (${bookingNumber})`,
    currency: booking.currency,
    tripDetails,
    travellers: passengers.map(({ fullName }) => ({ name: fullName })),
    content: {
      current: content,
      source,
      defaultIntro: isFull
        ? 'Your trip is confirmed. Here is all you need.'
        : 'Your trip is booked, and we are confirming its last services.',
      defaultClosing: 'We wish you a wonderful trip.',
      sectionKeys: Object.keys(SECTION_META),
      canSaveAgency: isOwnerOrAdmin(c),
    },
    readiness,
    payments: paymentsOf(booking),
    cancellationPolicy: {
      nonRefundable: cancellationPolicy?.policyType === 'non_refundable',
      rows: (cancellationPolicy?.rules ?? []).map((rule) => ({
        range: `${readAmount(rule.daysBeforeDeparture)} days or more`,
        charge: `${readAmount(rule.cancellationCharge)}%`,
      })),
    },
    hasInclusions: !!booking.inclusionsExclusions?.inclusions,
    customerLinkLive: !!link,
    documents: (content.documents ?? []).map(({ type, name }) => {
      // A type that is not tracked gets null instead of 0 and is never complete. With 3
      // passengers, 2 files are incomplete and 3 are complete; with no passengers, 0 received is
      // still incomplete.
      const received = documentType(type).tracked ? files.filter((file) => file.documentType === type).length : null;
      return { name, received, expected: passengers.length, complete: !!received && received >= passengers.length };
    }),
    confirmations: { sentHistory: sends },
  };
}

/** The confirmation's words, for either channel: an opening, a heading and a text for each section, and a sign-off. */
export function confirmationWords(record: ConfirmationRecord, content: ConfirmationContent) {
  // The keys must match those of SECTION_META, or a text is not shown. The ones written after the
  // spread replace any summary of the same key.
  const texts: Record<string, string> = {
    ...sectionSummaries(record, content, formatMoney),
    documents: askedDocuments(record, content)
      .map(({ name }) => name)
      .join(', '),
    inclusions: 'As agreed in your quotation.',
    nextSteps: 'Check these details. Your vouchers follow before departure.',
    tripLink: 'View your booking online.',
  };
  // A blank intro or closing gives way to the record's default. Sections follow the order of
  // SECTION_META; one is dropped if it is switched off or has no text, while a missing switch
  // counts as on.
  return {
    opening: [`Dear ${record.customer?.name},`, content.intro?.trim() || `${record.content.defaultIntro}`],
    sections: Object.entries(SECTION_META).flatMap(([key, { label }]) =>
      content.sections?.[key] === false || !texts[key] ? [] : [{ label, text: texts[key] }],
    ),
    closing: [content.closing?.trim() || `${record.content.defaultClosing}`, `Warm regards, ${AGENCY.name}`],
  };
}
