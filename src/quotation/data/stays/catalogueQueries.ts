/*
 * Reads hotels, their room types and their rate cards through React Query. Each key holds the
 * inputs its request is built from, so a changed input gets its own cache entry. Rooms wait for a
 * hotel, and prices for a hotel, a check-in day and a room. `fetchRoomPricing` holds the pricing
 * request itself, so it can also be called outside a component.
 */
import { useQueries, useQuery } from '@tanstack/react-query';

import { api } from '@/core/api/api';
import { AnswerError } from '@/core/api/apiErrors';
import { readList } from '@/core/api/readData';
import type { CalendarDayKey } from '@/core/dates/dayKey';
import type { CatalogueHotel, CatalogueRoomType } from '@/models/hotels/CatalogueHotel';
import type { RoomRateQuote } from '@/models/stays/rates/RoomRateQuote';
import { A_MINUTE, builderKey, FIVE_MINUTES } from '../builder/builderKeys';
import { searchParams } from '../builder/searchParams';

/**
 * Also the test for a full page: 50 hotels in the first answer mean that there may be more, 49
 * that these are all.
 */
const MOST_HOTELS = 50;

/**
 * Shared by the typed search and the searches by place, so the same words use the same cache
 * entry.
 */
const hotelSearch = (search: string) => ({
  queryKey: builderKey('hotels', search),
  queryFn: () => readList<CatalogueHotel>('/hotels', { limit: MOST_HOTELS, isActive: true, ...searchParams(search) }),
  staleTime: A_MINUTE,
});

/**
 * The hotels that a search finds. Without one these are the newest, and where there may be others (`hasMore`), those
 * that the places' names find as well.
 */
export function useCatalogueHotels(search: string, places: readonly string[]) {
  const { data: first, error, refetch } = useQuery(hotelSearch(search));
  const hasMore = !search && first?.length === MOST_HOTELS;
  // "Paris, France" is searched as "Paris". A name left empty is dropped, as it would only repeat
  // the first search.
  const names = hasMore ? places.map((place) => place.replace(/,.*/, '').trim()).filter(Boolean) : [];
  const further = useQueries({ queries: [...new Set(names)].map((name) => ({ ...hotelSearch(name), retry: false })) });
  // `isFetched` is true after a failure too, so a place that cannot be read is skipped instead of
  // holding back the list.
  const isWaiting = !first || further.some(({ isFetched }) => !isFetched);
  const hotels = [first, ...further.map(({ data }) => data)].flatMap((found) => found ?? []);
  // A hotel found twice keeps its first position, so the first search's hotels stay in front.
  const data = isWaiting ? undefined : [...new Map(hotels.map((hotel) => [hotel._id, hotel])).values()];
  return { data, error, refetch, hasMore };
}

export const useCatalogueRooms = (hotelId: string | null | undefined) =>
  useQuery({
    queryKey: builderKey('hotel-rooms', hotelId),
    queryFn: () => readList<CatalogueRoomType>('/hotels/rooms', { hotelId, limit: 100 }),
    staleTime: FIVE_MINUTES,
    enabled: Boolean(hotelId),
  });

export type RoomPricingRequest = {
  hotelId: string | null | undefined;
  checkIn: CalendarDayKey | null | undefined;
  /** Without one the day of check-in is priced. */
  checkOut?: CalendarDayKey | null;
  /** Without one every room type is priced. */
  roomId?: string | null;
};

/**
 * Checks none of its inputs: the caller must have a hotel and a check-in day.
 */
export async function fetchRoomPricing(request: RoomPricingRequest): Promise<RoomRateQuote> {
  const { hotelId, checkIn, checkOut, roomId } = request;
  const params = {
    hotelId,
    checkInDate: checkIn,
    checkOutDate: checkOut || checkIn,
    ...(roomId && { roomIds: roomId }),
  };
  const { data: answer } = await api.get('/hotels/rooms/pricing', { params });
  // A missing `success` flag is accepted as long as there is data; an explicit false fails with
  // the service's own message.
  if (answer?.success !== false && answer?.data) return answer.data;
  throw new AnswerError(answer?.msg || 'The rate card could not be read.');
}

/**
 * Stricter than the request type: without a room nothing is fetched, whereas `fetchRoomPricing`
 * then asks for every room type.
 */
export const useRoomPricing = ({ hotelId, checkIn, checkOut, roomId }: RoomPricingRequest) =>
  useQuery({
    queryKey: builderKey('room-pricing', { hotelId, checkIn, checkOut, roomId }),
    queryFn: () => fetchRoomPricing({ hotelId, checkIn, checkOut, roomId }),
    staleTime: FIVE_MINUTES,
    retry: 1,
    enabled: Boolean(hotelId && checkIn && roomId),
  });
