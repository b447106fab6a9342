import { round2 } from '@/core/money/moneyRounding';
import { toNum } from '@/models/line/toNum';
import { type Booking, isLocked } from '../Booking';
import { CONFIRMABLE_STATUSES, LINKABLE_STATUSES } from '../bookingStatus';
import { sumOf } from '../pricing/bookingAmounts';
import { PLAN_ROUNDING } from './amountsAsked';

/** The plan is changed from the sheet that shares a booking, which these have. */
const PLANNED_STATUSES = [...CONFIRMABLE_STATUSES, ...LINKABLE_STATUSES];

export type PlanGap = { text: string; detail: string };

/**
 * How far the payment plan is from the price, amendments included, or null where they agree, nothing is planned or
 * nobody can change it. The plan does not follow a new price by itself.
 */
export function planGap(
  booking: Booking,
  money: (amount: number) => string,
  contract = toNum(booking.payments?.totalAmount),
): PlanGap | null {
  const installments = booking.payments?.installments ?? [];
  const planned = sumOf(installments.map(({ dueAmount, amount }) => dueAmount ?? amount));
  const gap = round2(contract - planned);
  // An instalment can't be set below what was paid of it: that money is refunded, and the open ones ask for nothing.
  const isPaidUp = contract <= round2(sumOf(installments.map(({ paidAmount }) => paidAmount)));
  const canChange = PLANNED_STATUSES.includes(booking.status ?? '') && !isLocked(booking) && !(gap < 0 && isPaidUp);
  if (installments.length === 0 || !canChange || Math.abs(gap) < PLAN_ROUNDING) return null;
  // Before a booking has a trip page, only those who send confirmations can open the sheet.
  const planners = LINKABLE_STATUSES.includes(booking.status ?? '')
    ? 'The owner, an admin or the accountant'
    : 'The owner or an admin';
  return {
    text:
      gap > 0
        ? `${money(gap)} of the price is in no instalment`
        : `The instalments ask for ${money(-gap)} more than the price`,
    detail: `${planners} can change the schedule on the booking’s page: Share → Email → Edit schedule.`,
  };
}
