/*
 * Pins the short texts that describe a booking: payment signal, timing, length, party, names,
 * payment progress, refund and status. The bookings are small literals holding just the fields a
 * case needs, so the tests also show that the functions cope with partial records. Cases that
 * depend on today share the fixed `now` and give their dates as day offsets from it, which keeps
 * the results the same whenever the tests run.
 */
import type { Booking, BookingInstallment } from './Booking';
import { bookingParty, bookingTiming, bookingTitle, durationText, partyText } from './bookingTexts';
import { bookingStatusIcon, bookingStatusLabel } from './card/bookingStatusStyles';
import { bookingSignal, paymentProgress, refundSummary } from './payments/paymentTexts';

/**
 * Mid-afternoon in local time, so "due today" and "Starts today" prove that whole days are
 * compared and not hours.
 */
const now = new Date(2026, 4, 10, 15, 30);
/**
 * Offsets must stay within May, from -9 to 21, because the sum is written straight into the day
 * part: -3 gives 2026-05-07.
 */
const inDays = (days: number) => `2026-05-${String(10 + days).padStart(2, '0')}`;

/**
 * The due amount is text and the paid amount a number, since stored amounts may be either.
 */
const open = (days: number | null, amount = 1000, status = 'pending'): BookingInstallment => ({
  dueDate: days === null ? null : inDays(days),
  dueAmount: String(amount),
  paidAmount: 0,
  status,
});

// Overdue balances are added up, 1000 + 500 in the second case, where the installment due in two
// days is left out. Among payments due soon the nearest one is named, not the first in the list.
// Eight days ahead is already too far for a signal.
test.each<[string, BookingInstallment[], string | undefined]>([
  ['part paid and due yesterday', [{ ...open(-1, 10000), paidAmount: '4000' }], '₹6,000 overdue'],
  ['two overdue, one by its status alone', [open(-3), open(4, 500, 'overdue'), open(2)], '₹1,500 overdue'],
  ['due today', [open(0)], '₹1,000 due today'],
  ['due soon', [open(7, 900), open(3)], '₹1,000 due in 3 days'],
  ['due later', [open(8)], undefined],
  ['settled', [open(-1, 1000, 'paid'), open(-1, 1000, 'credited'), open(-1, 0)], undefined],
  // Without a date it may be due at once, but nobody can say so.
  ['without a date', [open(3), open(null)], undefined],
])('payment signal: %s', (_name, installments, text) => {
  const payments = { installments };
  expect(bookingSignal({ status: 'confirmed', payments }, now)?.text).toBe(text);
  // The same installments give no signal on a draft or once the settlement is closed, whatever is
  // still open on them.
  expect(bookingSignal({ status: 'draft', payments }, now)).toBeNull();
  expect(bookingSignal({ status: 'completed', payments, settlement: { isClosed: true } }, now)).toBeNull();
});

test('the payment signal asks for no more than the booking says is left to pay', () => {
  const signal = (balanceDue: number) => {
    // The two overdue installments come to 3000. A balance of 1000.5 caps that sum, and a balance
    // of 0 silences the signal.
    const payments = { totalAmount: 3000, balanceDue, installments: [open(-2, 2000), open(-5)] };
    return bookingSignal({ status: 'confirmed', payments }, now)?.text;
  };
  expect([3000, 1000.5, 0].map(signal)).toEqual(['₹3,000 overdue', '₹1,000.50 overdue', undefined]);
});

// An end date before today, as in -3 to -1, drops the "of" part, because day 4 can't belong to a
// trip of 3 days. An ongoing booking that starts tomorrow is worded like one that has not begun.
test.each<[string, number | null, number | null, string]>([
  ['cancelled', 3, 8, 'Cancelled'],
  ['ongoing', -3, 4, 'Day 4 of 8'],
  ['ongoing', -3, -1, 'Day 4'],
  ['ongoing', -3, null, 'Day 4'],
  ['ongoing', 1, 4, 'Starts tomorrow'],
  ['completed', -6, -2, 'Returned 8 May'],
  ['completed', -6, null, ''],
  ['no_show', -6, -2, 'No-show'],
  ['confirmed', -1, 4, ''],
  ['confirmed', 0, 4, 'Starts today'],
  ['pending', 12, 14, 'Starts in 12 days'],
  ['pending', null, null, ''],
])('timing: %s from day %p to %p', (status, start, end, text) => {
  const day = (days: number | null) => (days === null ? null : inDays(days));
  expect(bookingTiming({ status, tripDetails: { startDate: day(start), endDate: day(end) } }, now)).toBe(text);
});

test('how long, and for how many', () => {
  const trip = { startDate: inDays(-5), endDate: inDays(-1), passengers: [{ ageCategory: 'child' }] };
  // Zero nights counts as not filled in, so 5 to 9 May gives 4. A stored 6 wins over the same
  // dates.
  expect(durationText({ tripDetails: { ...trip, numberOfNights: 0 } })).toBe('4N / 5D');
  expect(durationText({ tripDetails: { ...trip, numberOfNights: 6 } })).toBe('6N / 7D');
  expect(durationText({ tripDetails: { startDate: inDays(1) } })).toBe('');
  expect(partyText({ tripDetails: { ...trip, travellerCount: { adults: 2 } } })).toBe('2 adults, 1 child');
});

test('who it is for, and what it is called', () => {
  const metadata = { leadTraveller: { name: 'Asha Rao' }, customerId: 'c1' };
  // Replaces the bare id with a customer record; with only the id, the lead traveller is the name
  // left to show.
  const customer = (customerDetails: object) => ({ metadata: { ...metadata, customerId: { customerDetails } } });
  expect(bookingParty(customer({ companyName: 'Rao Travels', firstName: 'Ravi' }))).toBe('Rao Travels');
  expect(bookingParty(customer({ companyName: '', firstName: 'Ravi' }))).toBe('Ravi');
  expect(bookingParty({ metadata })).toBe('Asha Rao');

  const booking: Booking = { title: '', tripDetails: { destinations: ['Goa', 'Kerala'] }, bookingNumber: 'B-7' };
  expect(bookingTitle(booking)).toBe('Goa, Kerala');
  expect(bookingTitle({ ...booking, tripDetails: { destinations: [] } })).toBe('B-7');
});

test('what has been paid, and what was given back', () => {
  // With 1500 paid of 1000, the excess becomes the refund while `due` stops at 0 and `ratio` at 1.
  expect(paymentProgress({ payments: { totalAmount: '1000', totalPaid: 1500 } })).toEqual({
    total: 1000,
    paid: 1500,
    due: 0,
    refund: 500,
    ratio: 1,
  });
  // The stored balance of 550 wins over the 600 that total less paid would give.
  expect(paymentProgress({ payments: { totalAmount: 1000, totalPaid: 400, balanceDue: '550' } })?.due).toBe(550);
  expect(paymentProgress({ payments: { totalAmount: 0 } })).toBeNull();

  const cancellation = { refundStatus: 'processing', refundAmount: 2000, cancellationCharges: '500' };
  expect(refundSummary({ status: 'cancelled', cancellation, currency: { baseCurrency: 'USD' } })).toEqual({
    title: 'Refund processing',
    detail: '$2,000 refund · $500 charges',
  });
  expect(refundSummary({ status: 'cancelled', cancellation: {} })).toEqual({
    title: 'No refund',
    detail: 'Non-refundable',
  });
  expect(refundSummary({ status: 'confirmed', cancellation })).toBeNull();
});

test('a status that the app does not know yet keeps its own name', () => {
  expect(['pending', 'archived', ''].map(bookingStatusLabel)).toEqual(['Provisional', 'archived', 'Unknown']);
  expect(['pending', 'archived'].map(bookingStatusIcon)).toEqual(['schedule', 'help']);
});
