import { useQuery } from '@tanstack/react-query';

import { api } from '@/core/api/api';
import { AnswerError } from '@/core/api/apiErrors';
import { readData, readList } from '@/core/api/readData';
import type { CalendarDayKey } from '@/core/dates/dayKey';
import type { MoneyAmount } from '@/core/money/toNumber';
import type { VehiclePricingQuote } from '@/models/transport/VehicleRateCard';
import type { CatalogueVehicle } from '@/models/vehicles/CatalogueVehicle';
import type { VehicleAvailability } from '@/models/vehicles/vehicleQueries';
import { A_MINUTE, builderKey, FIVE_MINUTES } from '../builder/builderKeys';
import { searchParams } from '../builder/searchParams';

type VehicleId = string | null | undefined;

/** A vehicle on the days of a trip; without a last day, on the first alone. */
export type VehicleDays = {
  vehicleId: VehicleId;
  startDate: CalendarDayKey | null | undefined;
  endDate?: CalendarDayKey | null;
};

const NO_CLASH: VehicleAvailability = { hasConflict: false, bookings: [], quotations: [] };

const pathOf = (vehicleId: VehicleId) => `/vehicles/${encodeURIComponent(vehicleId ?? '')}`;

const isOnOffer = ({ active, available, archived }: CatalogueVehicle) =>
  active !== false && available !== false && !archived;

export const useFleetVehicles = (search: string) =>
  useQuery({
    queryKey: builderKey('vehicles', search),
    queryFn: async () => {
      const params = { limit: 100, active: 'true', available: 'true', ...searchParams(search) };
      return (await readList<CatalogueVehicle>('/vehicles', params)).filter(isOnOffer);
    },
    staleTime: A_MINUTE,
  });

export const useFleetVehicle = (vehicleId: VehicleId) =>
  useQuery({
    queryKey: builderKey('vehicle', vehicleId),
    queryFn: () => readData<CatalogueVehicle>(pathOf(vehicleId)),
    staleTime: FIVE_MINUTES,
    enabled: Boolean(vehicleId),
  });

export const useVehicleRateCard = ({ vehicleId, startDate, endDate }: VehicleDays) =>
  useQuery({
    queryKey: builderKey('vehicle-pricing', { vehicleId, startDate, endDate }),
    queryFn: async (): Promise<VehiclePricingQuote> => {
      const params = { vehicleId, startDate, endDate: endDate || startDate };
      const { data: answer } = await api.get('/vehicle-pricing/calculate', { params });
      if (answer?.success !== false && answer?.data) return answer.data;
      throw new AnswerError(answer?.message || 'Seasonal pricing could not be loaded.');
    },
    staleTime: FIVE_MINUTES,
    retry: 1,
    enabled: Boolean(vehicleId && startDate),
  });

/** Only a hint to the consultant: what can't be read counts as no clash. */
export const useVehicleAvailability = ({ vehicleId, startDate, endDate }: VehicleDays) =>
  useQuery({
    queryKey: builderKey('vehicle-availability', { vehicleId, startDate, endDate }),
    queryFn: (): Promise<VehicleAvailability> =>
      api.get(`${pathOf(vehicleId)}/availability`, { params: { startDate, endDate: endDate || startDate } }).then(
        ({ data: answer }) => (answer?.success === true && answer.data) || NO_CLASH,
        () => NO_CLASH,
      ),
    staleTime: A_MINUTE,
    retry: false,
    enabled: Boolean(vehicleId && startDate),
  });

export type ServiceTrip = { vehicleId: string; startDate: CalendarDayKey; endDate: CalendarDayKey; serviceId: string };
export type ServiceTripPrice = { costPrice?: MoneyAmount; sellingPrice?: MoneyAmount };

/** The price of one service of a vehicle in the trip's season, or null where it can't be had. */
export const fetchServiceTripPrice = (trip: ServiceTrip): Promise<ServiceTripPrice | null> =>
  api.post('/vehicle-pricing/calculate-trip', trip).then(
    ({ data: answer }) => (answer?.success === false ? null : (answer?.data?.pricing ?? null)),
    () => null,
  );
