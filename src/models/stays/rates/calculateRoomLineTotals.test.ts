/*
 * Checks the totals of a room line with worked figures: the room, then extra beds and sharing
 * children, then the property's charges. The cases change a few fields of one shared line, and
 * totals are compared as text because the line holds them so.
 */
import type { RoomLine } from '../rooms/RoomLine';
import { calculateRoomLineTotals } from './calculateRoomLineTotals';

/**
 * With the band 2 to 11 below, the child of 8 counts as a child and the one of 14 as an adult.
 */
const family = { adults: 2, children: 2, infants: 0, childAges: [8, 14] };
const room: RoomLine = {
  nights: [1, 2, 3],
  roomCount: 2,
  roomRatePerNight: '1000',
  paxDistribution: family,
  childPolicy: { bandFrom: 2, bandTo: 11 },
};

// The shared line costs 1000 × 2 rooms × 3 nights = 6000. Per person, three pay in each room: 1000
// × 3 × 2 × 3 = 18000.
test.each<[string, Partial<RoomLine>, Partial<RoomLine>]>([
  ['without a selling rate it sells at cost', {}, { totalRoomCost: '6000', totalRoomSelling: '6000' }],
  ['a selling rate of 0 is a price', { _sellingPerNight: '0' }, { totalRoomCost: '6000', totalRoomSelling: '0' }],
  [
    'a rate per person charges the older child, in each room',
    { _rateType: 'per_person_night' },
    { totalRoomCost: '18000' },
  ],
  ['no nights cost nothing', { nights: [] }, { totalRoomCost: '0' }],
  ['no rooms are one room', { roomCount: 0 }, { totalRoomCost: '3000' }],
])('%s', (_, fields, totals) => {
  expect(calculateRoomLineTotals({ ...room, ...fields })).toMatchObject(totals);
});

describe('extra beds and sharing children, once for the line', () => {
  const withBeds: RoomLine = {
    ...room,
    extraBedRequired: true,
    extraBedCount: 2,
    extraBedChargePerBed: '400',
    extraBedChildChargePerBed: '250',
    extraBedChildSellingPerBed: '300',
  };

  // One bed at 400 and one at 250 make 650 a night, 1950 for three. The dearer bed has no selling
  // price and sells at 400, so selling is 700 × 3 = 2100. The two rooms multiply nothing.
  test.each<[string, Partial<RoomLine>, string, string]>([
    ['the child within the band takes one bed at its own rate', {}, '1950', '2100'],
    ['every bed costs the same without a child rate', { extraBedChildChargePerBed: '' }, '2400', '2400'],
    ['a charge for the stay counts once', { extraBedPriceBasis: 'per_stay' }, '650', '700'],
  ])('%s', (_, fields, cost, sell) => {
    const line = calculateRoomLineTotals({ ...withBeds, ...fields });
    expect([line._extraBedTotalCost, line._extraBedTotalSelling]).toEqual([cost, sell]);
  });

  test('a bed that is switched off leaves its child sharing', () => {
    // The bed count stays 2 but is ignored, so the child of 8 pays for sharing: 100 × 3 = 300 at
    // cost, and 6000 + 120 × 3 = 6360 sold.
    const childPolicy = { ...room.childPolicy, noBedChargePerChild: '100', noBedSellingPerChild: '120' };
    const line = calculateRoomLineTotals({ ...withBeds, childPolicy, extraBedRequired: false });
    expect(line).toMatchObject({
      _extraBedTotalCost: '0',
      _childNoBedCount: 1,
      _childNoBedTotalCost: '300',
      totalRoomSelling: '6360',
    });
  });
});

test('property charges pass through at cost, and pricing again changes nothing', () => {
  const supplements = [{ code: 'levy', basis: 'percentage', amount: 10 }];
  const once = calculateRoomLineTotals({ ...room, _sellingPerNight: '1500', supplements });
  expect(once).toMatchObject({ supplementsTotal: '600', totalRoomCost: '6600', totalRoomSelling: '9600' });
  // The second run reads the priced charges as its input. Their percentage is taken of the room
  // subtotal, without the charges, so 600 does not grow.
  expect(calculateRoomLineTotals(once)).toEqual(once);
});
