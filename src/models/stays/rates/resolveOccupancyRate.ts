import { round2 } from '@/core/money/moneyRounding';
import type { Occupancy } from '@/models/line/PartyCounts';

export type RoomOccupancy = Occupancy | 'sharing';
/** The rate card's nightly rates by occupancy. */
export type OccupancyRates = Partial<Record<Occupancy, number | string | null>>;
/** `value` is a percentage for the type "percentage", otherwise an amount. */
export type SingleSupplement = { type?: string | null; value?: number | string | null };

export type OccupancyRate = { rate: number; source: 'occupancy' | 'single_supplement' | 'base' };

type Request = {
  baseRate?: unknown;
  occupancy?: string;
  occupancyRates?: OccupancyRates | null;
  singleSupplement?: SingleSupplement | null;
};

/** The nightly rate of an occupancy: its own on the rate card, else the base rate, with the supplement for a single. */
export function resolveOccupancyRate({
  baseRate,
  occupancy,
  occupancyRates,
  singleSupplement,
}: Request): OccupancyRate {
  const base = Number(baseRate) || 0;

  const own = Number(occupancyRates?.[occupancy as Occupancy]);
  if (Number.isFinite(own) && own > 0) return { rate: own, source: 'occupancy' };

  const value = Number(singleSupplement?.value);
  if (occupancy === 'single' && singleSupplement?.type && value > 0) {
    const rate = singleSupplement.type === 'percentage' ? base * (1 + value / 100) : base + value;
    return { rate: round2(rate), source: 'single_supplement' };
  }
  return { rate: base, source: 'base' };
}
