import type { MoneyAmount } from '@/core/money/toNumber';

/** A priced service of a vehicle, such as an airport transfer. */
export type VehicleService = {
  _id?: string;
  name?: string;
  description?: string;
  costPrice?: MoneyAmount;
  baseCostPrice?: MoneyAmount;
  sellingPrice?: MoneyAmount;
  /** Missing counts as true. */
  active?: boolean;
  limits?: { maxKm?: MoneyAmount; maxHours?: MoneyAmount };
};

export type OperationalRates = {
  distanceRate?: { costPerKm?: MoneyAmount; sellingPerKm?: MoneyAmount };
  timeRate?: { costPerHour?: MoneyAmount; sellingPerHour?: MoneyAmount };
  driverAllowance?: { costPerDay?: MoneyAmount; sellingPerDay?: MoneyAmount };
  nightHalt?: { costPerNight?: MoneyAmount; sellingPerNight?: MoneyAmount };
  minKmPerDay?: MoneyAmount;
};

export type VehiclePricing = {
  currency?: string;
  taxRate?: MoneyAmount;
  services?: VehicleService[];
  operationalRates?: OperationalRates;
};

type VehicleImage = {
  assetId?: string;
  blobName?: string;
  url?: string;
  caption?: string;
  label?: string;
  displayOrder?: number;
};

/** A vehicle of the agency's fleet, as the service sends it. */
export type CatalogueVehicle = {
  _id: string;
  name?: string;
  make?: string;
  model?: string;
  variant?: string;
  year?: number;
  type?: string;
  category?: string;
  regNumber?: string;
  capacity?: number;
  luggage?: number;
  /** Missing when nobody recorded it. */
  ac?: boolean;
  fuelType?: string;
  transmission?: string;
  features?: string[];
  description?: string;
  internalNotes?: string;
  baseLocation?: string;
  ownershipType?: 'own' | 'supplier';
  supplier?: { name?: string; contactName?: string; phone?: string; email?: string; costPrice?: MoneyAmount };
  provider?: string;
  driver?: { name?: string; phone?: string; licenseNumber?: string };
  archived?: boolean;
  /** Offered to new quotations. Missing counts as true. */
  active?: boolean;
  /** Missing counts as true. */
  available?: boolean;
  compliance?: { insuranceExpiry?: string; permitExpiry?: string; fitnessExpiry?: string; pucExpiry?: string };
  pricing?: VehiclePricing;
  images?: VehicleImage[];
  createdAt?: string;
  updatedAt?: string;
};
