import type { Booking } from '../Booking';
import type { BookingPayment } from './BookingPayment';
import type { PaymentPosition } from './PaymentPosition';
import { resolveBookingPaymentPosition } from './resolveBookingPaymentPosition';

const NOW = new Date('2031-03-10T12:00:00Z');
const paid = (amount: number, paymentDate: string, more: BookingPayment = {}): BookingPayment => ({
  amount,
  paymentDate,
  status: 'completed',
  ...more,
});

const DEPOSIT = { _id: 'deposit', installmentNumber: 1, dueAmount: 500, paidAmount: 400 };

it.each<[string, Booking['payments'], BookingPayment[] | null, Partial<PaymentPosition>]>([
  [
    'adds amendments only without a ledger total',
    { totalAmount: 0, totalAmendmentCharges: '150' },
    null,
    { contract: 1150 },
  ],
  [
    'takes a ledger total as it is',
    { totalAmount: { $numberDecimal: '1150' }, totalAmendmentCharges: 150 },
    null,
    { contract: 1150 },
  ],
  [
    'reads the ledger without records',
    { installments: [{ paidAmount: 200 }], depositReceivedAt: 'd', fullPaymentReceivedAt: 'f' },
    null,
    { source: 'ledger', received: 200, depositAt: 'd', fullAt: null, ledgerIsStale: false },
  ],
  [
    'believes an empty list of records',
    { totalPaid: 200, balanceDue: 800 },
    [],
    { source: 'payments', received: 0, ledgerIsStale: true },
  ],
  [
    'counts the cleared payments of the customer, less what was paid back',
    { totalPaid: 350.01, balanceDue: 650 },
    [
      paid(400, '2031-01-01'),
      paid(600, '2031-01-02', { status: 'pending' }),
      paid(-50, '2031-01-03', { paymentType: 'refund' }),
      paid(30, '2031-01-03', { paymentType: 'refund', status: 'pending' }),
      paid(70, '2031-01-04', { isDeleted: true }),
    ],
    {
      received: 350,
      pct: 35,
      balance: 650,
      awaitingCount: 1,
      awaitingAmount: 600,
      paymentCount: 1,
      ledgerIsStale: false,
    },
  ],
  [
    'dates deposit and full payment',
    {},
    [paid(500, '2031-02-01', { paymentMethod: 'upi' }), paid(600, '2031-01-01')],
    {
      refundDue: 100,
      pct: 100,
      settled: true,
      depositAt: '2031-01-01',
      fullAt: '2031-02-01',
      lastPayment: { date: '2031-02-01', method: 'upi' },
    },
  ],
  [
    'owes nothing more once the overpaid part was paid back',
    {},
    [paid(1100, '2031-01-01'), paid(100, '2031-01-02', { paymentType: 'refund' })],
    { received: 1000, refundDue: 0, settled: true, lastPayment: { date: '2031-01-01' } },
  ],
  ['settles within a cent', { totalPaid: 999.99 }, null, { settled: true, balance: 0.01 }],
  [
    'finds the open instalments, and no credited one',
    {
      installments: [
        { dueAmount: 5000, dueDate: '2031-02-01', status: 'credited' },
        { dueAmount: 100, paidAmount: 99.99, dueDate: '2031-02-02' },
        { dueAmount: 300, dueDate: '2031-04-01' },
        { dueAmount: 100, paidAmount: 40, dueDate: '2031-03-03' },
        { dueAmount: 9 },
      ],
    },
    null,
    {
      overdueCount: 1,
      overdueAmount: 60,
      nextDue: { label: 'Instalment 4', open: 60, overdue: true, dueDate: new Date('2031-03-03') },
    },
  ],
  [
    'asks for no more than the balance after a price cut: the last instalments for less, or nothing',
    {
      totalAmount: 1000,
      installments: [
        { dueAmount: 900, dueDate: '2031-03-02' },
        { dueAmount: 700.3, paidAmount: 100.1, dueDate: '2031-02-01' },
        { dueAmount: 50, dueDate: '2031-04-01' },
      ],
    },
    [paid(100.1, '2031-01-01')],
    { asked: [299.7, 600.2, 0], overdueAmount: 899.9, overdueCount: 2 },
  ],
  [
    'has nothing due, open or overdue while a refund is due',
    {
      totalAmount: 1000,
      installments: [
        { dueAmount: 1100, paidAmount: 1100 },
        { dueAmount: 9, dueDate: '2031-02-01' },
      ],
    },
    [paid(1100, '2031-01-01')],
    { refundDue: 100, nextDue: null, overdueCount: 0 },
  ],
  [
    'has a part of the deposit',
    { totalPaid: 500, balanceDue: 500, installments: [{ dueAmount: 500 }, DEPOSIT] },
    [paid(400, '2031-01-01', { installmentId: 'deposit' }), paid(100, '2031-01-02', { installmentId: 'second' })],
    { depositReceived: false, depositAt: null, depositPart: { paid: 400, of: 500 } },
  ],
  [
    'has the deposit on the day on which it was complete, though the ledger has missed that',
    { totalPaid: 400, installments: [DEPOSIT] },
    [
      paid(100, '2031-01-03', { installmentId: 'deposit' }),
      paid(200, '2031-01-02', { installmentId: 'second' }),
      paid(400, '2031-01-01', { installmentId: 'deposit' }),
    ],
    { depositReceived: true, depositAt: '2031-01-03', depositPart: null },
  ],
])('%s', (_, payments, records, position) => {
  const booking = { payments, selectedPackage: { pricing: { totalAmount: 1000 } } };
  expect(resolveBookingPaymentPosition(booking, records, NOW)).toMatchObject(position);
});

it('has nothing due or overdue on a cancelled booking, and says how it was settled', () => {
  const payments = { totalAmount: 1000, totalPaid: 250, installments: [{ dueAmount: 750, dueDate: '2031-03-01' }] };
  const cancelled = { status: 'cancelled', payments } as const;
  const cancellation = { refundStatus: 'pending', refundAmount: 150, cancellationCharges: 100 };
  expect(resolveBookingPaymentPosition({ ...cancelled, cancellation }, null, NOW)).toMatchObject({
    cancelled: { title: 'Refund pending', detail: '₹150 refund · ₹100 charges' },
    balance: 750,
    nextDue: null,
    overdueCount: 0,
  });
  expect(resolveBookingPaymentPosition(cancelled, null, NOW).cancelled).toEqual({ title: 'Cancelled', detail: '' });
});
