import { dayKey } from '@/core/dates/dayKey';
import { round2 } from '@/core/money/moneyRounding';
import { entriesOf } from '@/models/line/entriesOf';
import type { Booking, BookingInstallment } from '../Booking';
import { sumOf } from '../pricing/bookingAmounts';
import { readAmount } from '../readAmount';

/** What is left of an amount up to here counts as paid. */
export const SETTLED_WITHIN = 0.01;

type Planned = Pick<BookingInstallment, 'dueAmount' | 'amount' | 'paidAmount' | 'dueDate' | 'status'>;

/** Nobody owes these any more, whatever was paid of them. */
const CLOSED: readonly unknown[] = ['paid', 'credited', 'cancelled'];

export const amountOwed = ({ dueAmount, amount }: Pick<Planned, 'dueAmount' | 'amount'>) =>
  readAmount(dueAmount) || readAmount(amount);

/**
 * What each instalment still asks for. The plan doesn't follow a lower price or a credit: together they ask for no more
 * than the balance. Those due first keep their amounts, the last ask for less or for nothing.
 */
export function amountsAsked(installments: readonly Planned[], balance: number): number[] {
  const asked = installments.map(() => 0);
  let left = balance;
  const byDay = installments
    .map((installment, index) => ({ installment, index, day: dayKey(installment.dueDate) || '9999' }))
    .sort((a, b) => a.day.localeCompare(b.day));
  for (const { installment, index } of byDay) {
    const open = CLOSED.includes(installment.status) ? 0 : amountOwed(installment) - readAmount(installment.paidAmount);
    const amount = round2(Math.min(open, left));
    if (amount > SETTLED_WITHIN) {
      asked[index] = amount;
      left -= amount;
    }
  }
  return asked;
}

/** A plan is off its price by less than this where each instalment is rounded for itself. */
export const PLAN_ROUNDING = 1;

/**
 * What each instalment comes to within the booking's price, whatever was paid or credited of it. Where the plan asks for
 * no more than the price, these are its own amounts.
 */
export function withinPrice({ payments }: Pick<Booking, 'payments'>): number[] {
  const plan = entriesOf(payments?.installments);
  const unpaid = plan.map(({ status, ...installment }) => ({
    ...installment,
    paidAmount: 0,
    status: status === 'cancelled' ? status : null,
  }));
  const price = readAmount(payments?.totalAmount);
  const above = round2(sumOf(amountsAsked(unpaid, Number.POSITIVE_INFINITY)) - price);
  return price > 0 && above >= PLAN_ROUNDING ? amountsAsked(unpaid, price) : plan.map(amountOwed);
}
