/*
 * Checks how percentage texts round, and which bases are named when the price or the cost is zero.
 */
import { marginBases, pctText } from './margins';

// Math.round takes halves upwards, so -122.5 becomes -122, and a negative zero prints as plain 0.
test('percentages have a decimal only where they need one', () => {
  expect([12.25, -12.25, 12.96, -0.04].map(pctText)).toEqual(['12.3%', '-12.2%', '13%', '0%']);
});

test.each([
  [4600, 4000, '13% of the price · 15% markup'],
  [0, 4000, '-100% markup'],
  [4600, 0, '100% of the price'],
  [0, 0, ''],
])('a price of %i over a cost of %i', (price, cost, text) => {
  expect(marginBases(price, cost)).toBe(text);
});
