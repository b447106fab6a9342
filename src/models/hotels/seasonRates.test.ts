/*
 * Checks how a season's prices are laid over a room type's base prices, and how a season's rules
 * are worded.
 */
import { overrideIndex, pricedPlans, roomRates, seasonCoverage, seasonRules } from './seasonRates';

/**
 * Plans stand out of meal order, one price is a text, and AP costs 0, which must keep it off the
 * lists.
 */
const room = {
  _id: 'r1',
  mealPlans: [
    { plan: 'MAP', basePrice: 3000 },
    { plan: 'EP', basePrice: '2000' },
    { plan: 'CP', basePrice: 2400 },
    { plan: 'AP', basePrice: 0 },
  ],
};
/**
 * The ids come as texts and as objects. The second entry replaces CP with 2950 but leaves the
 * earlier EP of 2500, since prices merge plan by plan. Its MAP has no price and stays inherited;
 * the entry without a room is skipped.
 */
const index = overrideIndex([
  {
    seasonId: 's1',
    roomId: { _id: 'r1' },
    rates: [
      { plan: 'EP', price: 2500 },
      { plan: 'CP', price: 2900 },
    ],
  },
  { seasonId: { id: 's1' }, roomId: 'r1', rates: [{ plan: 'CP', price: { $numberDecimal: '2950' } }, { plan: 'MAP' }] },
  { seasonId: 's1', roomId: null, rates: [{ plan: 'MAP', price: 1 }] },
]);

test('a season’s own prices come before the base prices', () => {
  expect(pricedPlans(room).map(({ plan }) => plan)).toEqual(['EP', 'CP', 'MAP']);
  expect(roomRates(room, null, index)).toEqual([
    { plan: 'EP', price: 2000, inherited: false },
    { plan: 'CP', price: 2400, inherited: false },
    { plan: 'MAP', price: 3000, inherited: false },
  ]);
  expect(roomRates(room, 's1', index)).toEqual([
    { plan: 'EP', price: 2500, inherited: false },
    { plan: 'CP', price: 2950, inherited: false },
    { plan: 'MAP', price: 3000, inherited: true },
  ]);
  // The second room type has no override, so it counts in the total only.
  expect(seasonCoverage([room, { _id: 'r2' }], 's1', index)).toEqual({ priced: 1, total: 2 });
  expect(seasonCoverage([room], 's2', index)).toEqual({ priced: 0, total: 1 });
});

test('a season’s rules', () => {
  const stayRules = { minStayNights: 1, stopSell: true, bookByDate: '2026-11-20' };
  expect(seasonRules({ stayRules }, new Date(2026, 2, 10))).toEqual([
    'Minimum 1 night',
    'Closed to sale',
    'Book by 20 Nov',
  ]);
  expect(seasonRules({})).toEqual([]);
});
