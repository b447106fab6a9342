/*
 * Checks singular and plural wording, digit grouping, and null counted as zero.
 */
import { countOf } from './countOf';

test('counts are grouped as the agency groups its amounts', () => {
  expect([countOf(1, 'night'), countOf('100000', 'room'), countOf(null, 'child', 'children')]).toEqual([
    '1 night',
    '1,00,000 rooms',
    '0 children',
  ]);
});
