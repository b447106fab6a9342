import { useState } from 'react';
import { apiErrorMessage } from '@/core/api/apiErrors';
import type { CalendarDayKey } from '@/core/dates/dayKey';
import type { HotelStay } from '@/models/stays/HotelStay';
import { isPriceSet } from '@/models/stays/rates/calculateRoomLineTotals';
import { impliedSellPerNight } from '@/models/stays/rates/impliedSellPerNight';
import type { RoomRateQuote } from '@/models/stays/rates/RoomRateQuote';
import type { CostFx } from '@/models/stays/rates/resolveRateFx';
import { contractWarning } from '@/models/stays/rooms/catalogueSelection';
import type { RoomLine } from '@/models/stays/rooms/RoomLine';
import { refreshedRoom } from '@/models/stays/rooms/refreshedRoom';
import { stayDays, stayNightsOf } from '@/models/stays/stayNights';
import { fetchRoomPricing } from '@/quotation/data/stays/catalogueQueries';

/** The `warning` is of the rates that were read last. */
type Held = { room: RoomLine; failure: string | null; warning?: string | null };
type Stay = { hotel: HotelStay; startDate: CalendarDayKey; markupPercentage: number; costFx: CostFx; currency: string };

const NOT_REFRESHED = 'The rates could not be refreshed.';

function opened(given: RoomLine, hotel: HotelStay): Held {
  // Pricing counts the nights that a line names: without any, the first edit would make it free.
  const room = given.nights?.length ? given : { ...given, nights: stayNightsOf(hotel) };
  const rate = isPriceSet(room._sellingPerNight) ? null : impliedSellPerNight(room);
  return { room: rate === null ? room : { ...room, _sellingPerNight: String(rate) }, failure: null };
}

function atNewRates(room: RoomLine, stay: Stay, quote: RoomRateQuote): Held {
  const { hotel, startDate, markupPercentage, costFx, currency } = stay;
  try {
    const refreshed = refreshedRoom(room, hotel, startDate, quote, markupPercentage, costFx, currency);
    return { room: refreshed, failure: null, warning: contractWarning(quote) };
  } catch (error) {
    return { room, failure: (error instanceof Error && error.message) || NOT_REFRESHED };
  }
}

/** The copy of a room line that its sheet edits, and the reading of its rates for the stay's present dates. */
export function useWorkingRoom(given: RoomLine, stay: Stay) {
  const [{ room, failure, warning }, setHeld] = useState(() => opened(given, stay.hotel));
  const [isRefreshing, setRefreshing] = useState(false);
  const edit = (change: (room: RoomLine) => RoomLine) => setHeld((held) => ({ ...held, room: change(held.room) }));
  const fail = (text: string | null) => setHeld((held) => ({ ...held, failure: text }));

  const refresh = async () => {
    const { hotel, startDate } = stay;
    if (!hotel.hotelId || isRefreshing) return;
    setRefreshing(true);
    fail(null);
    const roomId = room.catalogRoomId || room.roomTypeId;
    await fetchRoomPricing({ hotelId: hotel.hotelId, ...stayDays(hotel, startDate), roomId }).then(
      // On the line as it is by now: the other controls stayed in use.
      (quote) => setHeld((held) => atNewRates(held.room, stay, quote)),
      (error) => fail(apiErrorMessage(error, NOT_REFRESHED)),
    );
    setRefreshing(false);
  };

  return { room, edit, refresh, isRefreshing, failure, warning };
}
