import { calculateRoomLineTotals, chargedUnits } from './calculateRoomLineTotals';
import type { HotelStay } from './HotelStay';
import { repriceRoomForNights } from './impliedSellPerNight';
import { leadingNumber } from './leadingNumber';
import type { RoomLine } from './RoomLine';
import { nightRange, stayNightsOf } from './stayNights';

/** The stay moved or resized. Its rooms keep their place in it; those that gain or lose nights are priced again. */
export function withStay(stay: HotelStay, fromNight: number, nights: number): HotelStay {
  const before = stayNightsOf(stay);
  const after = nightRange(fromNight, nights);
  const rooms = stay.rooms.map((line) => {
    const current = line.nights?.length ? line.nights : before;
    const moved = { ...line, nights: remapRoomNights(current, before, after) };
    if (moved.nights.length === current.length) return moved;
    const rated = withCostRate(moved, current.length);
    return isPositive(rated.roomRatePerNight) ? repriceRoomForNights(rated, current.length) : moved;
  });
  return { ...stay, fromNight, nights, rooms };
}

/**
 * A room that covers the whole stay goes on doing so; otherwise the stay's third night stays its third. A room left
 * without a night covers the whole stay too: that is what an empty list means wherever it is read.
 */
export function remapRoomNights(
  nights: readonly number[],
  before: readonly number[],
  after: readonly number[],
): number[] {
  const coversAll = before.every((night) => nights.includes(night));
  const moved = coversAll ? [] : nights.flatMap((night) => after[before.indexOf(night)] ?? []);
  return moved.length > 0 ? moved : [...after];
}

const isPositive = (amount: unknown) => (leadingNumber(amount) ?? 0) > 0;

/** A line stored with nothing but its total gets the nightly cost in it, or other nights would make it free. */
function withCostRate(line: RoomLine, nights: number): RoomLine {
  if (isPositive(line.roomRatePerNight) || !isPositive(line.totalRoomCost)) return line;
  const beside = Number(calculateRoomLineTotals({ ...line, nights: nightRange(1, nights) }).totalRoomCost);
  const roomOnly = Number(leadingNumber(line.totalRoomCost)) - beside;
  return { ...line, roomRatePerNight: String(roomOnly / nights / chargedUnits(line)) };
}
