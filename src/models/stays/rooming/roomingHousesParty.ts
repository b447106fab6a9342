// The app does not use it yet: whether the rooms hold exactly the party.
import type { PartyCounts } from '@/models/line/PartyCounts';

import { countOrZero } from '../countOrZero';
import type { RoomLine } from '../rooms/RoomLine';
import { calculatePaxByCategory } from '../validateAccommodation';

type Rooms = readonly RoomLine[] | null | undefined;

/** Whether the rooms hold exactly the party on every night that they name. */
export function roomingHousesParty(rooms: Rooms, party: Partial<PartyCounts>): boolean {
  if (!rooms?.length) return false;
  const named = new Set(rooms.flatMap((room) => room.nights ?? []));
  const nights: (number | null)[] = named.size > 0 ? [...named] : [null];

  return nights.every((night) => {
    const housed = calculatePaxByCategory(
      rooms.filter((room) => !room.nights?.length || (night !== null && room.nights.includes(night))),
    );
    return (
      housed.adults === Math.max(1, countOrZero(party.adults)) &&
      housed.children === countOrZero(party.children) &&
      housed.infants === countOrZero(party.infants)
    );
  });
}
