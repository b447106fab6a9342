/*
 * Checks that stored amounts of many shapes are read as numbers, and that decimal objects nested
 * in records and lists become text.
 */
import { plainDecimals, readAmount } from './readAmount';

test.each([
  [null, 0],
  [1250.5, 1250.5],
  [{ $numberDecimal: '1250.50' }, 1250.5],
  ['1,250', 1250],
  ['-1,25,000.75', -125000.75],
  ['12 EUR', 12],
  // A decimal comma is no thousands comma.
  ['12,50', 12],
  ['12,5000', 12],
  ['', 0],
  [true, 0],
  ['Infinity', 0],
])('%j is %d', (stored, amount) => {
  expect(readAmount(stored)).toBe(amount);
});

test('decimal objects become text, however deep they lie', () => {
  // The null and the plain 5 must come through unchanged.
  const taxes = { gst: { amount: { $numberDecimal: '12.50' }, rate: 5 }, otherTaxes: [{ $numberDecimal: '1' }, null] };
  expect(plainDecimals(taxes)).toEqual({ gst: { amount: '12.50', rate: 5 }, otherTaxes: ['1', null] });
});
