import { round2 } from '@/core/money/moneyRounding';
import { toNum } from '@/models/line/toNum';
import type { Booking } from '../Booking';
import { sumOf } from '../pricing/bookingAmounts';

/** Instalments are rounded each for itself. */
const ROUNDING = 1;

export type PlanGap = { text: string; detail: string };

/**
 * How far the payment plan is from the price, amendments included, or null where they agree or nothing is planned. The
 * plan does not follow a new price by itself.
 */
export function planGap(
  { status, payments }: Booking,
  money: (amount: number) => string,
  contract = toNum(payments?.totalAmount),
): PlanGap | null {
  const installments = payments?.installments ?? [];
  const gap = round2(contract - sumOf(installments.map(({ dueAmount, amount }) => dueAmount ?? amount)));
  if (installments.length === 0 || status === 'cancelled' || Math.abs(gap) < ROUNDING) return null;
  return {
    text:
      gap > 0
        ? `${money(gap)} of the price is in no instalment`
        : `The instalments ask for ${money(-gap)} more than the price`,
    detail: 'Change the payment schedule under Share → Email → Edit schedule.',
  };
}
