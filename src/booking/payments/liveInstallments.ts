import { round2 } from '@/core/money/moneyRounding';
import type { Booking, BookingInstallment } from '@/records/bookings/Booking';
import { readAmount } from '@/records/bookings/readAmount';

/** An installment with its amounts as numbers, and its balance worked out on the phone. */
export type LiveInstallment = Omit<BookingInstallment, 'amount' | 'paidAmount' | 'balanceAmount'> & {
  amount: number;
  paidAmount: number;
  balanceAmount: number;
  label: string;
};

/** What is left of a balance up to here counts as paid. */
export const SETTLED_WITHIN = 0.01;

export const installmentName = (number: number | null | undefined) =>
  number ? `Installment #${number}` : 'Installment';

/** Nobody owes these any more: they were credited, or their booking was cancelled. */
const WRITTEN_OFF: readonly unknown[] = ['credited', 'cancelled'];

export const isOwed = ({ balanceAmount, status }: LiveInstallment) =>
  balanceAmount > SETTLED_WITHIN && status !== 'paid' && !WRITTEN_OFF.includes(status);

export function liveInstallmentsOf(booking: Booking | undefined): LiveInstallment[] {
  return (booking?.payments?.installments ?? []).map((entry) => {
    const amount = readAmount(entry.dueAmount || entry.amount);
    const paidAmount = readAmount(entry.paidAmount);
    // Unrounded, the balance can lie a trace below the amount that the form offers for it.
    const balanceAmount = Math.max(0, round2(amount - paidAmount));
    const status = booking?.status === 'cancelled' ? 'cancelled' : entry.status;
    return {
      ...entry,
      amount,
      paidAmount,
      balanceAmount,
      label: entry.label || entry.notes || installmentName(entry.installmentNumber),
      status: balanceAmount <= SETTLED_WITHIN ? 'paid' : status,
    };
  });
}

/** The installment to offer: the preferred one if it is still owed, else the first that is. */
export function initialInstallment(installments: readonly LiveInstallment[], preferredId?: string | null) {
  const owed = installments.filter(isOwed);
  return owed.find(({ _id }) => preferredId && _id === preferredId) ?? owed[0];
}

export const balanceText = (installment: LiveInstallment | undefined): string =>
  installment && installment.balanceAmount > 0 ? installment.balanceAmount.toFixed(2) : '';
