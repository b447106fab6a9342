/*
 * Replaces a stay's rooms and recalculates both its prices from them, as texts; an empty list
 * makes each "0".
 */
import { leadingAmount } from '@/models/package/packageCost';

import type { RoomLine } from './rooms/RoomLine';

/** The stay with these rooms and their sums. */
export function withRooms<Stay extends object>(stay: Stay, rooms: RoomLine[]) {
  const sum = (total: 'totalRoomCost' | 'totalRoomSelling') =>
    String(rooms.reduce((amount, room) => amount + leadingAmount(room[total]), 0));
  return { ...stay, rooms, costPrice: sum('totalRoomCost'), sellingPrice: sum('totalRoomSelling') };
}
