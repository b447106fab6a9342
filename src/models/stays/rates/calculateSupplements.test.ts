/*
 * Checks what each property charge comes to, in which order charges are taken, and whom a charge
 * per person counts.
 */
import { calculateSupplements } from './calculateSupplements';

const perRoom = { code: 'levy', basis: 'per_room_night', amount: 100 };
const percent = { code: 'service', basis: 'percentage', amount: '5' };
const stay = { nights: 2, roomCount: 2, roomSubtotal: 4000 };

// 100 × 2 rooms × 2 nights is 400, and 5 percent of 4000 + 400 is 220. When the percentage comes
// first, or the other charge is included in the rate, it is taken of 4000 alone and gives 200.
test.each([
  [
    'a percentage counts the charges before it',
    [
      { ...percent, sortOrder: 2 },
      { ...perRoom, sortOrder: 1 },
    ],
    [400, 220],
    620,
    0,
  ],
  [
    'sort order 0 means 100',
    [
      { ...perRoom, sortOrder: 0 },
      { ...percent, sortOrder: 50 },
    ],
    [200, 400],
    600,
    0,
  ],
  ['an included charge is listed, not added', [{ ...perRoom, includedInRate: true }, percent], [400, 200], 200, 400],
  [
    'an unknown basis or amount costs nothing',
    [
      { ...perRoom, basis: 'per_pet' },
      { ...perRoom, amount: 'x' },
    ],
    [0, 0],
    0,
    0,
  ],
  ['no basis, no line', [{ code: 'note', amount: 100 }], [], 0, 0],
])('%s', (_, supplements, totals, total, includedTotal) => {
  const charges = calculateSupplements({ ...stay, supplements });
  expect(charges.lines.map((line) => line.total)).toEqual(totals);
  expect(charges).toMatchObject({ total, includedTotal });
});

test('a charge per person counts whom its scope names', () => {
  // Adults only: 2 and the child counted as adult, 3. All: 2 + 3 + 1 = 6. With no scope, infants
  // and the free child drop out: 2 + 3 − 1 = 4. Each pays 10 once, whatever the nights.
  const paxDistribution = { adults: 2, children: 3, infants: 1 };
  const childBuckets = { free: 1, childWithBed: 0, childNoBed: 1, adult: 1 };
  const supplements = ['adults_only', 'all', undefined].map((paxScope) => ({
    basis: 'per_person_stay',
    amount: 10,
    paxScope,
  }));
  const { lines } = calculateSupplements({ ...stay, supplements, paxDistribution, childBuckets });
  expect(lines.map((line) => line.total)).toEqual([30, 60, 40]);
});
