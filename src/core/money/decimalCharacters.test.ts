/*
 * Checks which points survive when pasted text is cut down to a figure: the one in "Rs." goes, the
 * one in "USD .50" stays because a space precedes it.
 */
import { decimalCharacters, percentCharacters } from './decimalCharacters';

test.each([
  ['Rs. 1,500.50/-', '1500.50'],
  ['Rs.1500', '1500'],
  ['USD .50', '.50'],
  ['12a.5', '12.5'],
])('a field keeps of "%s" the figure %s', (pasted, figure) => {
  expect(decimalCharacters(pasted)).toBe(figure);
});

test('the comma of a percentage is its decimal point', () => {
  expect(['12,5 %', '12.5', '7,'].map(percentCharacters)).toEqual(['12.5', '12.5', '7.']);
});
