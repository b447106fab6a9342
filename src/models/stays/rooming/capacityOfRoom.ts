import { toNumber } from '@/core/money/toNumber';
import { toNum } from '@/models/line/toNum';
import type { RoomOccupancy } from '../rates/resolveOccupancyRate';
import type { RoomLine } from '../rooms/RoomLine';

/** Adults that an occupancy holds. */
export const OCCUPANCY_CAPACITY: Readonly<Record<RoomOccupancy, number>> = {
  single: 1,
  double: 2,
  triple: 3,
  quad: 4,
  sharing: 2,
};

/** What one room of a type takes; `Infinity` where nothing limits it. */
export type SeatingLimits = {
  /** Stated by the hotel's contract rather than assumed from the occupancy. */
  fromContract: boolean;
  maxAdults: number;
  /** 0 takes no children. */
  maxChildren: number;
  /** Adults and children: infants never count. */
  maxTotal: number;
  infantsAllowed: boolean;
  maxInfants: number;
  maxExtraBeds: number;
};

export function capacityOfRoom(
  room: Pick<RoomLine, 'occupancy' | 'catalogCapacity' | '_catalogCapacity'> = {},
): SeatingLimits {
  const contract = room.catalogCapacity ?? room._catalogCapacity;
  const maxTotal = above0(contract?.maxTotalOccupancy);
  const maxAdults = above0(contract?.maxAdults) ?? maxTotal;
  if (contract && maxAdults !== null) {
    return {
      fromContract: true,
      maxAdults,
      maxChildren: toNumber(contract.maxChildren) ?? Number.POSITIVE_INFINITY,
      maxTotal: maxTotal ?? Number.POSITIVE_INFINITY,
      infantsAllowed: contract.infantsAllowed !== false,
      maxInfants: above0(contract.maxInfants) ?? Number.POSITIVE_INFINITY,
      maxExtraBeds: Math.max(0, toNumber(contract.maxExtraBeds) ?? 1),
    };
  }

  const assumed = Math.max(2, OCCUPANCY_CAPACITY[room.occupancy ?? 'double'] ?? 2);
  return {
    fromContract: false,
    maxAdults: assumed,
    maxChildren: Number.POSITIVE_INFINITY,
    maxTotal: assumed + 1,
    infantsAllowed: true,
    maxInfants: Number.POSITIVE_INFINITY,
    maxExtraBeds: 0,
  };
}

function above0(limit: unknown): number | null {
  const number = toNum(limit);
  return number > 0 ? number : null;
}
