/*
 * Checks the way of a payment from the booking's plan to the request body: which installment is
 * offered, how much it takes, what the form refuses, what is sent and how the history lists it.
 * The helpers build live installments through the real position resolver and fill the form from
 * the shared installment, so the cases exercise the modules together, without mocks. Tables of
 * partial forms state only what differs from a valid cash payment.
 */
import type { Booking, BookingInstallment } from '@/records/bookings/Booking';
import { resolveBookingPaymentPosition } from '@/records/bookings/payments/resolveBookingPaymentPosition';

import { buildPaymentPayload, recordedMessage } from './buildPaymentPayload';
import {
  askedText,
  creditedThoughOwed,
  initialInstallment,
  type LiveInstallment,
  liveInstallmentsOf,
} from './liveInstallments';
import { applyPaymentField, emptyPaymentForm, type PaymentForm, validatePaymentForm } from './PaymentForm';
import { paymentHistoryOf } from './paymentFigures';

/**
 * The same payments feed both the position and the installments, because `asked` is matched to its
 * installment by index.
 */
const liveOf = (payments: Booking['payments']) =>
  liveInstallmentsOf({ payments }, resolveBookingPaymentPosition({ payments }, null));
/**
 * The price is far above these plans, so it does not cap what they ask; cases about the cap call
 * `liveOf` with their own total.
 */
const live = (...installments: BookingInstallment[]) => liveOf({ totalAmount: 50_000, installments });
/**
 * `dueAmount` wins over `amount`, so 10000.30 less 2500.10 leaves 7500.20 to pay.
 */
const installments = live({
  _id: 'due',
  installmentNumber: 2,
  // Before the plan was amended
  amount: 12000,
  dueAmount: { $numberDecimal: '10000.30' },
  paidAmount: 2500.1,
});
const installment = installments[0] as LiveInstallment;
/**
 * The amount starts at "7500.20", all that is asked, so the form is valid until a case overrides a
 * field.
 */
const formWith = (fields: Partial<PaymentForm>): PaymentForm => ({
  ...emptyPaymentForm({ customerName: 'Ananya Rao', amount: askedText(installment) }),
  paymentMethod: 'cash',
  ...fields,
});
/**
 * The JSON round trip drops undefined keys, so the cases compare what really goes out. The fixed
 * `now` makes the idempotency key predictable, and the empty `recordedBy` brings out its default.
 */
const sent = (fields: Partial<PaymentForm>, billed = installment) => {
  const more = { bookingId: 'b1', raiseInvoice: true, recordedBy: '', source: 'mobile_app', now: 7 };
  return JSON.parse(JSON.stringify(buildPaymentPayload({ formData: formWith(fields), installment: billed, ...more })));
};

// The first three are not owed: one is a cent short and counts as settled, one is marked paid and
// one is credited. The fourth has a `dueAmount` of 0, so its `amount` is read instead.
test('the first instalment still owed is offered, unless another that is owed is asked for', () => {
  const schedule = live(
    { _id: 'within a cent', dueAmount: 100, paidAmount: 99.99, status: 'partial' },
    { _id: 'said to be paid', dueAmount: 100, status: 'paid' },
    { _id: 'credited', dueAmount: 100, status: 'credited' },
    { _id: 'older field', dueAmount: 0, amount: '100' },
    { _id: 'last', dueAmount: 100 },
  );
  // The credited one is asked for by ID but is not owed, so the choice falls back to the first
  // that is.
  const offered = [undefined, 'last', 'credited'].map((id) => initialInstallment(schedule, id)?._id);
  expect(offered).toEqual(['older field', 'last', 'older field']);
  expect(initialInstallment(schedule.slice(0, 3))).toBeUndefined();
});

test('a credited instalment is named only where more is owed than the others ask for', () => {
  const schedule = live({ dueAmount: 900, status: 'credited' }, { dueAmount: 100 }, { dueAmount: 50, status: 'paid' });
  expect([100, 100.99, 101].map((balance) => creditedThoughOwed(schedule, balance).length)).toEqual([0, 0, 1]);
});

// Of the price of 1500, 1000 is paid, so 500 is still owed although the plan has 1700 open. The
// second installment asks for that 500 of its 800, and nothing is left to ask of the last, whose
// "overdue" turns into "nothing_due".
test('a plan dearer than the price asks for no more than is owed, and still takes what comes in', () => {
  const [deposit, second, balance] = liveOf({
    totalAmount: 1500,
    totalPaid: 1000,
    installments: [
      { _id: 'deposit', dueAmount: 1000, paidAmount: 1000, dueDate: '2026-01-01' },
      { _id: 'second', dueAmount: 800, dueDate: '2026-02-01' },
      { _id: 'balance', dueAmount: 900, dueDate: '2026-03-01', status: 'overdue' },
    ],
  }) as [LiveInstallment, LiveInstallment, LiveInstallment];
  expect([deposit, second, balance].map(({ status, asked }) => [status, asked])).toEqual([
    ['paid', 0],
    [undefined, 500],
    ['nothing_due', 0],
  ]);
  expect([second, balance].map(askedText)).toEqual(['500.00', '']);
  // The limit is the installment's open balance, not what is asked: the last one asks for nothing,
  // yet takes 900 and refuses 900.01.
  const check = (amount: string, selectedInstallmentId: string) =>
    validatePaymentForm(formWith({ amount }), { installments: [second, balance], selectedInstallmentId }).amount;
  expect([check('900', 'balance'), check('900.01', 'balance')]).toEqual([
    undefined,
    'Amount cannot exceed installment balance',
  ]);
});

// Each row pairs the changed fields with the complete set of errors, so an extra error fails it
// too. The first row shows that the base form passes; the last, that a method without fields of
// its own needs a general reference.
test.each<[Partial<PaymentForm>, object]>([
  [{}, {}],
  [{ amount: '7500.21' }, { amount: 'Amount cannot exceed installment balance' }],
  [
    { amount: '1.2.3', payerName: ' ' },
    { amount: 'Amount must be greater than 0', payerName: 'Payer name is required' },
  ],
  [{ paymentMethod: 'bank_transfer', bankName: 'Canara' }, { utrNumber: 'UTR number is required for bank transfers' }],
  [{ paymentMethod: 'card', cardLast4: '12', transactionRef: 'T' }, { cardLast4: 'Card last 4 digits are required' }],
  [{ paymentMethod: 'paynow' }, { transactionRef: 'Transaction reference is required' }],
])('the form with %j is refused for %j', (fields, errors) => {
  expect(validatePaymentForm(formWith(fields), { installments, selectedInstallmentId: 'due' })).toEqual(errors);
});

// 2% of 1000 is 20.00. Switching the deduction off sets the amount to 0 but keeps the rate, so
// switching it on again restores 20.00.
test('tax deducted at source follows the amount, the rate and the switch', () => {
  const on = applyPaymentField(formWith({ amount: '1000', tdsApplicable: true }), 'tdsRate', '2');
  const off = applyPaymentField(on, 'tdsApplicable', false);
  const again = applyPaymentField(off, 'tdsApplicable', true);
  expect([on, off, again].map(({ tdsAmount }) => tdsAmount)).toEqual(['20.00', '0', '20.00']);
  expect(sent(applyPaymentField(on, 'tdsRate', '')).tdsDeducted).toEqual({ applicable: true, amount: 0, rate: null });
});

// The bank name must not show up in the body: for cash, no bank field is read.
test('a payment asks for an invoice only where its instalment has none', () => {
  expect(sent({ paymentDate: '2026-03-05', bankName: 'Left from another method' })).toEqual({
    bookingId: 'b1',
    installmentId: 'due',
    installmentNumber: 2,
    raiseInvoice: true,
    amount: 7500.2,
    paymentMethod: 'cash',
    paymentType: 'customer_payment',
    paymentDate: '2026-03-05',
    status: 'completed',
    idempotencyKey: 'b1-due-7',
    payerInfo: { name: 'Ananya Rao' },
    metadata: { source: 'mobile_app', recordedBy: 'Admin' },
  });
  // With an invoice present the key has to be absent, not false, hence the `in` test.
  const billed = sent({}, { ...installment, invoiceId: 'i1', invoiceNumber: 'INV-1' });
  expect([billed.invoiceId, billed.invoiceNumber, 'raiseInvoice' in billed]).toEqual(['i1', 'INV-1', false]);
  expect(recordedMessage({})).toBe('Payment recorded successfully');
});

// `toMatchObject` checks just the listed keys. The wallet row shows the method's empty ID
// replacing the general reference "T", and the cheque rows show the payment's status following the
// cheque's: deposited gives pending, and cleared gives completed even where the form says pending.
test.each<[Partial<PaymentForm>, object]>([
  [
    {
      paymentMethod: 'bank_transfer',
      bankName: 'Canara',
      utrNumber: 'U1',
      accountNumber: '4417',
      notes: 'By the father ',
    },
    {
      transactionRef: 'U1',
      notes: 'By the father \nBank: Canara | Account: XXXX4417',
      gatewayDetails: { provider: 'manual' },
    },
  ],
  [
    { paymentMethod: 'card', cardLast4: '1234', transactionRef: 'T' },
    { transactionRef: 'T', notes: 'Card: credit ending in 1234' },
  ],
  [
    { paymentMethod: 'upi', upiId: 'a@upi' },
    { transactionRef: 'a@upi', notes: 'UPI ID: a@upi' },
  ],
  [
    { paymentMethod: 'wallet', walletProvider: 'Purse', transactionRef: 'T' },
    { transactionRef: '', notes: 'Wallet: Purse' },
  ],
  [
    { paymentMethod: 'cheque', chequeNumber: '17', chequeStatus: 'deposited' },
    { transactionRef: '17', status: 'pending', chequeDetails: { chequeDate: null, status: 'deposited' } },
  ],
  [{ paymentMethod: 'cheque', chequeStatus: 'cleared', status: 'pending' }, { status: 'completed' }],
])('%j is sent as its method asks', (fields, body) => expect(sent(fields)).toMatchObject(body));

// The refund's installment number has no match in the schedule, so its label is made from the
// number; the other payment finds "Deposit" by ID. The deleted and the supplier payment drop out.
test('the history holds the customer’s payments and refunds, newest first', () => {
  const history = paymentHistoryOf(
    [
      { paymentType: 'customer_payment', amount: '10', paymentDate: '2026-03-01', installmentId: 'due' },
      { paymentType: 'refund', amount: 5, paymentDate: '2026-03-09', installmentNumber: 3 },
      { paymentType: 'customer_payment', isDeleted: true },
      { paymentType: 'supplier_payment' },
    ],
    { payments: { installments: [{ _id: 'due', label: 'Deposit' }] } },
  );
  expect(history.map(({ amount, installmentLabel }) => [amount, installmentLabel])).toEqual([
    [5, 'Installment #3'],
    [10, 'Deposit'],
  ]);
});
