/*
 * Divides a party into rooms in three passes that must keep their order: adults fix the first head
 * counts, then children and infants are placed one by one against the counts so far.
 */
import type { PartyCounts } from './PartyCounts';

export type RoomParty = PartyCounts & { childAges: number[] };

/** Spreads a party over its rooms: adults evenly, then each child and infant to the emptiest room. */
export function splitParty(pax: PartyCounts, childAges: readonly (number | null)[], roomCount: number): RoomParty[] {
  // A room count of 0, below 0 or NaN still gives one room.
  const count = Math.max(1, Math.floor(roomCount) || 1);
  const rooms = Array.from({ length: count }, (_, room): RoomParty => {
    // The first rooms take the remainder: 3 adults in 2 rooms are 2 and 1.
    const adults = Math.floor(pax.adults / count) + (room < pax.adults % count ? 1 : 0);
    return { adults, children: 0, infants: 0, childAges: [] };
  });

  const persons = (room: RoomParty) => room.adults + room.children + room.infants;
  // The strict comparison leaves a tie with the earlier room.
  const emptiest = () => rooms.reduce((least, room) => (persons(room) < persons(least) ? room : least));

  for (let child = 0; child < pax.children; child += 1) {
    const room = emptiest();
    room.children += 1;
    room.childAges.push(Number(childAges[child] ?? 0) || 0);
  }
  for (let infant = 0; infant < pax.infants; infant += 1) emptiest().infants += 1;
  return rooms;
}
