import { useQuery } from '@tanstack/react-query';

import { api } from '@/core/api/api';
import { AnswerError } from '@/core/api/apiErrors';
import { readList } from '@/core/api/readData';
import type { CalendarDayKey } from '@/core/dates/dayKey';
import type { CatalogueHotel, CatalogueRoomType } from '@/models/hotels/CatalogueHotel';
import type { RoomRateQuote } from '@/models/stays/rates/RoomRateQuote';
import { A_MINUTE, builderKey, FIVE_MINUTES } from '../builder/builderKeys';
import { searchParams } from '../builder/searchParams';

export const useCatalogueHotels = (search: string) =>
  useQuery({
    queryKey: builderKey('hotels', search),
    queryFn: () => readList<CatalogueHotel>('/hotels', { limit: 50, isActive: true, ...searchParams(search) }),
    staleTime: A_MINUTE,
  });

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

export async function fetchRoomPricing(request: RoomPricingRequest): Promise<RoomRateQuote> {
  const { hotelId, checkIn, checkOut, roomId } = request;
  const params = {
    hotelId,
    checkInDate: checkIn,
    checkOutDate: checkOut || checkIn,
    ...(roomId && { roomIds: roomId }),
  };
  const { data: answer } = await api.get('/hotels/rooms/pricing', { params });
  if (answer?.success !== false && answer?.data) return answer.data;
  throw new AnswerError(answer?.msg || 'The rate card could not be read.');
}

export const useRoomPricing = ({ hotelId, checkIn, checkOut, roomId }: RoomPricingRequest) =>
  useQuery({
    queryKey: builderKey('room-pricing', { hotelId, checkIn, checkOut, roomId }),
    queryFn: () => fetchRoomPricing({ hotelId, checkIn, checkOut, roomId }),
    staleTime: FIVE_MINUTES,
    retry: 1,
    enabled: Boolean(hotelId && checkIn && roomId),
  });
