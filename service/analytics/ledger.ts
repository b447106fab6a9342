/*
 * Turns the world's records into dated, owned facts (sales, receipts, offers and enquiries) and
 * into the sums that bookings still owe. The four fact readers put the seeded history first and
 * append what they derive from the current records. Money owed takes another path: liveBookings
 * picks the bookings, debtsOf flattens their installments into debts, and moneyPosition adds up
 * both. Nothing is kept between calls: the records are read from the world again each time.
 */
import { todayKey } from '@/core/dates/dayKey';
import { counted } from '@/records/bookings/BookingAmendment';
import { computeProfitMargin } from '@/records/bookings/pricing/bookingProfit';
import { readAmount } from '@/records/bookings/readAmount';

import { seedBookings } from '../bookings/bookingSeeds';
import type { SeededBooking } from '../bookings/bookingSideRecords';
import { describeLead } from '../leads/leadDesk';
import { seedLeads } from '../leads/leadSeeds';
import { type SeededQuotation, seedConversations, seedQuotations, snapshotOf } from '../quotations/quotationSeeds';
import { recordsOf, type World } from '../World';
import { type Ledger, seedHistory } from './history';

/**
 * SOLD and LIVE overlap but answer different questions. A pending or on_hold booking can owe money
 * without being a sale yet, while a closed or no_show booking stays a sale but no longer counts as
 * owing.
 */
const SOLD = ['confirmed', 'ongoing', 'completed', 'closed', 'no_show'];
const LIVE = ['pending', 'confirmed', 'on_hold', 'ongoing', 'completed'];

/**
 * Rounds once, after adding, so fractions are not lost item by item: three amounts of 0.4 make 1.2
 * and give 1, not 0. An empty list gives 0.
 */
export const sum = <Item>(items: readonly Item[], amountOf: (item: Item) => number): number =>
  Math.round(items.reduce((total, item) => total + amountOf(item), 0));

/**
 * A missing instant becomes the epoch, which lies before any current day. In debtsOf, an
 * installment without a due date is therefore late.
 */
const dayOf = (instant: string | null | undefined) => todayKey(new Date(instant ?? 0));

/** A user is stored as an id, or as a record with one. */
const idIn = (user: unknown) => String((user as { _id?: string } | null)?._id ?? user ?? '');

export const quotedValue = (quotation: SeededQuotation): number => readAmount(snapshotOf(quotation)?.totalAmount);

export const liveBookings = (world: World): SeededBooking[] =>
  recordsOf(world, seedBookings).bookings.filter(({ status }) => LIVE.includes(status ?? ''));

/** What the live bookings still owe, installment by installment. */
export const debtsOf = (world: World) =>
  liveBookings(world).flatMap((booking) =>
    (booking.payments?.installments ?? [])
      .map(({ _id, label, dueDate, balanceAmount }) => ({
        booking,
        id: String(_id),
        label,
        dueAt: dueDate ?? '',
        amount: readAmount(balanceAmount),
        isLate: dayOf(dueDate) < todayKey(world.now()),
      }))
      .filter(({ amount }) => amount > 0),
  );

/**
 * The first three amounts come from the totals on each booking, the overdue one from single
 * installments with a balance above zero. An installment due today is not late yet, because
 * debtsOf compares whole days and asks for an earlier one.
 */
export function moneyPosition(world: World) {
  const bookings = liveBookings(world);
  const debts = debtsOf(world);
  return {
    billedAmount: sum(bookings, ({ payments }) => readAmount(payments?.totalAmount)),
    collectedAmount: sum(bookings, ({ payments }) => readAmount(payments?.totalPaid)),
    outstandingAmount: sum(bookings, ({ payments }) => readAmount(payments?.balanceDue)),
    overdueAmount: sum(debts, ({ isLate, amount }) => (isLate ? amount : 0)),
  };
}

/**
 * Shared by the pipeline figure and the reminders, which narrow it further to accepted. A
 * converted quotation is not in the list, so its value leaves the pipeline.
 */
export const OPEN_STAGES = ['draft', 'sent', 'accepted'];

export const openQuotations = (world: World) =>
  recordsOf(world, seedQuotations).filter(({ status }) => OPEN_STAGES.includes(status));

// Each kind is the history and, added to it, the records as they stand now: so a write shows in the figures.

export const salesOf = (world: World): Ledger['sales'] => [
  ...recordsOf(world, seedHistory).sales,
  ...recordsOf(world, seedBookings)
    .bookings.filter(({ status }) => SOLD.includes(status ?? ''))
    .map((booking) => {
      const { revenue, netProfit } = computeProfitMargin(booking);
      // Amendments are stored apart from the booking, so their impact is added to the booking's
      // own margin figures. Only those that counted accepts take part, and a removal carries a
      // negative impact that lowers the sale.
      const changes = recordsOf(world, seedBookings).amendments.filter(
        (change) => change.bookingId === booking._id && counted(change),
      );
      // Only the first destination is kept, so a trip with several stops is one sale in one row
      // and its revenue is not counted twice.
      const destination = booking.tripDetails?.destinations?.[0] ?? 'Elsewhere';
      return {
        day: dayOf(booking.bookingDate),
        owner: idIn(booking.workflow?.createdBy),
        destination,
        revenue: revenue + sum(changes, ({ costImpact }) => readAmount(costImpact?.totalSellingPrice)),
        profit: netProfit + sum(changes, ({ costImpact }) => readAmount(costImpact?.margin)),
      };
    }),
];

/**
 * Refunds are stored as positive amounts and turned negative here: a completed refund of 2000
 * becomes -2000, and the collections report relies on that sign to tell the two apart. The owner
 * is whoever created the booking, or an empty string when no booking matches.
 */
export function receiptsOf(world: World): Ledger['receipts'] {
  const { bookings, payments } = recordsOf(world, seedBookings);
  const received = payments
    .filter(({ isDeleted, status }) => !isDeleted && status === 'completed')
    .map(({ bookingId, paymentDate, paymentMethod, paymentType, amount }) => ({
      day: dayOf(paymentDate),
      owner: idIn(bookings.find(({ _id }) => _id === bookingId)?.workflow?.createdBy),
      method: paymentMethod ?? 'other',
      amount: readAmount(amount) * (paymentType?.includes('refund') ? -1 : 1),
    }));
  return [...recordsOf(world, seedHistory).receipts, ...received];
}

/**
 * The flags are read from traces on the quotation: a sent time means delivered, a view count above
 * zero means opened, and at least one inbound message means talked.
 */
export const offersOf = (world: World): Ledger['offers'] => [
  ...recordsOf(world, seedHistory).offers,
  ...recordsOf(world, seedQuotations).map((quotation) => ({
    day: dayOf(quotation.createdAt),
    owner: idIn(quotation.workflow.createdBy),
    value: quotedValue(quotation),
    converted: quotation.status === 'converted',
    delivered: !!quotation.workflow.sentAt,
    opened: !!quotation.shareLink?.viewCount,
    talked: !!recordsOf(world, seedConversations)
      .get(quotation._id)
      ?.some(({ direction }) => direction === 'inbound'),
  })),
];

/**
 * Conversion is taken from describeLead and not from the lead's stored status. A reply time of 0
 * minutes is kept as 0; only a missing one becomes null.
 */
export const enquiriesOf = (world: World): Ledger['enquiries'] => [
  ...recordsOf(world, seedHistory).enquiries,
  ...recordsOf(world, seedLeads).map((lead) => ({
    day: dayOf(lead.createdAt),
    owner: idIn(lead.assignedTo),
    source: lead.source ?? 'Other',
    converted: describeLead(world, lead).status === 'converted',
    replyMinutes: lead.firstResponseMinutes ?? null,
  })),
];
