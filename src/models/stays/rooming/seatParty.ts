import type { SeatingLimits } from './capacityOfRoom';

/** A party with its children parted at the upper end of a room type's child band. An age that is not known is null. */
export type SeatedParty = {
  adults: number;
  /** Ages of the children above the band, who take an adult's place. */
  olderChildren: (number | null)[];
  youngerChildren: (number | null)[];
  infants: number;
};

/** Seats the party in a number of like rooms, one party for each; null when it does not fit. */
export function seatParty(party: SeatedParty, limits: SeatingLimits, roomCount: number): SeatedParty[] | null {
  const rooms = Array.from({ length: roomCount }, (_, room): SeatedParty => {
    const adults = Math.floor(party.adults / roomCount) + (room < party.adults % roomCount ? 1 : 0);
    return { adults, olderChildren: [], youngerChildren: [], infants: 0 };
  });
  if (rooms.some((room) => room.adults > Math.min(limits.maxAdults, limits.maxTotal))) return null;

  const takesChild = (room: SeatedParty) =>
    childrenIn(room) < limits.maxChildren && room.adults + childrenIn(room) < limits.maxTotal;

  for (const age of party.olderChildren) {
    const room = bestOf(
      rooms.filter((candidate) => asAdults(candidate) < limits.maxAdults && takesChild(candidate)),
      (candidate) => [asAdults(candidate), personsIn(candidate)],
    );
    if (!room) return null;
    room.olderChildren.push(age);
  }
  for (const age of party.youngerChildren) {
    const room = bestOf(rooms.filter(takesChild), (candidate) => [-candidate.adults, personsIn(candidate)]);
    if (!room) return null;
    room.youngerChildren.push(age);
  }
  for (let infant = 0; infant < party.infants; infant += 1) {
    const room = bestOf(
      rooms.filter((candidate) => limits.infantsAllowed && candidate.infants < limits.maxInfants),
      (candidate) => [candidate.infants, -candidate.adults],
    );
    if (!room) return null;
    room.infants += 1;
  }
  return rooms;
}

/** Persons in an adult's place. */
export function asAdults(room: SeatedParty): number {
  return room.adults + room.olderChildren.length;
}

export function childrenIn(room: SeatedParty): number {
  return room.olderChildren.length + room.youngerChildren.length;
}

const personsIn = (room: SeatedParty) => room.adults + childrenIn(room);

/** The room with the lowest first rank, the second deciding between equals, then the earlier room. */
function bestOf(rooms: SeatedParty[], rank: (room: SeatedParty) => [number, number]): SeatedParty | undefined {
  return rooms.sort((a, b) => {
    const [first, second] = rank(a);
    const [otherFirst, otherSecond] = rank(b);
    return first - otherFirst || second - otherSecond;
  })[0];
}
