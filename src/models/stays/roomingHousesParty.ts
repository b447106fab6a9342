/*
 * Checks a stay's rooming night by night, since rooms may cover different nights and one total
 * over all lines would count people twice.
 */
import type { PartyCounts } from '@/models/line/PartyCounts';

import { countOrZero } from './countOrZero';
import type { RoomLine } from './RoomLine';

type Rooms = readonly RoomLine[] | null | undefined;

/** Whether the rooms hold exactly the party on every night that they name. */
export function roomingHousesParty(rooms: Rooms, party: Partial<PartyCounts>): boolean {
  if (!rooms?.length) return false;
  const named = new Set(rooms.flatMap((room) => room.nights ?? []));
  // With no night named, a single null night stands for the whole stay.
  const nights: (number | null)[] = named.size > 0 ? [...named] : [null];

  return nights.every((night) => {
    // A room without nights sleeps its people on every night.
    const ofNight = rooms.filter((room) => !room.nights?.length || (night !== null && room.nights.includes(night)));
    const sleeps = (kind: keyof PartyCounts) =>
      ofNight.reduce((sum, room) => sum + (Number(room.paxDistribution?.[kind]) || 0), 0);
    // A party without adults still needs one.
    return (
      sleeps('adults') === Math.max(1, Number(party.adults) || 0) &&
      sleeps('children') === countOrZero(party.children) &&
      sleeps('infants') === countOrZero(party.infants)
    );
  });
}
