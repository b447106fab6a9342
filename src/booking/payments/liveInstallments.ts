import { round2 } from '@/core/money/moneyRounding';
import { entriesOf } from '@/models/line/entriesOf';
import type { Booking, BookingInstallment } from '@/records/bookings/Booking';
import { PLAN_ROUNDING, SETTLED_WITHIN } from '@/records/bookings/payments/amountsAsked';
import type { PaymentPosition } from '@/records/bookings/payments/PaymentPosition';
import { sumOf } from '@/records/bookings/pricing/bookingAmounts';
import { readAmount } from '@/records/bookings/readAmount';

/**
 * An installment with its amounts as numbers. `balanceAmount` is what can still be paid of it, `asked` what is owed of
 * that: after a price cut it is less, or nothing.
 */
export type LiveInstallment = Omit<BookingInstallment, 'amount' | 'paidAmount' | 'balanceAmount'> & {
  amount: number;
  paidAmount: number;
  balanceAmount: number;
  asked: number;
  label: string;
};

export const installmentName = (number: number | null | undefined) =>
  number ? `Installment #${number}` : 'Installment';

/** These take no payment, whatever is open of them. */
const WRITTEN_OFF: readonly unknown[] = ['credited', 'cancelled'];

export const isOwed = ({ asked }: LiveInstallment) => asked > 0;

function statusOf(status: BookingInstallment['status'], open: number, asked: number) {
  if (open <= SETTLED_WITHIN) return 'paid';
  return asked > 0 || status === 'paid' || WRITTEN_OFF.includes(status) ? status : 'nothing_due';
}

export function liveInstallmentsOf(
  booking: Booking | undefined,
  position: Pick<PaymentPosition, 'asked'> | undefined,
): LiveInstallment[] {
  return entriesOf(booking?.payments?.installments).map((entry, index) => {
    const amount = readAmount(entry.dueAmount) || readAmount(entry.amount);
    const paidAmount = readAmount(entry.paidAmount);
    // Unrounded, the balance can lie a trace below the amount that the form offers for it.
    const open = Math.max(0, round2(amount - paidAmount));
    const asked = position?.asked[index] ?? 0;
    return {
      ...entry,
      amount,
      paidAmount,
      balanceAmount: WRITTEN_OFF.includes(entry.status) ? 0 : open,
      asked,
      label: entry.label || entry.notes || installmentName(entry.installmentNumber),
      status: statusOf(entry.status, open, asked),
    };
  });
}

/** A credit takes nothing off the booking's price: these may be why more is owed than can be paid. */
export function creditedThoughOwed(installments: readonly LiveInstallment[], balance: number): LiveInstallment[] {
  const asked = sumOf(installments.map((installment) => installment.asked));
  return round2(balance - asked) >= PLAN_ROUNDING ? installments.filter(({ status }) => status === 'credited') : [];
}

/** The installment to offer: the preferred one if it is still owed, else the first that is. */
export function initialInstallment(installments: readonly LiveInstallment[], preferredId?: string | null) {
  const owed = installments.filter(isOwed);
  return owed.find(({ _id }) => preferredId && _id === preferredId) ?? owed[0];
}

export const askedText = (installment: LiveInstallment | undefined): string =>
  installment && isOwed(installment) ? installment.asked.toFixed(2) : '';
