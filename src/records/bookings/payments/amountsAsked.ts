import { dayKey } from '@/core/dates/dayKey';
import { round2 } from '@/core/money/moneyRounding';
import type { BookingInstallment } from '../Booking';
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
