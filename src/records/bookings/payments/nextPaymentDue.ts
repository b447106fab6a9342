// The app does not use it yet: the next payment on the web application's booking card.
import { dayKey, keyToUtc } from '@/core/dates/dayKey';
import { BRITISH_MONTHS } from '@/core/dates/englishNames';
import { toNum } from '@/models/line/toNum';

import type { AnyBooking } from '../AnyBooking';
import type { BookingInstallment } from '../Booking';
import { paymentBlockOf } from '../pricing/bookingAmounts';
import { readOr } from '../readOr';
import { amountOwed } from './amountsAsked';
import { isPastDue } from './isPastDue';

export type InstallmentSummary = {
  id: string | null | undefined;
  installmentNumber: number | null | undefined;
  label: string;
  dueDate: string | null | undefined;
  amount: number;
  paidAmount: number;
  balanceAmount: number;
  status: string;
  percentage: number;
  isOverdue: boolean;
};

/** `dateString` is "TBD" for a payment without a date; everything but the amount is null when nothing is due. */
export type NextPaymentDue = {
  amount: number;
  date: string | null;
  dateString: string | null;
  label: string | null;
  installmentNumber: number | null;
  isOverdue: boolean;
  status: string | null;
};

const NOTHING_DUE: NextPaymentDue = {
  amount: 0,
  date: null,
  dateString: null,
  label: null,
  installmentNumber: null,
  isOverdue: false,
  status: null,
};

/** What is left to pay of an installment. Its own balance wins over what the amounts come to. */
export function installmentBalance(installment: BookingInstallment): number {
  const { balanceAmount, paidAmount } = installment;
  const balance =
    balanceAmount === null || balanceAmount === undefined
      ? amountOwed(installment) - toNum(paidAmount)
      : toNum(balanceAmount);
  return Math.max(balance, 0);
}

/** "05 Jan 2026". */
function dueDayText(dueDate: string): string {
  const day = new Date(keyToUtc(dayKey(dueDate)));
  return `${String(day.getUTCDate()).padStart(2, '0')} ${BRITISH_MONTHS[day.getUTCMonth()]} ${day.getUTCFullYear()}`;
}

export function getNextPaymentDue(booking: AnyBooking, now: Date = new Date()): NextPaymentDue {
  return readOr(NOTHING_DUE, 'Error in getNextPaymentDue:', booking, () => {
    const [next] = (paymentBlockOf(booking).installments ?? [])
      .filter(({ status }) => status === 'pending' || status === 'overdue' || status === 'partial')
      .map((installment) => ({
        installment,
        balance: installmentBalance(installment),
        due: dayKey(installment.dueDate),
      }))
      .filter(({ balance }) => balance > 0.01)
      // Without a date it comes last.
      .sort((a, b) => (a.due || '9999').localeCompare(b.due || '9999'));
    if (!next) return NOTHING_DUE;
    const { dueDate, label, installmentNumber, status } = next.installment;
    return {
      amount: next.balance,
      date: (next.due && dueDate) || null,
      dateString: next.due && dueDate ? dueDayText(dueDate) : 'TBD',
      label: label ?? 'Payment Due',
      installmentNumber: installmentNumber ?? null,
      isOverdue: isPastDue(dueDate, now),
      status: status ?? null,
    };
  });
}

export function getPaymentInstallmentsSummary(booking: AnyBooking, now: Date = new Date()): InstallmentSummary[] {
  return readOr([], 'Error in getPaymentInstallmentsSummary:', booking, () =>
    (paymentBlockOf(booking).installments ?? []).map((installment) => ({
      id: installment._id,
      installmentNumber: installment.installmentNumber,
      label: installment.label ?? 'Payment',
      dueDate: installment.dueDate,
      amount: amountOwed(installment),
      paidAmount: toNum(installment.paidAmount),
      balanceAmount: installmentBalance(installment),
      status: installment.status ?? 'pending',
      percentage: toNum(installment.percentage),
      isOverdue:
        installment.status === 'overdue' || (installment.status !== 'paid' && isPastDue(installment.dueDate, now)),
    })),
  );
}
