import { toNumber } from '@/core/money/toNumber';
import { capitalised } from '@/core/text/capitalised';
import { plural } from '@/core/text/plural';
import { toNum } from '@/models/line/toNum';

import type { BookingRoom, BookingStay } from './BookingPackage';
import { stayNightCount } from './stayNightCount';

export const MEAL_PLANS: Readonly<Record<string, string>> = {
  EP: 'Room only',
  CP: 'Breakfast',
  MAP: 'Breakfast & dinner',
  AP: 'All meals',
};

/** `cost` and `selling` are null while no stay has the amount. */
export type StaySummary = {
  stays: number;
  nights: number;
  rooms: number;
  /** In the order of the trip; a city that is left and come back to stands twice. */
  cities: string[];
  cost: number | null;
  selling: number | null;
};

type StayRooms = { rooms?: readonly Pick<BookingRoom, 'roomCount'>[] | null };

type SummedStay = StayRooms &
  Pick<BookingStay, 'checkInDate' | 'checkOutDate' | 'nights' | 'totalNights' | 'city' | 'costPrice' | 'sellingPrice'>;

const roomCountOf = (room: Pick<BookingRoom, 'roomCount'>) => toNum(room.roomCount) || 1;

const joined = (parts: readonly (string | false | null | undefined)[]) => parts.filter(Boolean).join(' · ');

const isAge = (age: unknown) => String(age ?? '').trim() !== '' && Number.isFinite(Number(age));

/** "2 adults, 1 child (age 7), 1 infant". */
export function describeGuests(party: BookingRoom['paxDistribution']): string {
  const adults = toNum(party?.adults);
  const children = toNum(party?.children);
  const infants = toNum(party?.infants);
  const ages = (party?.childAges ?? []).filter(isAge);
  const agesText = ages.length > 0 ? ` (age${ages.length > 1 ? 's' : ''} ${ages.join(', ')})` : '';
  return [
    adults !== 0 && plural(adults, 'adult'),
    children !== 0 && `${plural(children, 'child', 'children')}${agesText}`,
    infants !== 0 && plural(infants, 'infant'),
  ]
    .filter(Boolean)
    .join(', ');
}

export function describeRoomDetails(
  room?: Pick<
    BookingRoom,
    'roomCount' | 'occupancy' | 'extraBedRequired' | 'extraBedCount' | 'roomNumbers' | 'allocatedTo'
  > | null,
): string[] {
  const rooms = room ? roomCountOf(room) : 1;
  const occupancy = room?.occupancy ?? '';
  const extraBeds = room?.extraBedRequired ? toNum(room.extraBedCount) : 0;
  const numbers = room?.roomNumbers ?? [];
  const guests = room?.allocatedTo ?? [];
  return [
    rooms > 1 && plural(rooms, 'room'),
    occupancy !== '' && `${capitalised(occupancy)} occupancy`,
    extraBeds > 0 && `+${plural(extraBeds, 'extra bed')}`,
    numbers.length > 0 && `Room${numbers.length === 1 ? '' : 's'} ${numbers.join(', ')}`,
    guests.length > 0 && `For ${guests.join(', ')}`,
  ].filter((detail) => detail !== false);
}

function roomTotal({ rooms }: StayRooms): number {
  return (rooms ?? []).reduce((total, room) => total + roomCountOf(room), 0);
}

/** "2 rooms", or "2 room types · 3 rooms" where a line stands for more than one room. */
export function describeRoomCount(stay: StayRooms): string {
  const lines = stay.rooms?.length ?? 0;
  const rooms = roomTotal(stay);
  return joined([lines !== rooms && plural(lines, 'room type'), plural(rooms, 'room')]);
}

function sumOfKnown(amounts: readonly unknown[]): number | null {
  const known = amounts.map(toNumber).filter((amount) => amount !== null);
  return known.length > 0 ? known.reduce((sum, amount) => sum + amount, 0) : null;
}

export function summariseStays(stays: readonly SummedStay[] = []): StaySummary {
  const cities = stays.map(({ city }) => city?.trim() ?? '').filter(Boolean);
  return {
    stays: stays.length,
    nights: stays.reduce((total, stay) => total + stayNightCount(stay), 0),
    rooms: stays.reduce((total, stay) => total + roomTotal(stay), 0),
    cities: cities.filter((city, index) => city !== cities[index - 1]),
    cost: sumOfKnown(stays.map(({ costPrice }) => costPrice)),
    selling: sumOfKnown(stays.map(({ sellingPrice }) => sellingPrice)),
  };
}

/** "3 stays · 6 nights · Delhi → Agra → Delhi". @public */
export function describeStays({ stays, nights, cities }: Pick<StaySummary, 'stays' | 'nights' | 'cities'>): string {
  return joined([plural(stays, 'stay'), nights !== 0 && plural(nights, 'night'), cities.join(' → ')]);
}

/** "Agra · 4-star · From hotel catalogue". @public */
export function describeStayLine(stay?: Pick<BookingStay, 'city' | 'starRating' | 'strategy'> | null): string {
  const stars = toNum(stay?.starRating);
  return joined([
    stay?.city,
    stars > 0 && `${stars}-star`,
    stay?.strategy === 'catalog' && 'From hotel catalogue',
    stay?.strategy === 'custom' && 'Custom hotel',
  ]);
}
