import type { PartyCounts } from '@/models/line/PartyCounts';
import { toNum } from '@/models/line/toNum';
import { isPerPerson, type RoomLine } from '../rooms/RoomLine';

type Room = Pick<RoomLine, 'nights' | 'paxDistribution' | 'roomCount' | 'rateType' | '_rateType'>;

/** A rate for a person is charged for the line's party in each of its rooms; at any other the rooms share the party. */
const partiesOf = (room: Room) => (isPerPerson(room) ? Math.max(1, toNum(room.roomCount)) : 1);

/** Whom the rooms hold on a night of the trip. A room that names no nights covers them all. */
export function guestsOn(night: number, rooms: readonly Room[]): PartyCounts {
  const open = rooms.filter(({ nights }) => !nights?.length || nights.includes(night));
  const sum = (kind: keyof PartyCounts) =>
    open.reduce((total, room) => total + toNum(room.paxDistribution?.[kind]) * partiesOf(room), 0);
  return { adults: sum('adults'), children: sum('children'), infants: sum('infants') };
}
