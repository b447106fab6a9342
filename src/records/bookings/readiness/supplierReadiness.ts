/*
 * Judges whether suppliers have confirmed a booking's services. The counts come from the first
 * source that has any: the work order summary, then the counters stored on the booking, then the
 * package lines themselves. From the chosen counts supplierSection works out how many are pending,
 * and findingOf picks the status and its wording. The current time is passed in, so overdue lines
 * and days left are measured against the same moment.
 */
import { type DateValue, readDate } from '@/core/dates/dayKey';
import { plural } from '@/core/text/plural';
import type { Stored } from '@/core/values/Stored';
import { toNum } from '@/models/line/toNum';
import type { AnyBooking } from '../AnyBooking';
import type { BookingPackage, BookingStay } from '../BookingPackage';
import { flattenAdditionalItems } from '../bookingAddOns';
import { splitLines } from '../lineStateChips';
import { daysUntil, joinDetails, type ReadinessFinding, UNREAD } from './readinessStatus';

/** Counts of the booking's supplier work orders. */
export type SupplierReadinessSummary = Stored<{
  total: number;
  /** All but the cancelled ones. */
  live: number;
  cancelled: number;
  confirmed: number;
  rejected: number;
  /** Unanswered past their deadline. */
  overdue: number;
  /** The first deadline still ahead. */
  nextDeadline: DateValue;
}>;

type SupplierCounts = {
  /** What was counted: work orders, the booking's own counters, or the lines of its package. */
  source: 'module' | 'booking' | 'lines' | 'none';
  total: number;
  confirmed: number;
  rejected: number;
  overdue: number;
  nextDeadline: DateValue;
};

/**
 * Pending is what remains of the total after the confirmed and the rejected ones.
 */
export type SupplierSection = ReadinessFinding & SupplierCounts & { pending: number };

/**
 * Also the base for the booking's own counters, which leave the rejected and overdue counts at 0.
 */
export const NO_SUPPLIERS = {
  source: 'none',
  total: 0,
  confirmed: 0,
  pending: 0,
  rejected: 0,
  overdue: 0,
  nextDeadline: null,
} as const;

/** Work orders that still wait for the supplier's word. */
export const OPEN_STATUSES: readonly (string | null | undefined)[] = ['draft', 'requested', 'on-hold'];

/**
 * The fields that stays, transport, flights and add-ons share, so one set of rules can count them
 * all.
 */
type ServiceLine = Pick<
  BookingStay,
  'supplierManagementId' | 'supplierStatus' | 'supplierCutoffDate' | 'cancelledByAmendmentId'
>;

/**
 * Only active lines are returned. Their number also tells findingOf whether there is anything to
 * order at all.
 */
function servicesOf(booked: BookingPackage | null | undefined): ServiceLine[] {
  return splitLines<ServiceLine>([
    ...(booked?.accommodations ?? []),
    ...(booked?.transportation ?? []),
    ...(booked?.flights ?? []),
    ...flattenAdditionalItems(booked?.additionalItems),
  ]).active;
}

/** A work order holds the line, or its status says that the supplier was asked. */
const isOrdered = ({ supplierManagementId, supplierStatus }: ServiceLine): boolean =>
  !!supplierManagementId || (!!supplierStatus && supplierStatus !== 'draft');

/**
 * Lines that were never ordered are left out of the total. If none was ordered, the source is
 * 'none'.
 */
function countLines(services: readonly ServiceLine[], now: Date): SupplierCounts {
  const ordered = services.filter(isOrdered);
  if (ordered.length === 0) return NO_SUPPLIERS;
  // Cancelled orders drop out before counting, so they don't hold the total above what can still
  // be confirmed.
  const live = ordered.filter(({ supplierStatus }) => supplierStatus !== 'cancelled');
  const countOf = (status: string) => live.filter(({ supplierStatus }) => supplierStatus === status).length;
  const isOverdue = ({ supplierStatus, supplierCutoffDate }: ServiceLine) => {
    const cutoff = readDate(supplierCutoffDate);
    // The cutoff matters only while the supplier still has to answer; a confirmed line past its
    // date is not overdue.
    return OPEN_STATUSES.includes(supplierStatus) && cutoff !== null && cutoff < now;
  };
  return {
    source: 'lines',
    total: live.length,
    confirmed: countOf('confirmed'),
    rejected: countOf('rejected'),
    overdue: live.filter(isOverdue).length,
    nextDeadline: null,
  };
}

/**
 * Stays that no live work order holds though one should: nobody has asked the hotel, or it was cancelled and the trip
 * was not. Other lines may never have one.
 */
function unaskedStays({ status, selectedPackage }: AnyBooking): number {
  // In a cancelled booking a cancelled stay is as expected, so it is not counted as lost.
  const isLost = ({ supplierStatus }: ServiceLine) => supplierStatus === 'cancelled' && status !== 'cancelled';
  // A stay without a sync setting counts; only an explicit false takes it out.
  return splitLines(selectedPackage?.accommodations).active.filter(
    (stay) => (!isOrdered(stay) || isLost(stay)) && stay.supplierSync?.enabled !== false,
  ).length;
}

function countSuppliers(
  booking: AnyBooking,
  summary: SupplierReadinessSummary | null | undefined,
  services: readonly ServiceLine[],
  now: Date,
): SupplierCounts {
  // A summary that counts no work orders is passed over like a missing one, so the next source
  // gets its turn.
  if (toNum(summary?.total) > 0) {
    // With 3 live orders and 1 unasked stay the total is 4, so 3 confirmations are not yet enough
    // for 'ready'. Where all the orders are cancelled the total is 0, and unasked stays are not
    // added.
    const live = toNum(summary?.live ?? summary?.total);
    return {
      source: 'module',
      total: live > 0 ? live + unaskedStays(booking) : 0,
      confirmed: toNum(summary?.confirmed),
      rejected: toNum(summary?.rejected),
      overdue: toNum(summary?.overdue),
      nextDeadline: summary?.nextDeadline ?? null,
    };
  }
  const { tripReadiness } = booking;
  const stored = toNum(tripReadiness?.totalSuppliers);
  if (stored > 0) {
    const confirmed = toNum(tripReadiness?.confirmedSuppliers);
    return { ...NO_SUPPLIERS, source: 'booking', total: stored, confirmed };
  }
  return countLines(services, now);
}

function findingOf(counts: SupplierCounts, pending: number, services: number, now: Date): ReadinessFinding {
  const { total, confirmed, rejected, overdue, nextDeadline } = counts;
  // A total of 0 has two meanings, told apart by the services: nothing to order, or services
  // without a live order.
  if (total === 0) {
    if (services === 0) return { rawStatus: 'none', detail: 'No supplier services on this booking' };
    return { rawStatus: 'pending', detail: `No supplier work orders raised for ${plural(services, 'service')}` };
  }
  // Comes before the check for full confirmation, so a single rejected or overdue supplier blocks
  // the section whatever the other counts are.
  if (rejected > 0 || overdue > 0) {
    const detail = joinDetails([
      rejected > 0 && `${plural(rejected, 'supplier')} rejected — needs re-sourcing`,
      overdue > 0 && `${plural(overdue, 'supplier')} past confirmation cutoff`,
    ]);
    return { rawStatus: 'blocked', detail };
  }
  if (confirmed >= total) return { rawStatus: 'ready', detail: `All ${plural(total, 'supplier')} confirmed` };
  // Null without a deadline, as with counts taken from lines or from the booking. The comparison
  // with null keeps a cutoff of 0 days in the text.
  const daysLeft = daysUntil(nextDeadline, now);
  const detail = joinDetails([
    `${pending} of ${total} awaiting supplier confirmation`,
    daysLeft !== null && `cutoff in ${plural(daysLeft, 'day')}`,
  ]);
  return { rawStatus: confirmed > 0 ? 'partial' : 'pending', detail };
}

/** Whether the suppliers have confirmed what was sold. */
export function supplierSection(
  booking: AnyBooking,
  summary: SupplierReadinessSummary | typeof UNREAD | null | undefined,
  now: Date,
): SupplierSection {
  // An unread list is pending rather than 'none', so that a failed read doesn't pass for a booking
  // without suppliers.
  if (summary === UNREAD) return { ...NO_SUPPLIERS, rawStatus: 'pending', detail: 'Suppliers could not be checked' };
  const services = servicesOf(booking.selectedPackage);
  const counts = countSuppliers(booking, summary, services, now);
  // Out of 5 with 2 confirmed and 1 rejected, 2 are pending. The floor of 0 covers counts that add
  // up to more than the total.
  const pending = Math.max(counts.total - counts.confirmed - counts.rejected, 0);
  return { ...counts, pending, ...findingOf(counts, pending, services.length, now) };
}
