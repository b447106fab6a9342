/*
 * Checks how stored extras are grouped, named, described and summed, calling the text helpers
 * directly with plain objects and rendering nothing.
 */
import type { ViewedAddOns } from '../lines/ViewedPackage';
import {
  addOnEarnings,
  describeCategory,
  describeItem,
  groupItems,
  itemDescription,
  itemName,
} from './additionalTexts';

// In the flat list "monument" is no known group and `{}` has no category, so both count as
// miscellaneous, while null is dropped. In the keyed form the sightseeing entry stays where it is
// stored, although its own category says "meals", and the empty services list yields no group.
test.each<[ViewedAddOns, string[]]>([
  [
    [{ category: 'monument' }, null, { category: 'meals' }, {}],
    ['meals 1', 'miscellaneous 2'],
  ],
  [{ permits: [{}], sightseeing: [{ category: 'meals' }], services: [] }, ['sightseeing 1', 'permits 1']],
  [undefined, []],
])('%j falls into %j', (items, groups) => {
  expect(groupItems(items).map(({ key, items }) => `${key} ${items.length}`)).toEqual(groups);
});

test('a description is never shown twice', () => {
  const item = { name: 'Boat ride', description: 'At sunset' };
  expect([itemName(item, 'sightseeing'), itemDescription(item, 'sightseeing')]).toEqual(['Boat ride', 'At sunset']);
  expect([itemName(item, 'miscellaneous'), itemDescription(item, 'miscellaneous')]).toEqual(['At sunset', '']);
  expect(itemDescription({ description: 'At sunset ' }, 'meals')).toBe('');
});

test('items are described and summed by their quantity, which is at least one', () => {
  // The quantity is text and the day a number, while the guide below has them the other way round:
  // both forms have to be read.
  const ride = {
    category: 'boat_ride',
    quantity: '2',
    unitType: 'per_person',
    provider: 'Lake Tours',
    dayNumber: 4,
    costPrice: 400,
    sellingPrice: 300,
  };
  // A quantity of 0 counts as 1 and the type "other" is left unsaid, so nothing remains to
  // describe.
  const guide = {
    serviceType: 'other',
    quantity: 0,
    dayNumber: '1',
    isOptional: true,
    costPrice: 200,
    sellingPrice: 300,
  };
  expect([describeItem(ride, 'sightseeing'), describeItem(guide, 'services')]).toEqual([
    'boat ride · 2 × per person · Lake Tours',
    '',
  ]);
  // Day 0 is ignored, or the span would start at 0 instead of 1.
  expect(describeCategory([ride, guide, { dayNumber: 0 }])).toBe('3 items · Days 1–4 · 1 optional');
  // Cost is 400 × 2 + 200 × 1 = 1000, selling 300 × 2 + 300 × 1 = 900.
  expect(addOnEarnings([ride, guide])).toMatchObject({ cost: 1000, selling: 900, profit: -100 });
});
