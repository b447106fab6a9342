/*
 * Pins the amount checks and the sentences built on them, at the edges where a cent, a blank or a
 * passed day changes the answer.
 */
import { paymentMethodOptions } from '@/core/payments/paymentMethods';
import type { Invoice } from '@/records/invoices/Invoice';

import { creditAmountProblem, firstMethod, paidPartText, paymentAmountProblem, paymentOutcome } from './amountChecks';
import { staleDraftText } from './invoiceFigures';

/**
 * The total stays at 5000, so only the amount due varies between cases.
 */
const owing = (amountDue: number) => ({ totals: { total: 5000, amountDue } });
const NOT_POSITIVE = 'Enter an amount greater than zero.';

// Each row holds the typed text, then the credit's answer and the payment's. "1,000" fails because
// `Number` does not read the comma. "0.004" passes as a credit, but a payment is first rounded to
// cents and becomes 0.
it.each([
  [' ', 'Enter the amount to credit.', 'Enter the amount received.'],
  ['1,000', NOT_POSITIVE, NOT_POSITIVE],
  ['-5', NOT_POSITIVE, NOT_POSITIVE],
  ['Infinity', NOT_POSITIVE, NOT_POSITIVE],
  ['0.004', null, NOT_POSITIVE],
  ['1000.01', null, null],
  ['1000.02', 'At most ₹1,000 is left to credit on this invoice.', 'Only ₹1,000 is still due on this invoice.'],
])('checks "%s" as a credit and as a payment', (typed, credit, payment) => {
  expect(creditAmountProblem(typed, 1000, {})).toBe(credit);
  expect(paymentAmountProblem(typed, owing(1000))).toBe(payment);
});

it('lets one cent too much pass, whatever the amount', () => {
  // Two hundred amounts from 1000.00 to 1001.99, since a floating-point error shows up at some
  // values and not at others.
  for (let cents = 100_000; cents < 100_200; cents += 1) {
    expect(paymentAmountProblem(((cents + 1) / 100).toFixed(2), owing(cents / 100))).toBeNull();
  }
});

it('tells what of a credit has been paid', () => {
  const PAID = '₹500.50 of this is paid already. Unless you bill it again, refund it';
  // One cent beyond the amount due is still within the tolerance, so nothing is said.
  expect(paidPartText('1000.01', owing(1000))).toBe('');
  expect(paidPartText('1500.50', owing(1000))).toBe(`${PAID}.`);
  const linked: Invoice = { ...owing(1000), invoiceType: 'booking_linked' };
  expect(paidPartText('1500.50', linked)).toBe(`${PAID} or take it off the booking under Changes.`);
  // With the price already lowered, the advice to take it off the booking must go.
  expect(paidPartText('1500.50', linked, true)).toBe(`${PAID}.`);
});

it('warns of a draft whose day has passed', () => {
  // Months count from 0, so this is 11 January, nine in the morning local time.
  const now = new Date(2026, 0, 11, 9);
  const said = (invoice: Invoice) => staleDraftText(invoice, now);
  expect(said({ status: 'draft', dueDate: '2026-01-10' })).toBe('It fell due on 10 Jan: change the date first.');
  // Due today, without a date, or no longer a draft: none of these is warned about.
  expect([{ dueDate: '2026-01-11' }, {}, { status: 'sent', dueDate: '2026-01-10' }].map(said)).toEqual(['', '', '']);
});

it('tells what a payment leaves', () => {
  expect(paymentOutcome('400', 'UPI', owing(1000))).toBe('Recording ₹400 by UPI — ₹600 will still be due.');
  // The one cent left falls within the tolerance and counts as settled.
  expect(paymentOutcome('1234.55', 'UPI', owing(1234.56))).toMatch(/this settles the invoice\.$/);
});

it('starts on an instant method, else on the first that is offered', () => {
  const offered = (...only: string[]) => paymentMethodOptions(null, { only });
  // 'upi' wins although it is asked for last.
  expect(firstMethod(offered('cash', 'bank_transfer', 'upi'))).toBe('upi');
  // Neither is a preferred method, so the first option of the returned list decides.
  expect(firstMethod(offered('cash', 'card'))).toBe('card');
  expect(firstMethod([])).toBeUndefined();
});
