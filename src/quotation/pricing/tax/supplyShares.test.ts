/*
 * Checks which country a flight's airports place it in, then the home shares that supplyShares
 * works out for an option of mixed lines.
 */
import { flightSupplyCountry } from './supplyCountry';
import { supplyShares } from './supplyShares';

test.each([
  ['DEL', 'BOM', 'IN'],
  ['DEL', 'BKK', 'INTL'],
  // An airport that the app does not know may lie anywhere.
  ['DEL', 'XXX', 'INTL'],
  ['', ' ', null],
])('a flight from %p to %p is supplied in %p', (from, to, country) => {
  expect(flightSupplyCountry({ segments: [{ origin: { code: from }, destination: { code: to } }] }, 'IN')).toBe(
    country,
  );
});

test('lines weigh by what they sell for, or cost, and count for the trip where they name no country', () => {
  // The second stay has no selling price and weighs its cost, in TH: 6000 / 10000 = 0.6. The first
  // transport line weighs 300 in TH, the second 100 at home because a quantity of 0 counts as one:
  // 100 / 400 = 0.25. "taxi" is no component, so that item lands in miscellaneous.
  const option = {
    accommodations: [
      { sellingPrice: 6000, supplyCountry: 'in' },
      { sellingPrice: 0, costPrice: '4000' },
    ],
    transportation: [
      { sellingPrice: 100, quantity: 3 },
      { sellingPrice: 100, quantity: 0, supplyCountry: 'India' },
    ],
    flights: [{ sellingPrice: 500, supplyCountry: 'uk' }],
    additionalItems: [{ category: 'taxi', unitPrice: 50, supplyCountry: 'IN' }],
  };
  expect(supplyShares(option, { homeCountry: 'IN', tripCountry: 'TH' })).toEqual({
    accommodation: 0.6,
    transportation: 0.25,
    flights: 0,
    services: 0,
    sightseeing: 0,
    meals: 0,
    permits: 0,
    miscellaneous: 1,
  });
  // Without a trip country the trip counts as one at home, so even an empty component is fully
  // domestic.
  expect(supplyShares({}, { homeCountry: 'IN', tripCountry: null })?.services).toBe(1);
});
