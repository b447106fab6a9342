import { leadingAmount } from '@/models/package/packageCost';

import type { HotelStay } from './HotelStay';
import { repriceRoomForNights } from './rates/impliedSellPerNight';
import { nightRange, stayNightsOf } from './stayNights';

/** The stay moved or resized. Its rooms keep their place in it; those that gain or lose nights are priced again. */
export function withStay(stay: HotelStay, fromNight: number, nights: number): HotelStay {
  const before = stayNightsOf(stay);
  const after = nightRange(fromNight, nights);
  const rooms = stay.rooms.map((line) => {
    const current = line.nights?.length ? line.nights : before;
    const moved = { ...line, nights: remapRoomNights(current, before, after) };
    const isPriced = leadingAmount(line.roomRatePerNight) > 0 || leadingAmount(line.totalRoomCost) > 0;
    return isPriced && moved.nights.length !== current.length ? repriceRoomForNights(moved, current.length) : moved;
  });
  return { ...stay, fromNight, nights, rooms };
}

/**
 * A room that covers the whole stay goes on doing so; otherwise the stay's third night stays its third. A room left
 * without a night covers the whole stay too: that is what an empty list means wherever it is read.
 */
function remapRoomNights(nights: readonly number[], before: readonly number[], after: readonly number[]): number[] {
  const coversAll = before.every((night) => nights.includes(night));
  const moved = coversAll ? [] : nights.flatMap((night) => after[before.indexOf(night)] ?? []);
  return moved.length > 0 ? moved : [...after];
}
