import { lineKey } from '@/models/line/lineKey';

import type { HotelStay, StayStrategy } from './HotelStay';
import type { RoomLine } from './rooms/RoomLine';
import type { StayDraft } from './StayDraft';
import { stayNightsOf } from './stayNights';

export function stayKey(): string {
  return `h${lineKey()}`;
}

/** Where a new stay goes: the first nights without a hotel, or the trip's last night when all have one. */
export function nextOpenStay(draft: Pick<StayDraft, 'hotels' | 'nights'>): { from: number; nights: number } {
  const covered = new Set(draft.hotels.flatMap(stayNightsOf));
  const lastNight = Math.max(1, draft.nights);
  let from = 1;
  while (covered.has(from) && from < lastNight) from += 1;
  let nights = 1;
  while (from + nights <= lastNight && !covered.has(from + nights)) nights += 1;
  return { from, nights };
}

/** A blank stay. One entered by hand is taken to be in the next destination. */
export function newHotel(
  draft: Pick<StayDraft, 'hotels' | 'nights' | 'destinations'>,
  strategy: StayStrategy,
): HotelStay {
  const { from, nights } = nextOpenStay(draft);
  const { destinations, hotels } = draft;
  return {
    key: stayKey(),
    strategy,
    hotelId: null,
    hotelName: '',
    city: strategy === 'custom' ? (destinations[hotels.length] ?? destinations.at(-1) ?? '') : '',
    starRating: null,
    fromNight: from,
    nights,
    rooms: [],
  };
}

/** The room again, as a new one for the service. */
export function duplicateRoom(line: RoomLine): RoomLine {
  const { _id, paxDistribution: party, ...copy } = line;
  return party ? { ...copy, paxDistribution: { ...party, childAges: [...(party.childAges ?? [])] } } : copy;
}

/** The stay again, as a new one for the service; the stay planner proposed only the first. */
export function duplicateHotel(stay: HotelStay): HotelStay {
  const { plannerRef, stored, ...copy } = stay;
  const { _id, ...kept } = stored ?? {};
  return { ...copy, key: stayKey(), rooms: stay.rooms.map(duplicateRoom), ...(stored && { stored: kept }) };
}
