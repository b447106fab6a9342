/*
 * Prices small rooms, puts them in a stay, changes one child's age to 14 through `withPartyAge`,
 * and reads the ages back room by room. The table covers which seat the change lands on; the last
 * test covers when the room's price follows.
 */
import type { HotelStay } from '../HotelStay';
import { calculateRoomLineTotals } from '../rates/calculateRoomLineTotals';
import type { RoomLine } from '../rooms/RoomLine';
import { withPartyAge } from './withChildAge';

/**
 * `children` can exceed the ages given: `room([], [1, 2], 2)` counts two children and knows
 * neither age.
 */
const room = (childAges: number[], nights = [1, 2], children = childAges.length): RoomLine =>
  calculateRoomLineTotals({
    nights,
    roomCount: 1,
    rateType: 'per_person_night',
    roomRatePerNight: '1000',
    childPolicy: { bandFrom: 5, bandTo: 11 },
    paxDistribution: { adults: 2, children, infants: 0, childAges },
  });
const stayOf = (...rooms: RoomLine[]) => ({ rooms }) as HotelStay;
const agesIn = ({ rooms }: HotelStay) => rooms.map((line) => line.paxDistribution?.childAges);

test.each([
  ['assumed so far', [room([5])], 0, [null], [[14]]],
  ['that the room never had', [room([], [1, 2], 2)], 1, [8, null], [[5, 14]]],
  ['in the room that holds that child, whatever its order', [room([9]), room([7])], 0, [7, 9], [[9], [14]]],
  ['beside one of the same age', [room([7, 7])], 1, [7, 7], [[7, 14]]],
  ['in every room that the child moves through', [room([5], [1]), room([5], [2])], 0, [5], [[14], [14]]],
  ['of a child whom the stay does not seat', [room([7])], 1, [7, 9], [[7]]],
])('an age %s', (_case, rooms, child, party, expected) => {
  expect(agesIn(withPartyAge(stayOf(...rooms), child, 14, party))).toEqual(expected);
});

test('a room is priced again only where the hotel charges the new age otherwise', () => {
  // No pricing of this room is relied on to give 4999, so the figure survives only if the stored
  // total was left alone.
  const stored = { ...room([7]), totalRoomSelling: '4999' };
  const sellAt = (age: number) => withPartyAge(stayOf(stored), 0, age, [7]).rooms[0]?.totalRoomSelling;
  // Ages 7 and 8 both fall in the band of 5 to 11, whereas 14 lies above it.
  expect([sellAt(8), Number(sellAt(14)) > 6000]).toEqual(['4999', true]);
});
