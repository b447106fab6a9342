/*
 * Reads and changes the hotel catalogue through React Query. Each read has a key under `hotels`;
 * each write hands the shared prefix to `useWrite`, so a successful change makes the open hotel
 * queries read again. Reads for one hotel wait until its id is not empty.
 */
import { useInfiniteQuery, useQuery } from '@tanstack/react-query';

import { api } from '@/core/api/api';
import { metaPages, readAllPages } from '@/core/api/metaPages';
import { readData } from '@/core/api/readData';
import { useWrite } from '@/core/api/refresh';
import type { CatalogueHotel, CatalogueRoomType } from './CatalogueHotel';
import type { HotelPerformance } from './HotelPerformance';
import { type HotelFilter, hotelListParams } from './hotelListParams';
import type { HotelSeason, RateOverride } from './seasonRates';

/**
 * React Query matches keys by their beginning, so `all` covers every key below. A new key must
 * also start with `hotels`, or writes would leave its data outdated.
 */
const hotelKeys = {
  all: ['hotels'],
  list: (search: string, filter: HotelFilter) => ['hotels', 'list', { search, filter }],
  detail: (hotelId: string) => ['hotels', 'detail', hotelId],
  rooms: (hotelId: string) => ['hotels', 'rooms', hotelId],
  seasons: () => ['hotels', 'seasons'],
  overrides: (hotelId: string) => ['hotels', 'overrides', hotelId],
  performance: (hotelId: string, range: string) => ['hotels', 'performance', hotelId, range],
};

const MAX_PAGES = 50;

/**
 * Encoding keeps an id within one segment of the path: `a/b` with `/status` gives
 * `/hotels/a%2Fb/status`.
 */
const pathOf = (hotelId: string, more = '') => `/hotels/${encodeURIComponent(hotelId)}${more}`;

export const useHotelList = (search: string, filter: HotelFilter) =>
  useInfiniteQuery({
    queryKey: hotelKeys.list(search, filter),
    ...metaPages<CatalogueHotel>('/hotels', hotelListParams(search, filter)),
  });

export const useHotel = (hotelId: string) =>
  useQuery({
    queryKey: hotelKeys.detail(hotelId),
    queryFn: () => readData<CatalogueHotel>(pathOf(hotelId)),
    enabled: hotelId !== '',
  });

export const useHotelRooms = (hotelId: string) =>
  useQuery({
    queryKey: hotelKeys.rooms(hotelId),
    // One request for up to 100 room types, unlike the seasons and overrides, which go through
    // `readAllPages`.
    queryFn: () => readData<CatalogueRoomType[]>('/hotels/rooms', { hotelId, limit: 100 }),
    enabled: hotelId !== '',
  });

/** The agency's seasons, the same for all its hotels. */
export const useHotelSeasons = () =>
  useQuery({
    queryKey: hotelKeys.seasons(),
    queryFn: () => readAllPages<HotelSeason>('/hotels/seasons', { active: true, sort: 'startDate' }, MAX_PAGES),
  });

export const useHotelRateOverrides = (hotelId: string) =>
  useQuery({
    queryKey: hotelKeys.overrides(hotelId),
    queryFn: () => readAllPages<RateOverride>('/hotels/price-overrides', { hotelId }, MAX_PAGES),
    enabled: hotelId !== '',
  });

export const useHotelPerformance = (hotelId: string, range: string) =>
  useQuery({
    queryKey: hotelKeys.performance(hotelId, range),
    // `pathOf` already starts with `/hotels`, so this reads `/analytics/hotels/<id>/performance`.
    // The range is part of the key too, so each period is cached separately.
    queryFn: () => readData<HotelPerformance>(`/analytics${pathOf(hotelId, '/performance')}`, { range }),
    enabled: hotelId !== '',
  });

/**
 * Callers pass a boolean, but the service takes the words `active` and `inactive`.
 */
export const useSetHotelStatus = () =>
  useWrite(
    ({ id, active }: { id: string; active: boolean }) =>
      api.patch(pathOf(id, '/status'), { status: active ? 'active' : 'inactive' }),
    [hotelKeys.all],
  );

export const useDeleteHotel = () => useWrite((hotelId: string) => api.delete(pathOf(hotelId)), [hotelKeys.all]);

export const useRestoreHotel = () =>
  useWrite((hotelId: string) => api.post(pathOf(hotelId, '/restore')), [hotelKeys.all]);
