/*
 * Pins down what counts as an amount: "12 kg" gives null, where `readLeadingNumber` would read 12,
 * and a `$numberDecimal` object is read by its content.
 */
import { toNumber } from './toNumber';

test.each([
  [12.5, 12.5],
  [' 12.50 ', 12.5],
  ['-1e3', -1000],
  [{ $numberDecimal: '1e3' }, 1000],
  ['   ', 0],
  ['', null],
  [null, null],
  ['1,000', null],
  ['12 kg', null],
  ['0x10', null],
  ['Infinity', null],
  [Number.NaN, null],
  [{}, null],
  [{ $numberDecimal: null }, null],
  [true, null],
])('toNumber of %j is %j', (value, number) => {
  expect(toNumber(value)).toBe(number);
});
