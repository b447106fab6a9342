import type { StoredRoute } from './TransportRoute';

/** Decimal objects of the service are turned into texts before a transfer is read. */
type Amount = string | number;
type Opaque = Record<string, unknown>;

/** A transfer as a package option stores it. */
export type TransportationEntry = {
  _id?: string;
  id?: string | number;
  strategy?: string;
  transportMode?: string;
  pricingBasis?: string;
  transferType?: string;
  vehicleId?: string | null;
  vehicleType?: string;
  vehicleName?: string;
  capacity?: number | null;
  /** Trip days, from 1. */
  validity?: { startDay?: number; endDay?: number } | null;
  /** The start day of older transfers. */
  day?: number;
  /** The note of the day on which the transfer starts. */
  description?: string;
  quantity?: number;
  costPrice?: Amount;
  sellingPrice?: Amount;
  priceOverridden?: boolean;
  provider?: string;
  route?: StoredRoute | null;
  selectedService?: { serviceId?: string; serviceName?: string; basePrice?: Amount } | null;
  customConfig?: {
    rateType?: string;
    calculationBase?: { expectedKm?: Amount; expectedHours?: Amount; numberOfDays?: number };
    appliedRates?: {
      distanceRate?: Amount;
      sellingDistanceRate?: Amount;
      dailyRate?: Amount;
      sellingDailyRate?: Amount;
      hourlyRate?: Amount;
      sellingHourlyRate?: Amount;
    };
  } | null;
  driverAllowance?: Amount | null;
  parkingTolls?: Amount | null;
  nightHaltCharges?: Amount | null;
  rateContext?: Opaque | null;
  plannerRef?: Opaque;
  /** Decides the tax of the transfer; missing means the country of the trip. */
  supplyCountry?: string;
};

/** The keys that `toBackendLine` writes anew each time. */
export const WRITTEN_KEYS: readonly (keyof TransportationEntry)[] = [
  'strategy',
  'transportMode',
  'pricingBasis',
  'transferType',
  'vehicleId',
  'vehicleType',
  'vehicleName',
  'capacity',
  'validity',
  'description',
  'quantity',
  'costPrice',
  'sellingPrice',
  'priceOverridden',
  'provider',
  'route',
  'selectedService',
  'customConfig',
  'driverAllowance',
  'parkingTolls',
  'nightHaltCharges',
  'rateContext',
];
