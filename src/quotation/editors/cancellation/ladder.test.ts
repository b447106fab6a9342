/*
 * Pins down the ladder's arithmetic and wording, and how typed figures are read, by tables of
 * inputs and expected results. Rules are written as pairs and run through the real band functions,
 * so a change in how bands are built shows up here as well.
 */
import { addBandBlocker, chargeMoney, describeBandDays, describeChargeNow, ladderSegments, nextBand } from './ladder';
import { readBandEntry } from './readBandEntry';

/**
 * Each pair is the days first, then the charge; null stands for a figure not filled in.
 */
const rules = (...pairs: [number | null, number | null][]) =>
  pairs.map(([daysBeforeDeparture, cancellationCharge]) => ({ daysBeforeDeparture, cancellationCharge }));

// The second row gives its rules out of order and gets them back farthest first. Its lowest rule
// starts at 7 days, so the days below that form an implied column at 75, the highest charge. In
// the last row each rule lacks a figure, and nothing is drawn.
test.each<[ReturnType<typeof rules>, number | null, string[]]>([
  [
    rules([30, 25], [15, 50], [7, 75], [0, 100]),
    20,
    ['30+ days 25', '15–29 days 50 today', '7–14 days 75', 'Under 7 days 100'],
  ],
  [rules([7, 40], [30, 75]), 3, ['30+ days 75', '7–29 days 40', 'Under 7 days 75 implied today']],
  [rules([2, 10], [1, 50], [0, 100]), -2, ['2+ days 10', '1 day 50', 'Under 1 day 100']],
  [rules([0, 100]), null, ['Any time 100']],
  [rules([null, 10], [5, null]), 3, []],
])('the ladder of %j, %s days before departure', (given, daysAway, drawn) => {
  const segments = ladderSegments({ rules: given }, daysAway);
  expect(
    segments.map((one) => `${one.label} ${one.charge}${one.implied ? ' implied' : ''}${one.today ? ' today' : ''}`),
  ).toEqual(drawn);
});

test('a non-refundable policy is one full bar, whatever rules it holds', () => {
  expect(ladderSegments({ policyType: 'non_refundable', rules: rules([30, 25]) }, 0)).toMatchObject([
    { id: 'all', charge: 100, today: true },
  ]);
});

// From 29 days the step is 15, giving 44, and 37.5 less 25 is 12.5, which rounds to 15. From 720
// the step of 30 would pass the limit, so it stops at 730, and the charge stops at 0.
test.each([
  [rules(), 0, 100],
  [rules([30, 25], [0, 100]), 60, 0],
  [rules([29, 37.5]), 44, 15],
  [rules([720, 10]), 730, 0],
])('after %j the next band is %i days at %i per cent', (given, daysBeforeDeparture, cancellationCharge) => {
  expect(nextBand(given)).toEqual({ daysBeforeDeparture, cancellationCharge });
});

test('charges and days in words', () => {
  expect([addBandBlocker(9), addBandBlocker(12)]).toEqual([null, expect.stringContaining('at most 10')]);
  expect(describeChargeNow(33.333)).toBe('cancelling now would cost the customer 33.33% of the package');
  expect([chargeMoney(100_000, 'INR')(12.5), chargeMoney(0, 'INR')(50)]).toEqual(['₹12,500', null]);
  expect(
    [null, '2026-11-05', '2026-10-22'].map((firstDay) =>
      describeBandDays({ index: 0, firstDay, lastDay: '2026-11-05' }),
    ),
  ).toEqual(['Until 5 Nov 2026', '5 Nov 2026', '22 Oct 2026 – 5 Nov 2026']);
});

// The other bands start at 30 and 0 days, so one from 10 runs to 29 and one from 730 has no upper
// end. "12.5.1" is read up to its second point, and a lone point is no number.
test.each([
  ['731', '50', { daysProblem: 'range', band: null }],
  ['', '50', { daysProblem: 'range', band: null }],
  ['30', '50', { daysProblem: 'taken', band: null }],
  ['10', '.', { chargeIsWrong: true, band: null }],
  ['10', '100.5', { chargeIsWrong: true, band: null }],
  ['10', '33.333', { band: { fromDays: 10, toDays: 29, charge: 33.33 } }],
  ['730', '12.5.1', { band: { fromDays: 730, toDays: null, charge: 12.5 } }],
])('"%s" days at "%s" per cent among other bands', (days, charge, entry) => {
  expect(readBandEntry(days, charge, rules([30, 25], [0, 100]))).toMatchObject(entry);
});
