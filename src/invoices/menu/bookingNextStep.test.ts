import type { Booking, BookingInstallment } from '@/records/bookings/Booking';
import type { Invoice } from '@/records/invoices/Invoice';

import { bookingNextStep } from './bookingNextStep';
import { invoiceActs, invoiceNextStep } from './invoiceActionRules';

const NOW = new Date(2026, 0, 10, 12);

const INVOICE: Invoice = {
  invoiceType: 'booking_linked',
  bookingId: 'b',
  installmentId: 'last',
  installmentAmount: 16_059,
  totalBookingValue: 64_236,
  status: 'overdue',
  sentAt: '2026-01-01T10:00:00Z',
  totals: { total: 16_059, amountDue: 16_059 },
};

const booking = (totalAmount: number, last: BookingInstallment = {}, more: Booking = {}): Booking => ({
  payments: {
    totalAmount,
    balanceDue: 16_059,
    installments: [
      { _id: 'first', dueAmount: 48_177, status: 'paid', dueDate: '2025-12-01' },
      { _id: 'last', dueAmount: 16_059, dueDate: '2026-01-06', ...last },
    ],
  },
  ...more,
});

const partner = (amount: number): Booking => ({
  selectedPackage: {
    pricing: {
      totalAmount: 64_236,
      commission: { applicable: true, agentCommission: { type: 'fixed', value: amount, amount } },
    },
  },
});

const FALLEN = "The booking's price has fallen: this instalment now comes to";

test.each<[string, Booking, Invoice, string, string?, number?]>([
  ['an agreeing booking', booking(64_236), {}, 'remind'],
  ['a lower price', booking(58_764), {}, 'credit', `${FALLEN} ₹10,587. Credit ₹5,472 first.`, 5472],
  [
    'a lower price that was credited',
    booking(58_764),
    { totals: { total: 16_059, creditedAmount: 5472, amountDue: 10_587 } },
    'remind',
  ],
  [
    'a refund',
    booking(40_000),
    { status: 'sent', sentAt: null },
    'credit',
    `${FALLEN} ₹0. Credit ₹16,059 first.`,
    16_059,
  ],
  [
    'a lower price, for a draft',
    booking(58_764),
    { status: 'draft' },
    'edit',
    `${FALLEN} ₹10,587. Edit the invoice first.`,
  ],
  [
    'one invoice for the whole booking',
    booking(64_236),
    { installmentAmount: 64_236, totalBookingValue: 64_236, totals: { total: 64_236, amountDue: 64_236 } },
    'remind',
  ],
  ['a lower price, for a part that was billed', booking(58_764), { installmentAmount: 10_000 }, 'remind'],
  ['an invoice raised anew for a credited instalment', booking(64_236, { status: 'credited' }), {}, 'remind'],
  [
    'a later day',
    booking(64_236, { dueDate: '2026-01-20' }),
    {},
    'payment',
    '₹16,059 still to collect. The booking gives them until 20 Jan.',
  ],
  ['today', booking(64_236, { dueDate: '2026-01-10' }), {}, 'payment'],
  ['a later day, for one never sent', booking(64_236, { dueDate: '2026-01-20' }), { sentAt: null }, 'send'],
  [
    'a commission as large as the balance',
    booking(64_236, {}, partner(16_059)),
    {},
    'payment',
    'What is left is no more',
  ],
  ['a smaller commission', booking(64_236, {}, partner(16_058)), {}, 'remind'],
  ['another currency', booking(58_764), { currency: 'AED' }, 'remind'],
  ['no such instalment', booking(58_764), { installmentId: 'gone' }, 'remind'],
])('with %s', (_, billed, more, act, reason = '', amount = undefined) => {
  const invoice = { ...INVOICE, ...more };
  const acts = invoiceActs(invoice, { update: true, remove: true, payments: true });
  const step = bookingNextStep(invoiceNextStep(invoice, acts), invoice, acts, billed, NOW);
  expect(step).toMatchObject({ act, reason: expect.stringContaining(reason) });
  expect(step?.amount).toBe(amount);
});
