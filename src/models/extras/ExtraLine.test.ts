/*
 * Checks how an add-on moves from its stored form or the library into an edited line and back, and
 * what is worked out from lines: problems, money, totals, counts and labels. Many cases start from
 * one stored dinner, which `line` turns into an edited line. Changes are spread over copies, so
 * the shared dinner stays the same for each test.
 */
import type { AdditionalItem } from './AdditionalItem';
import { itemToAddOnPayload } from './AddOnLibraryItem';
import { type ExtraLine, extraFromAddOn, extraFromStored, toWebItem } from './ExtraLine';
import { extraIdentifiers, extraMoney, extraProblem, extrasCounts, extrasTotals, extraTypeLabel } from './extraLines';

const dinner: AdditionalItem = {
  itemId: 4,
  addOnId: 'a1',
  name: 'Beach dinner',
  description: 'Under lanterns',
  mealType: 'dinner',
  dayNumber: 2,
  unitType: 'per_person',
  quantity: 2,
  costPrice: '1500',
  sellingPrice: '1800.50',
};
const line = (item: AdditionalItem, category = 'meals', key = 'k1') => extraFromStored(item, category, key);

test('a stored item keeps what the phone does not know, and a miscellaneous one has a name only', () => {
  // A line has no field for `itemId`, `markup` or `supplyCountry`, so the three are gathered in
  // `stored`.
  expect(line({ ...dinner, markup: { mode: 'manual' }, supplyCountry: 'TH' } as AdditionalItem)).toEqual({
    key: 'k1',
    category: 'meals',
    addOnId: 'a1',
    name: 'Beach dinner',
    note: 'Under lanterns',
    mealType: 'dinner',
    serviceType: '',
    permitType: '',
    duration: '',
    dayNumber: 2,
    perPerson: true,
    quantity: 2,
    cost: '1500',
    sell: '1800.50',
    stored: { itemId: 4, markup: { mode: 'manual' }, supplyCountry: 'TH' },
  } satisfies ExtraLine);
  // Day -1 is not above zero and becomes null, and a quantity that is no number ends at the
  // minimum of 1.
  const tips = line({ description: 'Porter tips', dayNumber: -1, quantity: 'two' }, 'miscellaneous');
  expect(tips).toMatchObject({ name: 'Porter tips', note: '', dayNumber: null, quantity: 1, perPerson: false });
  // Every field given was one that a line knows, so the key is left out instead of holding an
  // empty object.
  expect(tips).not.toHaveProperty('stored');
  // On the way back the text moves from the name to the description again.
  expect(toWebItem(tips)).toMatchObject({ name: '', description: 'Porter tips', unitType: 'per_booking' });
});

// Each price falls back to `unitPrice` by itself: a cost of 400 beside a unit price of 500 still
// sells at 500. The text "0" is truthy and stands, while the number 0 survives only because there
// is no unit price to replace it.
test.each([
  [{ unitPrice: '500' }, '500', '500'],
  [{ unitPrice: '500', costPrice: '0', sellingPrice: '0' }, '0', '0'],
  [{ costPrice: 0, sellingPrice: 0 }, '0', '0'],
  [{ unitPrice: '500', costPrice: '400' }, '400', '500'],
  [{ costPrice: '400' }, '400', ''],
])('the item %j costs %p and sells at %p', (item, cost, sell) => {
  expect(line(item)).toMatchObject({ cost, sell });
  expect(line(item)).not.toHaveProperty('stored');
});

test('a library add-on without a type or unit gets those of its category', () => {
  // The party is 4, which becomes the quantity only where the line is charged per person.
  const made = (category: string, more = {}) =>
    extraFromAddOn({ _id: 'a9', category, name: ' Taj ', description: 'At dawn', ...more }, 'k', 4);
  expect(made('sightseeing')).toMatchObject({
    addOnId: 'a9',
    name: 'Taj',
    sightseeingType: 'monument',
    perPerson: true,
    cost: '0',
    sell: '',
    quantity: 4,
  });
  expect(made('meals')).toMatchObject({ mealType: 'dinner', perPerson: true });
  expect(made('permits')).toMatchObject({ permitType: 'other', perPerson: true });
  // A selling price of 0 is a given price and stays "0", where a missing one leaves the text
  // empty.
  expect(made('services', { serviceType: 'land_package', sellingPrice: 0 })).toMatchObject({
    perPerson: false,
    quantity: 1,
    sell: '0',
  });
  expect(made('miscellaneous')).toMatchObject({ name: 'At dawn', note: '', perPerson: false });

  // Back in the library, a sightseeing add-on without a type is saved as "other", and an empty
  // selling price stays empty instead of becoming 0.
  const saved = itemToAddOnPayload(toWebItem({ ...made('sightseeing'), sightseeingType: undefined, sell: '' }));
  expect(saved).toMatchObject({ name: 'Taj', sightseeingCategory: 'other', sellingPrice: '' });
});

// The cases follow the order of the checks. Two of them have two faults and show which one is told
// first: the missing category before the name, and the name before the meal.
test.each<[string, Partial<ExtraLine>]>([
  ['Choose a category first', { category: '', name: '' }],
  ['Describe the item', { category: 'miscellaneous', name: ' ' }],
  ['Give the item a name', { name: ' ', mealType: '' }],
  ['Choose which meal', { mealType: '' }],
  ['Choose the service type', { category: 'services' }],
  ['Choose the permit type', { category: 'permits' }],
  ['Quantity must be at least 1', { quantity: 0 }],
  ['Enter the unit cost', { cost: '-5' }],
  ['Enter the unit selling price', { sell: '' }],
  ['This package already has an item with that name', { name: ' TAJ mahal ' }],
])('%s', (problem, change) => {
  // It has another key, so its name is taken for the line under test; case and outer spaces make
  // no difference.
  const other = line({ ...dinner, name: 'Taj Mahal' }, 'sightseeing', 'k2');
  const good = line({ ...dinner, costPrice: '0' });
  // A cost of 0 is accepted, and a line in the list does not clash with itself.
  expect(extraProblem(good, [good, other])).toBeNull();
  const bad = { ...good, ...change };
  expect(extraProblem(bad, [bad, other])).toBe(problem);
});

test('a line without a selling price sells at cost, and thousands commas are no end of a number', () => {
  // Parsing "1,500" with its comma would stop at 1, so the comma has to go first.
  const atCost = { ...line(dinner), cost: '1,500', sell: '' };
  expect(extraMoney(atCost)).toEqual({
    quantity: 2,
    unitCost: 1500,
    unitSell: 1500,
    cost: 3000,
    sell: 3000,
    margin: 0,
    marginPct: 0,
    tone: 'positive',
  });
  // The dinner adds 2 × 1500 = 3000 to the cost and 2 × 1800.50 = 3601 to the sales, on top of
  // 3000 each from the other line.
  expect(extrasTotals([atCost, line(dinner)])).toEqual({ cost: 6000, sell: 6601 });
});

test('lines are counted, named and told apart by category', () => {
  // Even without a category the line is counted, here under sightseeing, but it has no type label.
  const untyped = { ...line({ name: 'Boat ride' }, ''), category: '' };
  const guide = line({ name: 'Guide', serviceType: 'meet_assist' }, 'services');
  const lines = [line(dinner), untyped, guide];
  expect(extrasCounts(lines)).toEqual({ all: 3, sightseeing: 1, meals: 1, services: 1, permits: 0, miscellaneous: 0 });
  // The label is worded from the stored type, so it reads "Meet assist" and not "Meet & Assist" as
  // in the menu.
  expect(lines.map(extraTypeLabel)).toEqual(['Dinner', '', 'Meet assist']);
  expect(extraIdentifiers(lines)).toEqual(new Set(['beach dinner', 'boat ride', 'guide']));
});
