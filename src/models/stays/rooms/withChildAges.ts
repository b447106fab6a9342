import { toNumber } from '@/core/money/toNumber';

import type { RoomLine } from './RoomLine';

/** Hands the party's child ages to the rooms in order. A room that has its ages keeps them, and its turn still counts. */
export function withChildAges(rooms: RoomLine[], ages: readonly unknown[]): RoomLine[] {
  const known = ages.map(toNumber).filter((age) => age !== null);
  if (!Array.isArray(rooms) || known.length === 0) return rooms;

  let next = 0;
  return rooms.map((room) => {
    const party = room.paxDistribution;
    const children = Number(party?.children) || 0;
    const childAges = known.slice(next, next + children);
    next += children;
    if (!party || children <= 0 || party.childAges?.length === children) return room;
    return { ...room, paxDistribution: { ...party, childAges } };
  });
}
