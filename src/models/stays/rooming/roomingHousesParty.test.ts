/*
 * Checks that rooms match a party night by night, and that a flat list of ages is dealt out over
 * rooms in order.
 */
import { withChildAges } from '../rooms/withChildAges';
import { roomingHousesParty } from './roomingHousesParty';

const room = (adults: number, children: number, nights?: number[], childAges: number[] = []) => ({
  nights,
  paxDistribution: { adults, children, infants: 0, childAges },
});

test('each night must hold exactly the party', () => {
  const party = { adults: 2 };
  expect(roomingHousesParty([room(2, 0, [1]), room(2, 0, [2])], party)).toBe(true);
  expect(roomingHousesParty([room(2, 0, [1, 2]), room(2, 0, [2])], party)).toBe(false);
  // The room with an empty night list counts on both named nights, so each night holds 1 + 1
  // adults.
  expect(roomingHousesParty([room(1, 0, [1, 2]), room(1, 0, [])], party)).toBe(true);
  expect(roomingHousesParty([room(2, 1)], party)).toBe(false);
  expect(roomingHousesParty([], party)).toBe(false);
});

test('ages go to the rooms in order, also past a room that has its own', () => {
  const agesOf = (first: number[]) =>
    withChildAges([room(2, 2, [], first), room(1, 1)], ['4', null, 7, 9]).map(
      (line) => line.paxDistribution?.childAges,
    );
  // The null is passed over, leaving 4 and 7 for the first room and 9 for the second.
  expect(agesOf([])).toEqual([[4, 7], [9]]);
  expect(agesOf([5, 6])).toEqual([[5, 6], [9]]);
});
