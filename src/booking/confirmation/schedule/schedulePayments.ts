import { type CalendarDayKey, dayKey } from '@/core/dates/dayKey';
import { decimalCharacters, percentCharacters } from '@/core/money/decimalCharacters';
import { roundTo } from '@/core/money/moneyRounding';
import { readAmount } from '@/records/bookings/readAmount';

import type { ConfirmationInstallment, PaymentScheduleBody } from '../data/ConfirmationRecord';
import type { Money } from '../data/confirmationVocabulary';

export type SchedulePayment = {
  key: string;
  id: string | null;
  label: string;
  /** Both stay text while they are typed, so that a decimal point can be entered. */
  percentage: number | string;
  amount: number | string;
  dueDate: CalendarDayKey;
  paid: number;
  /** An amendment raised it, and only the amendment changes it. */
  pinned: boolean;
};

const CENT = 0.01;
const cents = (value: number) => roundTo(value, 2);
const shareOf = (amount: number, total: number) => (total > 0 ? cents((amount / total) * 100) : 0);
const sumOf = (payments: readonly SchedulePayment[], field: 'percentage' | 'amount') =>
  payments.reduce((sum, payment) => sum + readAmount(payment[field]), 0);

let keysGiven = 0;
const newKey = () => `new-${++keysGiven}`;

export function newPayment(label: string, percentage = 0, total = 0): SchedulePayment {
  const amount = cents((total * percentage) / 100);
  return { key: newKey(), id: null, label, percentage, amount, dueDate: '', paid: 0, pinned: false };
}

export function paymentsFrom(installments: readonly ConfirmationInstallment[], total: number): SchedulePayment[] {
  if (installments.length === 0) return [newPayment('Deposit', 30, total), newPayment('Balance', 70, total)];
  const planned = installments.reduce((sum, { dueAmount }) => sum + readAmount(dueAmount), 0);
  // After a new price the stored percentages are those of the old one. With them no amount could be set right.
  const isOutdated = total > 0 && Math.abs(planned - total) >= 1;
  return installments.map(
    ({ _id, label, installmentNumber, percentage, dueAmount, paidAmount, dueDate, amendmentId }) => {
      const amount = readAmount(dueAmount);
      return {
        key: _id ? String(_id) : newKey(),
        id: _id ? String(_id) : null,
        label: label || `Payment ${installmentNumber ?? ''}`.trim(),
        percentage: (!isOutdated && readAmount(percentage)) || shareOf(Math.max(0, amount), total),
        amount,
        dueDate: dayKey(dueDate),
        paid: readAmount(paidAmount),
        pinned: !!amendmentId,
      };
    },
  );
}

export function withPercentage(payment: SchedulePayment, typed: string, total: number): SchedulePayment {
  const percentage = percentCharacters(typed);
  return { ...payment, percentage, amount: cents((total * readAmount(percentage)) / 100) };
}

export function withAmount(payment: SchedulePayment, typed: string, total: number): SchedulePayment {
  const amount = decimalCharacters(typed);
  return { ...payment, amount, percentage: shareOf(readAmount(amount), total) };
}

export const isPaidInFull = ({ paid, amount }: SchedulePayment) => paid >= readAmount(amount) - CENT;

/** Only the percentages must add up: the amounts are shown, not checked. */
export function scheduleProblem(payments: readonly SchedulePayment[]): string | null {
  if (payments.length === 0) return 'Add at least one payment.';
  if (payments.some(({ label }) => !label.trim())) return 'Every payment needs a name.';
  if (payments.some(({ dueDate }) => !dueDate)) return 'Every payment needs a due date.';
  if (payments.some(({ amount }) => !(readAmount(amount) > 0))) return 'Every payment needs an amount above zero.';
  const percent = sumOf(payments, 'percentage');
  if (Math.abs(percent - 100) > 0.1) return `The payments add up to ${cents(percent)}%, not 100%.`;
  const isUnderpriced = payments.some(({ paid, amount }) => paid > 0 && readAmount(amount) < paid - CENT);
  return isUnderpriced ? 'A payment cannot be set below what has already been paid against it.' : null;
}

export const scheduleTotals = (payments: readonly SchedulePayment[], total: number, money: Money): string =>
  `Total ${money(cents(sumOf(payments, 'amount')))} · ${cents(sumOf(payments, 'percentage'))}% of ${money(total)}`;

export const scheduleBody = (payments: readonly SchedulePayment[], totalAmount: number): PaymentScheduleBody => ({
  totalAmount,
  milestones: payments.map(({ id, label, percentage, amount, dueDate }, index) => ({
    ...(id && /^[\da-f]{24}$/i.test(id) && { installmentId: id }),
    installmentNumber: index + 1,
    label: label.trim(),
    percentage: readAmount(percentage),
    amount: readAmount(amount),
    dueDate,
    dueDateType: 'custom',
  })),
});
