import type { MoneyAmount } from '@/core/money/toNumber';
import type { Stored } from '@/core/values/Stored';

/** A priced service of a vehicle, such as an airport transfer. */
export type VehicleService = Stored<{
  _id: string;
  name: string;
  description: string;
  costPrice: MoneyAmount;
  baseCostPrice: MoneyAmount;
  sellingPrice: MoneyAmount;
  /** Missing counts as true. */
  active: boolean;
  limits: Stored<{ maxKm: MoneyAmount; maxHours: MoneyAmount }>;
}>;

export type OperationalRates = Stored<{
  distanceRate: Stored<{ costPerKm: MoneyAmount; sellingPerKm: MoneyAmount }>;
  timeRate: Stored<{ costPerHour: MoneyAmount; sellingPerHour: MoneyAmount }>;
  driverAllowance: Stored<{ costPerDay: MoneyAmount; sellingPerDay: MoneyAmount }>;
  nightHalt: Stored<{ costPerNight: MoneyAmount; sellingPerNight: MoneyAmount }>;
  minKmPerDay: MoneyAmount;
}>;

export type VehiclePricing = Stored<{
  currency: string;
  taxRate: MoneyAmount;
  services: readonly VehicleService[];
  operationalRates: OperationalRates;
}>;

type VehicleImage = Stored<{
  assetId: string;
  blobName: string;
  url: string;
  caption: string;
  label: string;
  displayOrder: number;
}>;

/** A vehicle of the agency's fleet, as the service sends it. */
export type CatalogueVehicle = { _id: string } & Stored<{
  name: string;
  make: string;
  model: string;
  variant: string;
  year: number;
  type: string;
  category: string;
  regNumber: string;
  capacity: number;
  luggage: number;
  /** Missing when nobody recorded it. */
  ac: boolean;
  fuelType: string;
  transmission: string;
  features: readonly string[];
  description: string;
  internalNotes: string;
  baseLocation: string;
  ownershipType: 'own' | 'supplier';
  supplier: Stored<{ name: string; contactName: string; phone: string; email: string; costPrice: MoneyAmount }>;
  provider: string;
  driver: Stored<{ name: string; phone: string; licenseNumber: string }>;
  archived: boolean;
  /** Offered to new quotations. Missing counts as true. */
  active: boolean;
  /** Missing counts as true. */
  available: boolean;
  compliance: Stored<{ insuranceExpiry: string; permitExpiry: string; fitnessExpiry: string; pucExpiry: string }>;
  pricing: VehiclePricing;
  images: readonly VehicleImage[];
  createdAt: string;
  updatedAt: string;
}>;
