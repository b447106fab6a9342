/*
 * Derives the price figures shown for a vehicle from its stored pricing. Amounts may be text or
 * missing, so they pass through toNum before they are compared. In the headline, the rate rows and
 * the service limits, a figure of 0 or less counts as not set.
 */
import type { MoneyAmount } from '@/core/money/toNumber';

import { entriesOf } from '../line/entriesOf';
import { toNum } from '../line/toNum';
import type { CatalogueVehicle, OperationalRates, VehiclePricing, VehicleService } from './CatalogueVehicle';

type Maybe<T> = T | null | undefined;

export function activeServices(pricing: Maybe<VehiclePricing>): VehicleService[] {
  // Only a stored false takes a service out; null counts like a missing flag.
  return entriesOf(pricing?.services).filter(({ active }) => active !== false);
}

function lowestServicePrice(pricing: Maybe<VehiclePricing>): number | null {
  const prices = activeServices(pricing)
    .map(({ sellingPrice }) => toNum(sellingPrice))
    .filter((price) => price > 0);
  // Math.min of nothing is Infinity, so an empty list has to give null.
  return prices.length > 0 ? Math.min(...prices) : null;
}

export type PriceHeadline = { label: string; amount: number; unit: string };

export function vehiclePriceHeadline({ pricing }: CatalogueVehicle): PriceHeadline | null {
  const lowest = lowestServicePrice(pricing);
  // Any priced service wins over the distance rate, even when the rate is the smaller number.
  if (lowest !== null) return { label: 'Starting from', amount: lowest, unit: '' };
  const perKm = toNum(pricing?.operationalRates?.distanceRate?.sellingPerKm);
  return perKm > 0 ? { label: 'Distance rate', amount: perKm, unit: ' / km' } : null;
}

/** A running rate, its prices as stored. */
export type RateRow = {
  key: 'distance' | 'time' | 'driver' | 'night';
  label: string;
  unit: string;
  cost?: MoneyAmount | null;
  selling?: MoneyAmount | null;
};

export function rateRows(rates: Maybe<OperationalRates>): RateRow[] {
  // Missing rates leave the prices undefined, and the filter at the end then removes those rows.
  const { distanceRate, timeRate, driverAllowance, nightHalt } = rates ?? {};
  const rows: RateRow[] = [
    {
      key: 'distance',
      label: 'Distance',
      unit: 'per km',
      cost: distanceRate?.costPerKm,
      selling: distanceRate?.sellingPerKm,
    },
    { key: 'time', label: 'Time', unit: 'per hour', cost: timeRate?.costPerHour, selling: timeRate?.sellingPerHour },
    {
      key: 'driver',
      label: 'Driver allowance',
      unit: 'per day',
      cost: driverAllowance?.costPerDay,
      selling: driverAllowance?.sellingPerDay,
    },
    {
      key: 'night',
      label: 'Night halt',
      unit: 'per night',
      cost: nightHalt?.costPerNight,
      selling: nightHalt?.sellingPerNight,
    },
  ];
  // The selling price alone decides: a rate with just a cost is not listed.
  return rows.filter(({ selling }) => toNum(selling) > 0);
}

/** "80 km · 8 hrs". */
export function serviceLimits({ limits }: VehicleService): string {
  const maxKm = toNum(limits?.maxKm);
  const maxHours = toNum(limits?.maxHours);
  // An unset limit turns into false and is filtered out before joining, so 80 km alone has no
  // separator.
  return [maxKm > 0 && `${maxKm} km`, maxHours > 0 && `${maxHours} hrs`].filter(Boolean).join(' · ');
}

/** `pct` is a share of the cost; other margins are shares of the selling price. */
export function marginOf(cost: unknown, selling: unknown): { amount: number; pct: number | null } {
  const base = toNum(cost);
  const amount = toNum(selling) - base;
  // A cost of 1000 sold at 1250 gives 250 and 25 percent. Without a cost above 0 there is nothing
  // to divide by, so the share is null.
  return { amount, pct: base > 0 ? (amount / base) * 100 : null };
}
