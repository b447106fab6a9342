import type { Booking } from '@/records/bookings/Booking';
import type { ReadinessLists } from '@/records/bookings/bookingQueries';
import { resolveBookingPaymentPosition } from '@/records/bookings/payments/resolveBookingPaymentPosition';

import { tripCheckup } from './tripCheckup';

const NOW = new Date('2031-03-10T12:00:00Z');
const NOTHING: ReadinessLists = { suppliers: [], documents: [] };

function checkup(payments: Booking['payments'], lists: ReadinessLists | undefined) {
  const booking = { payments, tripDetails: { startDate: '2031-06-01', endDate: '2031-06-08' } };
  return tripCheckup(booking, resolveBookingPaymentPosition(booking, null, NOW), lists, NOW);
}
const PAID = { totalAmount: 1000, totalPaid: 1000 };

it.each<[Booking['payments'], string, string, number, string]>([
  [{}, 'none', 'No amount to collect', 70, 'Ready to travel'],
  [PAID, 'ready', 'Paid in full', 100, 'Ready to travel'],
  [{ ...PAID, totalPaid: 1100 }, 'pending', 'Paid in full · ₹100 to refund', 100, '1 check needs attention'],
  [
    { ...PAID, totalPaid: 500, installments: [{ dueAmount: 200, dueDate: '2031-03-01' }] },
    'blocked',
    '50% collected · ₹500 still due · ₹200 overdue',
    85,
    '1 check is blocked',
  ],
])('judges the payments: %#', (payments, status, detail, score, title) => {
  const found = checkup(payments, NOTHING);
  expect([found.checks[1], found.score, found.title]).toEqual([
    expect.objectContaining({ status, detail }),
    score,
    title,
  ]);
});

it('asks nothing more of a cancelled booking', () => {
  const payments = { ...PAID, totalPaid: 250, installments: [{ dueAmount: 750, dueDate: '2031-03-01' }] };
  const booking = {
    payments,
    status: 'cancelled',
    cancellation: { refundAmount: 250, refundStatus: 'pending' },
  } as const;
  const { checks } = tripCheckup(booking, resolveBookingPaymentPosition(booking, null, NOW), NOTHING, NOW);
  expect(checks[1]).toMatchObject({ status: 'none', detail: 'Refund pending · ₹250 refund' });
});

it('gives no points for a list that could not be read, and no verdict before the lists are there', () => {
  expect(checkup(PAID, { suppliers: null, documents: null })).toMatchObject({
    score: 50,
    tone: 'warning',
    title: '2 checks need attention',
  });
  const { title, checks } = checkup(PAID, undefined);
  expect([title, checks[0]?.detail, checks[2]?.detail]).toEqual(['Checking this trip…', 'Checking…', 'Checking…']);
});

it('scores the confirmed share of the live work orders', () => {
  const suppliers = [
    { status: 'confirmed' },
    { status: 'requested' },
    { status: 'cancelled', confirmationDeadline: '2031-01-01' },
  ];
  const { score, checks } = checkup(PAID, { ...NOTHING, suppliers });
  expect([score, checks[0]?.detail]).toEqual([85, expect.stringMatching(/^1 of 2 confirmed · .* · 1 cancelled$/)]);
});

it.each([
  ['insurance', 'ready'],
  ['passport', 'blocked'],
])('finds a %s that ends with the trip %s', (documentType, status) => {
  const documents = [{ documentType, status: 'verified', expiryDate: '2031-06-08' }];
  expect(checkup(PAID, { ...NOTHING, documents }).checks[2]?.status).toBe(status);
});
