// The app does not use it yet: the price of a stay whose nights changed.
import { round2 } from '@/core/money/moneyRounding';
import { leadingAmount } from '@/models/package/packageCost';

import type { AccommodationEntry } from '../AccommodationEntry';
import type { RoomLine } from '../rooms/RoomLine';
import { isPriceSet } from './calculateRoomLineTotals';

type PriceRoom = (room: RoomLine) => RoomLine;

/** A stay whose nights changed, priced again at the rates and the margin it was stored with. */
export function priceRescaledAccommodation(
  stored: AccommodationEntry,
  changed: AccommodationEntry,
  priceRoom: PriceRoom,
): AccommodationEntry {
  const cost = leadingAmount(stored.costPrice);
  const selling = leadingAmount(stored.sellingPrice);
  const ratio = cost > 0 && selling > 0 ? selling / cost : 1;
  const nights = changed.nights ?? [];

  const lumpSumRates = ratesOfLumpSum(stored, nights.length);
  const rooms = (changed.rooms ?? []).map((room) => {
    const line = { ...room, nights: room.nights?.length ? room.nights : nights, ...lumpSumRates };
    return leadingAmount(line.roomRatePerNight) > 0 ? priceRoom(withSelling(line, ratio)) : line;
  });

  if (!rooms.some((room) => leadingAmount(room.totalRoomCost) > 0)) return { ...changed, rooms };
  const sum = (total: 'totalRoomCost' | 'totalRoomSelling') =>
    String(round2(rooms.reduce((whole, room) => whole + leadingAmount(room[total]), 0)));
  return { ...changed, rooms, costPrice: sum('totalRoomCost'), sellingPrice: sum('totalRoomSelling') };
}

/** A stay stored as one sum without nightly rates: the sum spread over its rooms and nights. */
function ratesOfLumpSum(stored: AccommodationEntry, nightCount: number): Partial<RoomLine> {
  const rooms = stored.rooms ?? [];
  const cost = leadingAmount(stored.costPrice);
  if (cost <= 0 || rooms.some((room) => leadingAmount(room.roomRatePerNight) > 0)) return {};

  const roomCount = rooms.reduce((count, room) => count + (Number(room.roomCount) || 1), 0);
  const units = Math.max(1, roomCount) * (nightCount || Number(stored.totalNights) || 1);
  const sellingPerNight = String(round2((leadingAmount(stored.sellingPrice) || cost) / units));
  return {
    roomRatePerNight: String(round2(cost / units)),
    _sellingPerNight: sellingPerNight,
    sellingRatePerNight: sellingPerNight,
  };
}

/** The room with a selling price for the room and its extra beds, made with the stay's margin where it names none. */
function withSelling(room: RoomLine, ratio: number): RoomLine {
  const marked = (cost: RoomLine['roomRatePerNight']) => String(round2(leadingAmount(cost) * ratio));
  const line = { ...room };
  if (!isPriceSet(line._sellingPerNight)) {
    line._sellingPerNight = isPriceSet(line.sellingRatePerNight)
      ? line.sellingRatePerNight
      : marked(line.roomRatePerNight);
    line.sellingRatePerNight = line._sellingPerNight;
  }
  if (!isPriceSet(line.extraBedSellingPerBed) && leadingAmount(line.extraBedChargePerBed) > 0) {
    line.extraBedSellingPerBed = marked(line.extraBedChargePerBed);
  }
  if (!isPriceSet(line._extraBedSellingPerBed) && isPriceSet(line.extraBedSellingPerBed)) {
    line._extraBedSellingPerBed = line.extraBedSellingPerBed;
  }
  return line;
}
