/*
 * Reads and changes the fleet through React Query. Every key starts with 'vehicles', and both
 * writes hand that prefix to useWrite, so one write reaches the list, the details, the seasons,
 * the prices and the commitments. Reads that belong to one vehicle stay switched off while its id
 * is ''.
 */
import { useInfiniteQuery, useQuery } from '@tanstack/react-query';

import { api } from '@/core/api/api';
import { metaPages, readAllPages } from '@/core/api/metaPages';
import { readData } from '@/core/api/readData';
import { useWrite } from '@/core/api/refresh';
import { addDaysKey, type CalendarDayKey, todayKey } from '@/core/dates/dayKey';
import type { CatalogueVehicle } from './CatalogueVehicle';
import type { VehicleSeason, VehicleSeasonalPrice } from './seasonalPrices';
import { type VehicleFilter, vehicleListParams } from './vehicleListParams';

/**
 * A new key has to start with 'vehicles' as well, or the writes below would not reach its data.
 */
const vehicleKeys = {
  all: ['vehicles'],
  // Each pair of search and filter keeps its own pages in the cache.
  list: (search: string, filter: VehicleFilter) => ['vehicles', 'list', { search, filter }],
  detail: (vehicleId: string) => ['vehicles', 'detail', vehicleId],
  seasons: () => ['vehicles', 'seasons'],
  seasonal: (vehicleId: string) => ['vehicles', 'seasonal', vehicleId],
  // The start day is part of the key, so a new day causes a new read instead of showing
  // yesterday's period.
  commitments: (vehicleId: string, startDay: CalendarDayKey) => ['vehicles', 'commitments', vehicleId, startDay],
};

/** How far ahead a vehicle's commitments are read. */
export const COMMITMENT_DAYS = 30;

const MAX_PAGES = 20;

/** A booking or a quotation that uses a vehicle. */
export type VehicleCommitment = {
  id: string;
  reference?: string;
  customer?: string;
  startDate?: string;
  endDate?: string;
};
export type VehicleAvailability = {
  hasConflict: boolean;
  bookings: VehicleCommitment[];
  quotations: VehicleCommitment[];
};

/** How the listed vehicles divide. */
type OwnershipCounts = { ownCount?: number; supplierCount?: number };

/**
 * Encoding keeps an id that contains a slash or a question mark within its one path segment.
 */
const pathOf = (vehicleId: string) => `/vehicles/${encodeURIComponent(vehicleId)}`;

export const useVehicleList = (search: string, filter: VehicleFilter) =>
  useInfiniteQuery({
    queryKey: vehicleKeys.list(search, filter),
    ...metaPages<CatalogueVehicle, OwnershipCounts>('/vehicles', vehicleListParams(search, filter)),
  });

export const useVehicle = (vehicleId: string) =>
  useQuery({
    queryKey: vehicleKeys.detail(vehicleId),
    queryFn: () => readData<CatalogueVehicle>(pathOf(vehicleId)),
    enabled: vehicleId !== '',
  });

/** The agency's seasons, the same for all its vehicles. */
export const useVehicleSeasons = () =>
  useQuery({
    queryKey: vehicleKeys.seasons(),
    queryFn: () => readAllPages<VehicleSeason>('/seasons', { sort: 'startDate' }, MAX_PAGES),
  });

export const useVehicleSeasonalPricing = (vehicleId: string) =>
  useQuery({
    queryKey: vehicleKeys.seasonal(vehicleId),
    queryFn: async () => {
      const path = `/seasonal-pricing/vehicle/${encodeURIComponent(vehicleId)}`;
      // Null becomes an empty list, so callers can loop over the data without a check.
      return (await readData<VehicleSeasonalPrice[] | null>(path)) ?? [];
    },
    enabled: vehicleId !== '',
  });

/** What uses the vehicle from today on. */
export function useVehicleCommitments(vehicleId: string) {
  // Worked out on each render: on 1 March the period runs to 31 March, and the first render after
  // midnight moves both ends on.
  const startDate = todayKey();
  const endDate = addDaysKey(startDate, COMMITMENT_DAYS);
  return useQuery({
    queryKey: vehicleKeys.commitments(vehicleId, startDate),
    queryFn: () => readData<VehicleAvailability>(`${pathOf(vehicleId)}/availability`, { startDate, endDate }),
    enabled: vehicleId !== '',
  });
}

/**
 * Sends only the flag that changes, such as `available`, so an outdated value of the other is not
 * written back.
 */
export const useSetVehicleFlag = () =>
  useWrite(
    ({ id, flag, value }: { id: string; flag: 'active' | 'available'; value: boolean }) =>
      api.put(pathOf(id), { [flag]: value }),
    [vehicleKeys.all],
  );

export const useArchiveVehicle = () =>
  useWrite((vehicleId: string) => api.delete(pathOf(vehicleId)), [vehicleKeys.all]);
