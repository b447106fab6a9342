import { toNumber } from '@/core/money/toNumber';
import { toNum } from '@/models/line/toNum';
import { isPerPerson } from '@/models/stays/rooms/RoomLine';

import type { BookingRoom } from '../BookingPackage';

/** For one night, and one room or person; null where the rate is neither stored nor to be worked out. */
export type RoomRates = {
  basis: 'room' | 'person';
  cost: number | null;
  selling: number | null;
  /** The selling rate was worked out from the line's total. */
  sellingDerived: boolean;
};

type ChargedRoom = Pick<
  BookingRoom,
  | 'roomCount'
  | 'rateType'
  | 'roomRatePerNight'
  | 'sellingRatePerNight'
  | 'totalRoomCost'
  | 'totalRoomSelling'
  | 'extraBedRequired'
  | 'extraBedCount'
  | 'paxDistribution'
  | 'childPolicy'
>;

/** Children who share a bed are charged for apart from the room's rate. */
export function hasChildNoBedCharge(room?: Pick<BookingRoom, 'paxDistribution' | 'childPolicy'> | null): boolean {
  const policy = room?.childPolicy;
  return (
    toNum(room?.paxDistribution?.children) !== 0 &&
    (toNum(policy?.noBedChargePerChild) > 0 || toNum(policy?.noBedSellingPerChild) > 0)
  );
}

export function roomRates(
  room?: ChargedRoom | null,
  nights = 0,
  { paxPerRoom = 1 }: { paxPerRoom?: number } = {},
): RoomRates {
  const basis = room && isPerPerson(room) ? 'person' : 'room';
  const units = (toNum(room?.roomCount) || 1) * (basis === 'person' ? Math.max(1, toNum(paxPerRoom)) : 1);
  // Only where the total is nothing but the rate over rooms and nights.
  const hasExtraBed = Boolean(room?.extraBedRequired) && toNum(room?.extraBedCount) > 0;
  const isRateOnly = nights > 0 && !hasExtraBed && !hasChildNoBedCharge(room);
  const rateFrom = (total: unknown) => {
    const amount = isRateOnly ? toNumber(total) : null;
    return amount === null ? null : amount / (nights * units);
  };

  const cost = toNumber(room?.roomRatePerNight) ?? rateFrom(room?.totalRoomCost);
  const storedSelling = toNumber(room?.sellingRatePerNight);
  const selling = storedSelling ?? rateFrom(room?.totalRoomSelling);
  return {
    basis,
    cost,
    selling,
    sellingDerived: storedSelling === null && selling !== null,
  };
}
