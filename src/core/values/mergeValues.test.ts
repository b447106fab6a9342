import { asStored, fieldByField, itemByItem, lineWith, type Merge, whole } from './mergeValues';

const travellers = itemByItem(fieldByField());
const stays = itemByItem(lineWith({ status: asStored }));
const tags = itemByItem(whole);
const money = fieldByField({}, [['amount', 'currency']]);

const asha = { name: 'Asha', passport: '', meal: 'veg' };
const ravi = { name: 'Ravi', passport: '', meal: '' };
const stay = { _id: 's1', cost: 100, sell: 120, note: '', status: 'draft' };

test.each<[string, Merge, { initial: unknown; mine: unknown; theirs: unknown }, unknown]>([
  [
    'a row without an id is still the one that it began as',
    travellers,
    {
      initial: [asha, ravi],
      mine: [asha, { ...ravi, passport: 'Z1' }],
      theirs: [{ name: 'Mira' }, asha, { ...ravi, meal: 'vegan' }],
    },
    [{ name: 'Mira' }, asha, { ...ravi, passport: 'Z1', meal: 'vegan' }],
  ],
  [
    'of rows that say the same, the one in its place, though another has been filled in',
    travellers,
    {
      initial: [1, 2, 3].map((key) => ({ key, name: '' })),
      mine: [1, 2, 3].map((key) => ({ key, name: key === 2 ? 'Asha' : '' })),
      theirs: [{ name: 'Ravi' }, { name: '' }, { name: '' }],
    },
    [{ name: 'Ravi' }, { name: 'Asha' }, { name: '' }],
  ],
  [
    'a row with an id is no other, however like it is',
    travellers,
    {
      initial: [{ ...asha, _id: '1' }],
      mine: [{ ...asha, _id: '1', passport: 'Z1' }],
      theirs: [{ ...asha, _id: '2' }],
    },
    [
      { ...asha, _id: '1', passport: 'Z1' },
      { ...asha, _id: '2' },
    ],
  ],
  [
    'a row that both changed keeps what the record alone decides',
    stays,
    {
      initial: [stay],
      mine: [{ ...stay, cost: 200, sell: 240 }],
      theirs: [{ ...stay, cost: 150, sell: 180, status: 'confirmed' }],
    },
    [{ ...stay, cost: 200, sell: 240, status: 'confirmed' }],
  ],
  [
    'texts that each side added or removed',
    tags,
    { initial: ['a', 'b'], mine: ['a', 'mine'], theirs: ['a', 'b', 'theirs'] },
    ['a', 'theirs', 'mine'],
  ],
  [
    'an order that they have changed, while rows were only added and removed here',
    tags,
    { initial: ['a', 'b', 'c', 'd'], mine: ['a', 'mine', 'b', 'd'], theirs: ['c', 'b', 'a', 'theirs', 'd'] },
    ['b', 'a', 'theirs', 'mine', 'd'],
  ],
  [
    'an order that both have changed',
    tags,
    { initial: ['a', 'b', 'c'], mine: ['c', 'a', 'b'], theirs: ['b', 'a', 'c', 'theirs'] },
    ['c', 'theirs', 'a', 'b'],
  ],
  [
    'a text that stands there twice',
    tags,
    { initial: ['a', 'b'], mine: ['a', 'b', 'a'], theirs: ['a', 'b', 'theirs'] },
    ['a', 'b', 'theirs', 'a'],
  ],
  [
    'a new row that an earlier save has stored after all',
    travellers,
    { initial: [], mine: [{ name: 'Asha ', meal: '' }], theirs: [{ _id: '1', ...asha }] },
    [{ _id: '1', ...asha }],
  ],
  [
    'fields that make sense only together',
    money,
    {
      initial: { amount: 100, currency: 'INR', note: '' },
      mine: { amount: 300, currency: 'INR', note: '' },
      theirs: { amount: 9, currency: 'USD', note: 'x' },
    },
    { amount: 300, currency: 'INR', note: 'x' },
  ],
  [
    'an amount of nothing where none was',
    money,
    { initial: { amount: '' }, mine: { amount: 0 }, theirs: { amount: '' } },
    { amount: 0 },
  ],
])('%s', (_, merge, { initial, mine, theirs }, merged) => {
  expect(merge(initial, mine, theirs)).toEqual(merged);
});
