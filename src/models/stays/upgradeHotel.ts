import { entriesOf } from '@/models/line/entriesOf';
import { money } from '@/models/line/money';
import type { splitParty } from '@/models/line/splitParty';
import type { HotelStay } from './HotelStay';
import { calculateRoomLineTotals } from './rates/calculateRoomLineTotals';
import { buildCustomRoomLine } from './rooms/buildCustomRoomLine';
import type { StayDraft } from './StayDraft';
import { stayNightsOf } from './stayNights';

/** A stay of the first drafts: one room type, `rooms` of it, at typed nightly prices. */
export type OldStay = Pick<HotelStay, 'key' | 'hotelName' | 'city' | 'starRating' | 'fromNight' | 'nights'> & {
  rooms: number;
  roomType?: string;
  mealPlan?: string;
  cost?: unknown;
  sell?: unknown;
};

export function upgradeHotel(
  stay: HotelStay | OldStay,
  draft: Pick<StayDraft, 'pax' | 'childAges'>,
  split: typeof splitParty,
): HotelStay {
  if (!isOldStay(stay)) return stay.rooms?.every(Boolean) ? stay : { ...stay, rooms: entriesOf(stay.rooms) };
  const { key, hotelName, city, starRating, fromNight, nights, roomType, mealPlan } = stay;
  const sell = money(stay.sell);
  const rooms = split(draft.pax, draft.childAges, stay.rooms).map((pax) => {
    const line = buildCustomRoomLine({ roomType, mealPlan, rate: money(stay.cost), pax, nights: stayNightsOf(stay) });
    if (sell === null) return line;
    return calculateRoomLineTotals({ ...line, _sellingPerNight: String(sell), rateSource: 'agent' });
  });
  return { key, strategy: 'custom', hotelId: null, hotelName, city, starRating, fromNight, nights, rooms };
}

function isOldStay(stay: HotelStay | OldStay): stay is OldStay {
  return typeof stay.rooms === 'number';
}
