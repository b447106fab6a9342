/*
 * Runs the repricing of a stay with the real line calculator, over three kinds of stored stay: one
 * sum without nightly rates, rooms with rates of their own, and no price at all.
 */
import { calculateRoomLineTotals } from './calculateRoomLineTotals';
import { priceRescaledAccommodation } from './priceRescaledAccommodation';

const nights = [1, 2, 3, 4, 5];

test('a stay stored as one sum is spread over its rooms and nights', () => {
  // The second room has no count and is taken as one, so 2 rooms × 5 nights make 10 units: 10000 /
  // 10 = 1000 cost and 12000 / 10 = 1200 selling.
  const stored = { costPrice: '10000', sellingPrice: '12000', rooms: [{ roomCount: 1 }, {}] };
  const priced = priceRescaledAccommodation(stored, { ...stored, nights }, calculateRoomLineTotals);
  expect(priced.rooms).toMatchObject([
    { roomRatePerNight: '1000', _sellingPerNight: '1200', nights },
    { roomRatePerNight: '1000', sellingRatePerNight: '1200' },
  ]);
  expect(priced).toMatchObject({ costPrice: '10000', sellingPrice: '12000' });
});

test('rooms without a selling price take the stay’s margin', () => {
  const rooms = [
    { roomRatePerNight: '2500', extraBedRequired: true, extraBedCount: 1, extraBedChargePerBed: '500' },
    { roomRatePerNight: '2500', sellingRatePerNight: '2600', nights: [1] },
    { roomRatePerNight: '0' },
  ];
  // The margin is 12000 / 10000 = 1.2, which turns 2500 into 3000 and the 500 bed into 600.
  const stored = { costPrice: '10000', sellingPrice: '12000', rooms };
  const priced = priceRescaledAccommodation(stored, { ...stored, nights: [1, 2] }, calculateRoomLineTotals);
  // The first room sells at (3000 + 600) × 2 nights; the second keeps its own 2600 and its single
  // night.
  expect(priced.rooms).toMatchObject([
    { _sellingPerNight: '3000', _extraBedSellingPerBed: '600', totalRoomSelling: '7200' },
    { _sellingPerNight: '2600', totalRoomSelling: '2600' },
    { roomRatePerNight: '0' },
  ]);
  // Cost is (2500 + 500) × 2 + 2500 = 8500; the room at rate 0 is not priced and adds nothing.
  expect(priced).toMatchObject({ costPrice: '8500', sellingPrice: '9800' });
});

test('a stay without any price keeps its totals', () => {
  const stored = { costPrice: '0', sellingPrice: '700', rooms: [{ roomRatePerNight: '0' }] };
  expect(priceRescaledAccommodation(stored, { ...stored, nights }, calculateRoomLineTotals)).toMatchObject({
    costPrice: '0',
    sellingPrice: '700',
  });
});
