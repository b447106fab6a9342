import { paymentMethodOptions } from '@/core/payments/paymentMethods';

import { creditAmountProblem, firstMethod, paymentAmountProblem, paymentOutcome } from './amountChecks';

const owing = (amountDue: number) => ({ totals: { total: 5000, amountDue } });
const NOT_POSITIVE = 'Enter an amount greater than zero.';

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
  for (let cents = 100_000; cents < 100_200; cents += 1) {
    expect(paymentAmountProblem(((cents + 1) / 100).toFixed(2), owing(cents / 100))).toBeNull();
  }
});

it('tells what a payment leaves', () => {
  expect(paymentOutcome('400', 'UPI', owing(1000))).toBe('Recording ₹400 by UPI — ₹600 will still be due.');
  expect(paymentOutcome('1234.55', 'UPI', owing(1234.56))).toMatch(/this settles the invoice\.$/);
});

it('starts on an instant method, else on the first that is offered', () => {
  const offered = (...only: string[]) => paymentMethodOptions(null, { only });
  expect(firstMethod(offered('cash', 'bank_transfer', 'upi'))).toBe('upi');
  expect(firstMethod(offered('cash', 'card'))).toBe('card');
  expect(firstMethod([])).toBeUndefined();
});
