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
    'counts only cleared payments of the customer',
    { totalPaid: 400.01, balanceDue: 600 },
    [
      paid(400, '2031-01-01'),
      paid(600, '2031-01-02', { status: 'pending' }),
      paid(50, '2031-01-03', { paymentType: 'refund' }),
      paid(70, '2031-01-04', { isDeleted: true }),
    ],
    {
      received: 400,
      pct: 40,
      balance: 600,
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
])('%s', (_, payments, records, position) => {
  const booking = { payments, selectedPackage: { pricing: { totalAmount: 1000 } } };
  expect(resolveBookingPaymentPosition(booking, records, NOW)).toMatchObject(position);
});
