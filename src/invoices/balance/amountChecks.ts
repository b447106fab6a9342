import { roundTo } from '@/core/money/moneyRounding';
import type { PaymentMethodOption } from '@/core/payments/paymentMethods';
import type { Invoice } from '@/records/invoices/Invoice';
import { invoiceMoney } from '@/records/invoices/invoiceMoney';

import { isBookingLinked, moneyText } from './invoiceFigures';

/** Of a reason or a note. */
export const TEXT_LIMIT = 300;

const ONE_CENT = 0.01;
const NOT_POSITIVE = 'Enter an amount greater than zero.';
const PREFERRED_METHODS = ['upi', 'paynow', 'duitnow', 'zelle', 'bank_transfer'];

/** By more than a cent. The difference is rounded, or floating point would refuse some that are exactly one. */
const exceeds = (amount: number, most: number) => roundTo(amount - most, 6) > ONE_CENT;

const isPositive = (amount: number) => Number.isFinite(amount) && amount > 0;

export function creditAmountProblem(typed: string, creditable: number, invoice: Invoice): string | null {
  if (!typed.trim()) return 'Enter the amount to credit.';
  if (!isPositive(Number(typed))) return NOT_POSITIVE;
  return exceeds(Number(typed), creditable)
    ? `At most ${moneyText(invoice, creditable)} is left to credit on this invoice.`
    : null;
}

/** What is credited beyond the amount still due has been paid. A booking whose price has fallen must not lose it twice. */
export function paidPartText(typed: string, invoice: Invoice, hasPriceFallen = false): string {
  const { due } = invoiceMoney(invoice);
  if (!exceeds(Number(typed), due)) return '';
  const isStillPriced = isBookingLinked(invoice) && !hasPriceFallen;
  const settle = isStillPriced ? 'refund it or take it off the booking under Changes.' : 'refund it.';
  const paid = moneyText(invoice, roundTo(Number(typed) - due, 2));
  return `${paid} of this is paid already. Unless you bill it again, ${settle}`;
}

/** A payment is recorded in whole cents. */
export const paymentAmount = (typed: string): number => roundTo(Number(typed), 2);

export function paymentAmountProblem(typed: string, invoice: Invoice): string | null {
  const { due } = invoiceMoney(invoice);
  if (!typed.trim()) return 'Enter the amount received.';
  if (!isPositive(paymentAmount(typed))) return NOT_POSITIVE;
  return exceeds(paymentAmount(typed), due) ? `Only ${moneyText(invoice, due)} is still due on this invoice.` : null;
}

/** What recording an amount that has passed the check will do. */
export function paymentOutcome(typed: string, methodLabel: string, invoice: Invoice): string {
  const { due } = invoiceMoney(invoice);
  const amount = paymentAmount(typed);
  const recording = `Recording ${moneyText(invoice, amount)} by ${methodLabel}`;
  return exceeds(due, amount)
    ? `${recording} — ${moneyText(invoice, roundTo(due - amount, 2))} will still be due.`
    : `${recording} — this settles the invoice.`;
}

export const firstMethod = (options: readonly PaymentMethodOption[]): string | undefined =>
  PREFERRED_METHODS.find((method) => options.some(({ value }) => value === method)) ?? options[0]?.value;
