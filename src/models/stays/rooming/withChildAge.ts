import { withLineAt } from '@/models/line/keyedLines';
import { ASSUMED_CHILD_AGE } from '@/models/line/PartyCounts';

import { countOrZero } from '../countOrZero';
import type { HotelStay } from '../HotelStay';
import type { RoomLine } from '../rooms/RoomLine';
import { withAges } from '../rooms/withChildAges';

const childrenOf = ({ paxDistribution }: RoomLine) => countOrZero(paxDistribution?.children);

/** The line with one child's age; others that are missing are assumed. */
export function withChildAge(line: RoomLine, child: number, age: number): RoomLine {
  const ages = line.paxDistribution?.childAges;
  const others = Array.from({ length: childrenOf(line) }, (_, place) => ages?.[place] ?? ASSUMED_CHILD_AGE);
  return withAges(line, withLineAt(others, child, age));
}

type Seat = { room: RoomLine; place: number; age: number | undefined };

/**
 * Where the rooms of one night seat a child of the party. Rooms hold the children in an order of their own, so they are
 * told apart by their ages first, and by their places only where those leave it open.
 */
function seatOf(child: number, ages: readonly (number | null)[], rooms: readonly RoomLine[]): Seat | undefined {
  const seats = rooms.flatMap((room) =>
    Array.from({ length: childrenOf(room) }, (_, place): Seat => {
      return { room, place, age: room.paxDistribution?.childAges?.[place] };
    }),
  );
  const free = new Set(seats);
  const findFor = (one: number) => {
    const own = seats[one];
    if (own && free.has(own) && own.age === ages[one]) return own;
    return [...free].find(({ age }) => age === ages[one]);
  };
  for (const [other, age] of ages.entries()) {
    const taken = other !== child && age !== null && findFor(other);
    if (taken) free.delete(taken);
  }
  const own = seats[child];
  return findFor(child) ?? (own && free.has(own) ? own : seats.length === ages.length ? [...free][0] : undefined);
}

/** The stay with the new age of one of the party's children, priced for it. `ages` are the party's until now. */
export function withPartyAge(stay: HotelStay, child: number, age: number, ages: readonly (number | null)[]): HotelStay {
  const nights = new Set(stay.rooms.flatMap((room) => room.nights ?? []));
  const seats = (nights.size > 0 ? [...nights] : [0]).flatMap((night) => {
    const open = stay.rooms.filter((room) => !room.nights?.length || room.nights.includes(night));
    return seatOf(child, ages, open) ?? [];
  });
  if (seats.length === 0) return stay;
  return {
    ...stay,
    rooms: stay.rooms.map((room) => {
      const seat = seats.find((one) => one.room === room);
      return seat && seat.age !== age ? withChildAge(room, seat.place, age) : room;
    }),
  };
}
