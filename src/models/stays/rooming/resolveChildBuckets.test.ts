/*
 * Checks how a line's children are divided into free, with a bed, without a bed and charged as
 * adults, and how many persons a per-person rate then counts. The family helper keeps the child
 * count equal to the number of ages given.
 */
import { chargeablePax, resolveChildBuckets } from './resolveChildBuckets';

const family = (...childAges: number[]) => ({ adults: 2, children: childAges.length, infants: 0, childAges });

// In the first row, age 1 is free and 12 is an adult, so only the child of 6 can use a bed and the
// second bed goes to no child.
test.each([
  ['one of each kind', family(1, 6, 12), { bandFrom: 2, bandTo: 11 }, 2, [1, 1, 0, 1]],
  ['both ends are within the band', family(2, 11), { bandFrom: 2, bandTo: 11 }, 0, [0, 0, 2, 0]],
  ['ages not given are within it', { children: 3, childAges: [4] }, { bandFrom: 5, bandTo: 11 }, 0, [1, 0, 2, 0]],
  ['no policy takes every age', family(0, 17), null, 1, [0, 1, 1, 0]],
  ['an empty upper end is open', family(1, 17), { bandFrom: 2, bandTo: '' }, 0, [1, 0, 1, 0]],
])('%s', (_, party, policy, beds, [free, childWithBed, childNoBed, adult]) => {
  expect(resolveChildBuckets(party, policy, beds)).toEqual({ free, childWithBed, childNoBed, adult });
});

test('a per-person rate charges adults and older children, and never nobody', () => {
  expect(chargeablePax(family(8, 12), { bandFrom: 2, bandTo: 11 })).toBe(3);
  expect(chargeablePax({ adults: 0, children: 1, childAges: [8] }, { bandTo: 11 })).toBe(1);
  expect(chargeablePax(undefined)).toBe(1);
});
