import type { CatalogueRoomType } from '@/models/hotels/CatalogueHotel';

import { buildChargingRules, extraBedText, occupancyEntries, partyText, roomCapacity } from './roomRules';

const rules = (room?: CatalogueRoomType) =>
  buildChargingRules(room, (amount) => `₹${amount ?? 0}`).map(({ label, value, note }) =>
    [label, value, note].filter(Boolean).join(' | '),
  );

test.each([
  [undefined, 3, '2 adults · 1 child'],
  ['', 3, '2 adults · 1 child'],
  [4, 4, '2 adults · 1 child'],
  [2, 2, 'up to 2 adults, 1 child'],
  [0, 0, 'up to 2 adults, 1 child'],
])('two adults and a child with a total of %p sleep %d', (maxTotalOccupancy, sleeps, party) => {
  const capacity = roomCapacity({ capacity: { maxAdults: '2', maxChildren: 1, maxTotalOccupancy } });
  expect(capacity.sleeps).toBe(sleeps);
  expect(partyText(capacity)).toBe(party);
});

test('occupancy rates above zero come in the order of their size', () => {
  expect(occupancyEntries({ plan: 'CP', occupancyRates: { quad: 0, double: '50', single: 40 } })).toEqual([
    ['single', 40],
    ['double', '50'],
  ]);
});

test('a room of which nothing is known still tells of extra beds and children', () => {
  expect(rules()).toEqual(['Extra bed | ₹0 adult · ₹0 child | per night', 'Child, no bed | No charge']);
});

test('every rule of a room, in order', () => {
  expect(
    rules({
      capacity: { childAgeRange: { from: 5, to: 12 }, maxInfants: '1' },
      extraBedPrice: { adult: 900, child: 600, priceBasis: 'per_stay' },
      childPolicy: { noBedChargeType: 'amount', noBedAmount: 300 },
      singleSupplement: { type: 'percentage', value: 20 },
      pricingOverride: { enabled: true, commissionType: 'flat_markup', flatMarkup: 800 },
    }),
  ).toEqual([
    'Extra bed | ₹900 adult · ₹600 child | once for the stay',
    'Child, no bed | ₹300 | per night',
    'Counts as a child | 5–12 yrs',
    'Infants | Up to 1 infant',
    'Sole occupancy | +20% | on top of the standard rate',
    'Flat markup | ₹800 | overrides the hotel default',
  ]);
});

test('what a room refuses, and percentages that were left blank', () => {
  const room: CatalogueRoomType = {
    capacity: { childAgeRange: { from: 5 }, infantsAllowed: false, maxInfants: 2, maxExtraBeds: 2 },
    extraBedPrice: { available: false },
    childPolicy: { noBedChargeType: 'percentage' },
    singleSupplement: { type: 'amount', value: 'abc' },
    pricingOverride: { enabled: true, commissionType: 'percentage' },
  };
  expect(rules(room)).toEqual([
    'Extra bed | Not available',
    'Child, no bed | 0% of the room rate | per night',
    'Infants | Not accepted',
    'Commission | 0% | overrides the hotel default',
  ]);
  expect(extraBedText(room)).toBe('No extra beds');
});
