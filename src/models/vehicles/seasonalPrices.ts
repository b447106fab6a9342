/*
 * Prepares a vehicle's seasonal prices for display: the season a price belongs to, when that
 * season runs and the ways in which it is priced. Ids may come as `_id` or `id`, and a price may
 * hold its season as an id or as a record, so both are reduced to one string before they are
 * compared.
 */
import { formatRange } from '@/core/dates/formatRange';
import type { MoneyAmount } from '@/core/money/toNumber';
import type { Stored } from '@/core/values/Stored';

import { entriesOf } from '../line/entriesOf';
import { toNum } from '../line/toNum';

type Price = Stored<{ costPrice: MoneyAmount; sellingPrice: MoneyAmount }>;

/** A season of the agency. */
export type VehicleSeason = Stored<{
  _id: string;
  id: string;
  name: string;
  startDate: string;
  endDate: string;
  /** "Annually" for one that comes back every year. */
  recurring: string;
}>;

/** What a vehicle costs in one season. */
export type VehicleSeasonalPrice = Stored<{
  _id: string;
  id: string;
  seasonId: string | Stored<{ _id: string; id: string }>;
  currency: string;
  perDay: Price & Stored<{ minKmPerDay: MoneyAmount }>;
  fixedRate: Price & Stored<{ notes: string }>;
  serviceOverrides: readonly (Price & Stored<{ serviceId: string; serviceName: string }>)[];
}>;

const idOf = (record: Pick<VehicleSeason, '_id' | 'id'>) => String(record._id || record.id || '');

export function seasonOf({ seasonId }: VehicleSeasonalPrice, seasons: readonly VehicleSeason[]): VehicleSeason | null {
  // `typeof null` is 'object' too, so a null reference becomes {} and ends as an empty id.
  const id = typeof seasonId === 'object' ? idOf(seasonId ?? {}) : seasonId;
  // The id is tested first: without that, an empty reference would match a season that has no id
  // either.
  return (id && seasons.find((season) => idOf(season) === id)) || null;
}

export function vehicleSeasonPeriod({ startDate, endDate }: VehicleSeason, now: Date = new Date()): string {
  return formatRange(startDate, endDate, now);
}

/** One way in which the vehicle is priced in a season; `cost` is as stored. */
export type SeasonMode = { key: string; label: string; cost?: MoneyAmount | null; selling: number; hint?: string };

export function seasonModes({ perDay, fixedRate, serviceOverrides }: VehicleSeasonalPrice): SeasonMode[] {
  const minKm = toNum(perDay?.minKmPerDay);
  // `selling` becomes a number for the filter below, and an empty hint leaves the key out
  // altogether.
  const mode = (key: string, label: string, price: Price | null | undefined, hint?: string | null): SeasonMode => ({
    key,
    label,
    cost: price?.costPrice,
    selling: toNum(price?.sellingPrice),
    ...(hint && { hint }),
  });
  // A mode without a selling price above 0 is dropped, along with its hint.
  return [
    mode('perDay', 'Per day', perDay, minKm > 0 ? `Minimum ${minKm} km a day` : ''),
    mode('fixed', 'Fixed rate', fixedRate, fixedRate?.notes),
    ...entriesOf(serviceOverrides).map((price) =>
      mode(`svc:${price.serviceId}`, price.serviceName || 'Service', price),
    ),
  ].filter(({ selling }) => selling > 0);
}
