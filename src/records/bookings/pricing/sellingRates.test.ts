/*
 * Checks how selling rates are worked out for a room stored with totals only, and which rate goes
 * into the payload when a stored one and an edited one compete.
 */
import type { BookingRoom } from '../BookingPackage';
import { seedSellingRates, sellingTwinsForPayload } from './sellingRates';

/**
 * Over 6 nights and 2 units the total gives 42000 / 12 = 3500. The markup is 42000 / 35000 = 1.2,
 * which turns the cost of 2000 into 2400.
 */
const room: BookingRoom = {
  roomRatePerNight: 2000,
  totalRoomCost: { $numberDecimal: '35000' },
  totalRoomSelling: '42000',
  extraBedChargePerBed: 500,
};
/**
 * With an extra bed the markup applies to the bed's charge too: 500 × 1.2 = 600. A child sharing a
 * bed leaves that charge at 500.
 */
const withBed = { extraBedRequired: true, extraBedCount: 1 };
const withChild = { paxDistribution: { children: 1 }, childPolicy: { noBedChargePerChild: 300 } };

test.each<[string, BookingRoom, { nights?: number; units?: number }, [string, string]]>([
  [
    'its own rate, whatever the totals',
    { ...room, sellingRatePerNight: 4000 },
    { nights: 6, units: 2 },
    ['4000', '500'],
  ],
  ['the total over rooms and nights', room, { nights: 6, units: 2 }, ['3500', '500']],
  [
    'the markup of the totals where a bed is in them',
    { ...room, ...withBed },
    { nights: 6, units: 2 },
    ['2400', '600'],
  ],
  ['the same where a child is', { ...room, ...withChild }, { nights: 6, units: 2 }, ['2400', '500']],
  ['the same without nights', room, { units: 2 }, ['2400', '500']],
  ['the cost where nothing tells a markup', { ...room, totalRoomCost: 0, ...withBed }, { nights: 6 }, ['2000', '500']],
  ['two decimals', { totalRoomSelling: 1 }, { nights: 3, units: 1 }, ['0.33', '0']],
  [
    'the cost for a rate that is no number',
    { ...room, sellingRatePerNight: '12 EUR', totalRoomSelling: null },
    {},
    ['2000', '500'],
  ],
])('a room sells at %s', (_, stored, counts, [sellingPerNight, extraBedSellingPerBed]) => {
  expect(seedSellingRates(stored, counts)).toEqual({ sellingPerNight, extraBedSellingPerBed });
});

test.each([
  [{ _sellingPerNight: '2500.50' }, '2500.5'],
  [{ sellingRatePerNight: { $numberDecimal: '1800' }, _sellingPerNight: '2500' }, '1800'],
  [{ sellingRatePerNight: '12 EUR' }, '12 EUR'],
  [{ _sellingPerNight: '' }, undefined],
  [{}, undefined],
])('%j stores the selling rate %s', (stored, sellingRatePerNight) => {
  // toEqual passes over undefined fields, so the extra bed's rate, undefined in these cases, need
  // not be listed.
  expect(sellingTwinsForPayload(stored)).toEqual({ sellingRatePerNight });
});
