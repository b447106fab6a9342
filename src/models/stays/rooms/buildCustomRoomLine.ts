/*
 * Builds a room line from a rate typed in by the user, with every amount starting at zero or
 * blank. Only a positive rate sends it on to `calculateRoomLineTotals`.
 */
import type { RoomParty } from '@/models/line/splitParty';
import { leadingAmount } from '@/models/package/packageCost';

import { calculateRoomLineTotals } from '../rates/calculateRoomLineTotals';
import type { RoomLine } from './RoomLine';

type Request = {
  roomType?: string;
  mealPlan?: string;
  rate?: unknown;
  pax: RoomParty;
  nights?: number[];
  roomCount?: unknown;
};

/** A room priced by hand. Without a rate it waits for one. */
export function buildCustomRoomLine({ roomType, mealPlan, rate, pax, nights, roomCount }: Request): RoomLine {
  // A rate that is zero or less is treated like none and stored as "0".
  const cost = leadingAmount(rate);
  const line: RoomLine = {
    roomType: roomType ?? '',
    mealPlan: mealPlan || 'EP',
    roomCount: Number(roomCount) || 1,
    occupancy: 'double',
    paxDistribution: pax,
    nights: nights ?? [],
    roomRatePerNight: cost > 0 ? String(cost) : '0',
    _sellingPerNight: '',
    extraBedRequired: false,
    extraBedCount: 0,
    extraBedChargePerBed: '0',
    _extraBedSellingPerBed: '',
    totalRoomCost: '0',
    totalRoomSelling: '0',
    _roomOnlyCost: '0',
    _roomOnlySelling: '0',
    _extraBedTotalCost: '0',
    _extraBedTotalSelling: '0',
  };
  // `rateSource` is set only together with a rate, so a line still waiting for one does not claim
  // an agent's price.
  return cost > 0 ? calculateRoomLineTotals({ ...line, rateSource: 'agent' }) : line;
}
