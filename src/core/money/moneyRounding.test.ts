/*
 * Pins down how halves round, for cents, for the total charged and for larger steps.
 */
import { round2, roundGrandTotal, roundingDelta, roundToUnit } from './moneyRounding';

// Near 10 doubles lie further apart than the epsilon, so adding it leaves 10.075 unchanged.
test.each([
  [1.005, 1.01],
  [2.675, 2.68],
  [10.075, 10.07],
  [Number.NaN, 0],
])('round2 of %p is %p', (value, rounded) => {
  expect(round2(value)).toBe(rounded);
});

// 12345.495 is first rounded to 12345.5 and only then to 12346.
test.each([
  [12345.5, 12346, 0.5],
  [12345.49, 12345, -0.49],
  [12345.495, 12346, 0.5],
])('%p is charged as %p', (exact, total, delta) => {
  expect(roundGrandTotal(exact)).toBe(total);
  expect(roundingDelta(total, exact)).toBe(delta);
});

test('roundToUnit', () => {
  expect([roundToUnit(1234, 'up', 100), roundToUnit(1234, 'down', 100), roundToUnit(1250, 'nearest', 100)]).toEqual([
    1300, 1200, 1300,
  ]);
  // A unit below 1 counts as 1.
  expect(roundToUnit(7.4, 'up', 0.5)).toBe(8);
});
