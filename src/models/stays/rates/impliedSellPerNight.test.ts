/*
 * Checks that a room line read back from storage keeps its selling price. Each line is priced,
 * stripped of its working fields and reopened, and then either edited or given other nights. The
 * nightly selling rate is among the stripped fields, so it has to be found again from what
 * remains.
 */
import type { RoomLine } from '../rooms/RoomLine';
import { withFieldChange } from '../rooms/withFieldChange';
import { calculateRoomLineTotals } from './calculateRoomLineTotals';
import { repriceRoomForNights, withReopenedSelling } from './impliedSellPerNight';

/** As storage gives it back: without the working fields. */
function stored(line: RoomLine): RoomLine {
  // Pricing comes before the stripping, so the totals are kept although the rate behind them is
  // dropped.
  const kept = Object.entries(calculateRoomLineTotals(line)).filter(([key]) => !key.startsWith('_'));
  return Object.fromEntries(kept);
}

const room: RoomLine = { nights: [1, 2, 3], roomCount: 1, roomRatePerNight: '2000', _sellingPerNight: '2500' };
const family = { adults: 2, children: 2, infants: 0, childAges: [4, 8] };
const childPolicy = { bandFrom: 2, bandTo: 11, noBedChargePerChild: '300', noBedSellingPerChild: '350' };

// The extra bed's selling price is given under two names because only the one without the
// underscore survives storage. In that case the room's share of the total is 2500 × 2 × 3 = 15000;
// beds, children and charges come on top.
test.each<[string, RoomLine, string]>([
  ['a plain room', room, '2500'],
  ['persons', { ...room, rateType: 'per_person_night', paxDistribution: family }, '2500'],
  [
    'beds, children and charges',
    {
      ...room,
      roomCount: 2,
      paxDistribution: family,
      childPolicy,
      extraBedRequired: true,
      extraBedCount: 1,
      extraBedChargePerBed: '500',
      _extraBedSellingPerBed: '600',
      extraBedSellingPerBed: '600',
      supplements: [{ basis: 'per_room_night', amount: 100 }],
    },
    '2500',
  ],
  ['a third of 10,000', { ...room, _sellingPerNight: String(10_000 / 3) }, String(10_000 / 3)],
  ['a room sold at cost', { ...room, _sellingPerNight: '' }, ''],
])('reopening %s keeps its rate and total', (_, line, rate) => {
  const before = stored(line);
  const reopened = withReopenedSelling(before);
  expect(reopened).toMatchObject({ _sellingPerNight: rate, totalRoomSelling: before.totalRoomSelling });
  const edited = withFieldChange(reopened, 'roomType', 'Deluxe');
  // A rate such as 10,000 / 3 has no exact value, so the repriced total is compared to six
  // decimals.
  expect(Number(edited.totalRoomSelling)).toBeCloseTo(Number(before.totalRoomSelling), 6);
});

test('the stored nightly rate wins over the total', () => {
  const line = withReopenedSelling({ ...stored(room), sellingRatePerNight: '2600' });
  // The total stays 7500, not 2600 × 3 = 7800: reopening alone does not price the line anew.
  expect(line).toMatchObject({ _sellingPerNight: '2600', totalRoomSelling: '7500' });
});

test('other nights are sold at the rate of the former ones', () => {
  // The 3 is the former number of nights: 7500 / 3 = 2500 a night, so two nights sell for 5000.
  const shortened = repriceRoomForNights({ ...stored(room), nights: [1, 2] }, 3);
  expect(shortened).toMatchObject({ totalRoomCost: '4000', totalRoomSelling: '5000' });
});
