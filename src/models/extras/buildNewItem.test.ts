/*
 * Checks the way from form values to a new item, an update and a copy, and how stored items are
 * flattened into one list. `toEqual` treats an undefined field as missing, so cleared fields do
 * not appear in the expected objects.
 */
import { flattenAdditionalItems, getItemCategoryType } from './AdditionalItem';
import { blankValues, itemToValues, valuesChanged } from './AdditionalItemValues';
import { buildItemUpdate, buildNewItem, copyOfItem } from './buildNewItem';

const values = (category: string, more = {}) => ({
  ...blankValues(category),
  name: ' Guide ',
  description: ' ',
  quantity: '2',
  costPrice: '1,200.50',
  sellingPrice: '1500.00',
  ...more,
});

test('a form makes an item of its category', () => {
  expect(buildNewItem(values('services', { dayNumber: '3', serviceType: 'land_package' }), 7)).toEqual({
    itemId: 7,
    name: 'Guide',
    quantity: 2,
    costPrice: '1200.5',
    sellingPrice: '1500',
    serviceType: 'land_package',
    dayNumber: 3,
    unitType: 'per_person',
  });
  // The description is set to the empty text because the blank " " would win over the name and
  // then be trimmed to nothing.
  expect(buildNewItem(values('miscellaneous', { description: '' }), 8)).toEqual({
    itemId: 8,
    description: 'Guide',
    quantity: 2,
    costPrice: '1200.5',
    sellingPrice: '1500',
    unitType: 'per_booking',
  });
});

test('an update clears what was emptied and leaves the rest of the item alone', () => {
  const stored = {
    itemId: 7,
    name: 'Tour',
    description: 'Old',
    category: 'museum',
    dayNumber: 2,
    unitType: 'per_group',
  };
  // The update holds `description` and `dayNumber` as undefined, which overwrites "Old" and 2 in
  // the spread. It has no `category` or `unitType` at all, so those stay.
  expect({ ...stored, ...buildItemUpdate(values('sightseeing')) }).toEqual({
    itemId: 7,
    name: 'Guide',
    category: 'museum',
    unitType: 'per_group',
    quantity: 2,
    costPrice: '1200.5',
    sellingPrice: '1500',
  });
});

test('a copy has an identity of its own and the one price of an older item', () => {
  const item = { itemId: 1, name: 'Fort', quantity: 3, unitPrice: 250, dayNumber: 0 };
  expect(copyOfItem(item, 2)).toEqual({
    itemId: 2,
    name: 'Fort',
    category: 'other',
    isOptional: false,
    quantity: 3,
    costPrice: '250',
    sellingPrice: '250',
    unitType: 'per_booking',
  });
  // The day makes the difference: 0 reads as "0" on the original, while the copy has none and
  // reads as the empty text.
  expect(valuesChanged(itemToValues(item), itemToValues(copyOfItem(item)))).toBe(true);
  expect(valuesChanged(itemToValues(item), { ...itemToValues(item), duration: undefined })).toBe(false);
});

test('stored items are flattened with their category, whether they stand in lists or in one', () => {
  expect(flattenAdditionalItems({ meals: [{ name: 'Tea' }], permits: null })).toEqual([
    { name: 'Tea', _categoryType: 'meals' },
  ]);
  // Without a `_categoryType` the category follows from the fields: a meal type gives meals, and
  // an empty item is miscellaneous.
  expect(flattenAdditionalItems([{ name: 'Tea', mealType: 'snacks' }, {}]).map(getItemCategoryType)).toEqual([
    'meals',
    'miscellaneous',
  ]);
  expect(flattenAdditionalItems('none')).toEqual([]);
});
