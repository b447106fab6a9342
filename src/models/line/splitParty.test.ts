/*
 * Checks how a party is shared out over rooms, and the limits of the age and occupancy groups.
 */
import { ageCategoryFor, occupancyFor } from './PartyCounts';
import { splitParty } from './splitParty';

test('adults spread evenly, then each child and infant goes to the emptiest room', () => {
  // The child of 5 joins the single adult. Both rooms then hold two, and the tie goes to the first
  // room, so the child of 8 lands there and the infant in the second.
  expect(splitParty({ adults: 3, children: 2, infants: 1 }, [5, 8], 2)).toEqual([
    { adults: 2, children: 1, infants: 0, childAges: [8] },
    { adults: 1, children: 1, infants: 1, childAges: [5] },
  ]);
  // An age that is null and one absent from the list both become 0.
  expect(splitParty({ adults: 1, children: 2, infants: 0 }, [null], 3)).toEqual([
    { adults: 1, children: 0, infants: 0, childAges: [] },
    { adults: 0, children: 1, infants: 0, childAges: [0] },
    { adults: 0, children: 1, infants: 0, childAges: [0] },
  ]);
  expect(splitParty({ adults: 2, children: 0, infants: 0 }, [], 0)).toHaveLength(1);
});

test('ages and occupancies at their limits', () => {
  expect([0, 1.9, 2, 11.9, 12, -1, '5', null, Number.NaN].map(ageCategoryFor)).toEqual([
    'infant',
    'infant',
    'child',
    'child',
    'adult',
    null,
    null,
    null,
    null,
  ]);
  expect([0, 1, 2, 3, 4, 6].map(occupancyFor)).toEqual(['single', 'single', 'double', 'triple', 'quad', 'quad']);
});
