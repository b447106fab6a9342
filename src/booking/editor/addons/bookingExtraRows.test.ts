import type { BookingForm } from '@/records/bookings/form/BookingForm';

import {
  addExtra,
  blankValues,
  editExtra,
  extraProblem,
  itemsOf,
  moneyOf,
  rowsFromForm,
  withCategory,
} from './bookingExtraRows';
import { type BookingAddOnItem, valuesOf } from './bookingItemBuilder';

const GUIDE: BookingAddOnItem = {
  itemId: 7,
  category: 'services',
  name: 'Guide',
  description: 'Speaks French',
  serviceType: 'guide',
  dayNumber: 2,
  unitType: 'per_booking',
  provider: 'Fort Walks',
  quantity: 1,
  costPrice: '2500',
  sellingPrice: '3000',
  _kind: 'walk',
};
const rowsOf = (...additionalItems: BookingAddOnItem[]) =>
  rowsFromForm({ selectedPackage: { additionalItems } } as unknown as BookingForm);

test('items that share an id or have none are told apart by their place', () => {
  const rows = rowsOf(GUIDE, { ...GUIDE, name: 'Escort' }, { ...GUIDE, itemId: 0 });
  expect(rows.map(({ key }) => key)).toEqual(['7', 'row-1', 'row-2']);
  const edited = editExtra(rows, 'row-1', { ...valuesOf(GUIDE), name: 'Porter' });
  expect(itemsOf(edited).map(({ name }) => name)).toEqual(['Guide', 'Porter', 'Guide']);
});

test('an edit removes what was emptied, and keeps the unit type and an engaged supplier', () => {
  const values = { ...valuesOf(GUIDE), serviceType: 'land_package', description: '', dayNumber: null, provider: '' };
  const edit = (item: BookingAddOnItem) =>
    itemsOf(editExtra(rowsOf(item), '7', { ...values, costPrice: '1200.50' }))[0];
  const { description: _note, dayNumber: _day, provider: _provider, ...kept } = GUIDE;
  expect(edit(GUIDE)).toStrictEqual({ ...kept, serviceType: 'land_package', costPrice: '1200.5' });
  expect(edit({ ...GUIDE, supplierStatus: 'pending' })?.provider).toBe('Fort Walks');
});

test.each([
  ['3000', '0', { mode: 'calculated', value: '0' }],
  ['3000', '3100', { mode: 'manual', value: 500 }],
  ['0', '0', { mode: 'manual', value: 500 }],
])('the markup of the web goes only with the price: from %s to %s', (from, to, markup) => {
  const item = { ...GUIDE, sellingPrice: from, markup: { mode: 'manual', value: 500 } };
  expect(itemsOf(editExtra(rowsOf(item), '7', { ...valuesOf(item), sellingPrice: to }))).toMatchObject([{ markup }]);
});

test('a new item takes its title along into another category, and only the fields of its own', () => {
  const meal = { ...blankValues('meals', 4), name: 'Tips', description: 'A note', mealType: 'lunch', dayNumber: 2 };
  const values = { ...withCategory(meal, 'miscellaneous', 4), costPrice: '0', sellingPrice: '12.' };
  expect(withCategory(values, 'permits', 4)).toMatchObject({ name: 'Tips', description: '', quantity: 4 });
  const [row] = addExtra([], values, 1000);
  expect(row?.key).toMatch(/^item_1000_\w+$/);
  expect(row?.item).toStrictEqual({
    itemId: row?.key,
    category: 'miscellaneous',
    description: 'Tips',
    unitType: 'per_booking',
    supplierStatus: 'draft',
    quantity: 1,
    costPrice: '0',
    sellingPrice: '12',
  });
});

test('a title clashes with another line’s, not with its own', () => {
  const values = { ...valuesOf(GUIDE), name: ' guide ' };
  expect(extraProblem(values, rowsOf(GUIDE), '7')).toBeNull();
  expect(extraProblem(values, rowsOf(GUIDE), null)).toBe('This booking already has an item with that name');
});

test('without a selling price an item loses its whole cost', () => {
  const money = moneyOf({ quantity: 0, costPrice: '80', sellingPrice: '' });
  expect(money).toMatchObject({ quantity: 1, sell: 0, margin: -80, marginPct: null, losing: true });
});
