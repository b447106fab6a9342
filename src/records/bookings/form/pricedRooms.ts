import { toNum } from '@/models/line/toNum';
import { roomsBooked } from '@/models/stays/stayStats';

import type { FormRoom, FormStay } from './FormPackage';

function pricesOf(rooms: readonly FormRoom[]) {
  const sum = (total: 'totalRoomCost' | 'totalRoomSelling') =>
    String(rooms.reduce((amount, room) => amount + toNum(room[total]), 0));
  return { costPrice: sum('totalRoomCost'), sellingPrice: sum('totalRoomSelling') };
}

/** The rooms, each with its share where the stay was stored with one sum for all: a change must not lose that sum. */
export function pricedRoomsOf<Stay extends FormStay>({ rooms, costPrice, sellingPrice }: Stay): Stay['rooms'] {
  const own = pricesOf(rooms);
  const shareOut = (total: 'totalRoomCost' | 'totalRoomSelling', sum: number) => (room: FormRoom) => ({
    ...room,
    [total]: String((sum * roomsBooked([room])) / roomsBooked(rooms)),
  });
  const [cost, sell] = [toNum(costPrice), toNum(sellingPrice)];
  const costed = cost > 0 && own.costPrice === '0' ? rooms.map(shareOut('totalRoomCost', cost)) : rooms;
  return sell > 0 && own.sellingPrice === '0' ? costed.map(shareOut('totalRoomSelling', sell)) : costed;
}

/** The stay with these rooms. Its prices follow theirs, and stand as they were stored while those do not move. */
export function withRooms<Stay extends FormStay>(stay: Stay, rooms: Stay['rooms']): Stay {
  const [before, after] = [pricesOf(pricedRoomsOf(stay)), pricesOf(rooms)];
  const isSame = rooms.length > 0 && before.costPrice === after.costPrice && before.sellingPrice === after.sellingPrice;
  return { ...stay, rooms, ...(!isSame && after) };
}
