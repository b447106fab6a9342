import { toNumber } from '@/core/money/toNumber';

import type { RoomLine } from './RoomLine';
import { withFieldChange } from './withFieldChange';

/** The line with its children's ages. A price that they don't bear on stays as it is. */
export function withAges(line: RoomLine, childAges: number[]): RoomLine {
  const party = line.paxDistribution;
  if (!party) return line;
  const before = withFieldChange(line, 'paxDistribution', party);
  const after = withFieldChange(line, 'paxDistribution', { ...party, childAges });
  const isRepriced = after.totalRoomCost !== before.totalRoomCost || after.totalRoomSelling !== before.totalRoomSelling;
  return isRepriced ? after : { ...line, paxDistribution: after.paxDistribution };
}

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
    return withAges(room, childAges);
  });
}
