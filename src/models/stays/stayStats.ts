import type { HotelStay } from './HotelStay';
import type { RoomLine } from './rooms/RoomLine';
import type { StayDraft } from './StayDraft';
import { stayNightsOf } from './stayNights';
import { withRooms } from './withRooms';

export type StayTotals = { cost: number; sell: number };
/** A night with two hotels counts once. */
export type StayStats = StayTotals & { hotels: number; rooms: number; nights: number };

export function roomsBooked(rooms: readonly Pick<RoomLine, 'roomCount'>[]): number {
  return rooms.reduce((count, { roomCount }) => count + (Number(roomCount) || 1), 0);
}

export function hotelTotals({ rooms }: Pick<HotelStay, 'rooms'>): StayTotals {
  const { costPrice, sellingPrice } = withRooms({}, rooms);
  return { cost: Number(costPrice), sell: Number(sellingPrice) };
}

export function stayStats({ hotels }: Pick<StayDraft, 'hotels'>): StayStats {
  const rooms = hotels.flatMap((stay) => stay.rooms);
  const nights = new Set(hotels.flatMap(stayNightsOf)).size;
  return { hotels: hotels.length, rooms: roomsBooked(rooms), nights, ...hotelTotals({ rooms }) };
}
