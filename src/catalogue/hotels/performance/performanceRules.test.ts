/*
 * Pins the rounding, band edges and wording of the performance rules with tables of inputs and
 * expected texts.
 */
import { formatPercent, marginTone, marginVerdict, meterWidth, paymentsState, stayLabel } from './performanceRules';

// Covers both precisions and the sign: 12.96 rounds to 13 and drops its decimal, 150.4 loses its
// fraction, and -0.04 must not read "-0%".
test.each([
  [12.34, '12.3%'],
  [12.96, '13%'],
  [150.4, '150%'],
  [-4.2, '-4.2%'],
  [-0.04, '0%'],
  ['12.5', '12.5%'],
  [null, '—'],
  ['abc', '—'],
])('%p per cent reads %s', (value, text) => expect(formatPercent(value)).toBe(text));

// The values 0, 8, 15 and 25 sit exactly on a limit and belong to the band above it.
test.each([
  [null, 'muted', ''],
  [-0.1, 'negative', 'Selling below cost'],
  [0, 'caution', 'Thin margin'],
  [8, 'default', 'Below the usual 15% target'],
  [15, 'default', 'Healthy margin'],
  [25, 'default', 'Strong margin'],
])('a margin of %p is %s', (margin, tone, verdict) => {
  expect([marginTone(margin), marginVerdict(margin)]).toEqual([tone, verdict]);
});

// Order matters: with nothing due, an overdue sum is ignored, while a fully paid record with 1
// overdue still reads as past due.
test.each([
  [{ due: 0, overdue: 50 }, 'No cost recorded on these stays'],
  [{ due: 100, paid: 100, outstanding: 0, overdue: 1 }, 'Some payments are past due'],
  [{ due: 100, paid: 100, outstanding: 0.01 }, 'Paid in full'],
  [{ due: 100, paid: 0, outstanding: 0 }, 'No payment recorded yet'],
  [{ due: 100, paid: 40, outstanding: 60 }, 'Part paid'],
  [{ due: 100, paid: 40 }, 'Part paid'],
  [{ due: 100 }, 'Part paid'],
])('the payments %j read "%s"', (payments, text) => expect(paymentsState(payments)).toBe(text));

test('the meter stays between empty and full, and a stay names only what it has', () => {
  expect([meterWidth(50, 200), meterWidth(300, 200), meterWidth(50, 0), meterWidth(-5, 9)]).toEqual([25, 100, 0, 0]);
  expect([stayLabel({ nights: 1, rooms: 2 }), stayLabel({ rooms: 1 })]).toEqual(['1 night · 2 rooms', '1 room']);
});
