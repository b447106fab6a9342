import { byContent, itemByItem, whole } from '@/core/values/mergeValues';
import type { FormRoom, FormStay } from '@/records/bookings/form/FormPackage';

type Stays = readonly FormStay[];

const roomsOf = (stays: Stays) => stays.flatMap(({ rooms }) => rooms);

/** The stays whose rooms `change` changes are new; the list is the same where it changes none. */
function withRoomsChanged(stays: Stays, change: (room: FormRoom) => FormRoom): Stays {
  const changed = stays.map((stay) => {
    const rooms = stay.rooms.map(change);
    return rooms.every((room, place) => room === stay.rooms[place]) ? stay : { ...stay, rooms };
  });
  return changed.every((stay, place) => stay === stays[place]) ? stays : changed;
}

/** The rooms hold names, not travellers: a new name replaces the old one there, and a blank one takes it out. */
export function withRoomName(stays: Stays, name: string, newName = ''): Stays {
  return withRoomsChanged(stays, (room) => {
    const isTheirs = (one: string) => one.trim() === name;
    if (!room.allocatedTo.some(isTheirs)) return room;
    const names = room.allocatedTo.map((one) => (isTheirs(one) ? newName : one)).filter(Boolean);
    return { ...room, allocatedTo: [...new Set(names)] };
  });
}

const eachName = itemByItem(whole);

/** Takes back what a step did to the names, in the rooms that are still there. */
export function withRoomNamesBack(now: Stays, before: Stays, after: Stays): Stays {
  if (now === after) return before;
  const became = [...byContent(roomsOf(after), roomsOf(now))];
  const were = new Map(became.map(([room, known]) => [known, room]));
  return withRoomsChanged(now, (room) => {
    const place = roomsOf(after).indexOf(were.get(room) as FormRoom);
    const [was, left] = [roomsOf(before)[place], roomsOf(after)[place]];
    if (!was || !left || was === left) return room;
    return { ...room, allocatedTo: eachName(left.allocatedTo, was.allocatedTo, room.allocatedTo) as string[] };
  });
}
