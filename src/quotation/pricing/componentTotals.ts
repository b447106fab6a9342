/*
 * Adds up the cost and selling price of a package's stays, transport and flights, and puts a
 * component's markup on top. Each compute function reduces its list to one pair of totals through
 * totalsOf, and calculateItemPrice then turns such a pair and a markup setting into final price
 * and profit. Nothing is rounded here, so callers round once they have their sums.
 */
import { type StoredAmount, toNum } from '@/models/line/toNum';
import { getFlightLineCost, getTransportationLineCost } from '@/models/package/packageCost';
import type { PricingOption } from './PricingOption';

/** Sums over a component's lines, before its markup. */
export type ComponentTotals = { cost: number; selling: number };

export type MarkupMode = 'calculated' | 'manual';
/** In manual mode the adjustment is added to the component's selling total; it may be negative. */
export type MarkupSetting = { mode: MarkupMode; manualAdjustment: StoredAmount };

/** @public */
export const DEFAULT_MARKUP_SETTING: Readonly<MarkupSetting> = { mode: 'calculated', manualAdjustment: 0 };

export type ItemPrice = {
  costPrice: number;
  /** Before the markup. */
  sellingPrice: number;
  finalPrice: number;
  baseProfit: number;
  adjustmentProfit: number;
  totalProfit: number;
  isAdjusted: boolean;
};

/**
 * A missing list gives zero totals, so an option without flights needs no special case.
 */
function totalsOf<T>(
  lines: readonly T[] | null | undefined,
  costOf: (line: T) => number,
  sellingOf: (line: T) => number,
): ComponentTotals {
  let cost = 0;
  let selling = 0;
  for (const line of lines ?? []) {
    cost += costOf(line);
    selling += sellingOf(line);
  }
  return { cost, selling };
}

/**
 * A line without a quantity counts as one unit. Tolls, driver allowance and night halts are not
 * part of this selling amount.
 */
const unitsSold = (line: { sellingPrice?: StoredAmount; quantity?: StoredAmount }) =>
  toNum(line.sellingPrice) * toNum(line.quantity, 1);

/** A stay is stored with the totals of its rooms and nights. */
export function computeAccommodationTotals(option?: PricingOption | null): ComponentTotals {
  return totalsOf(
    option?.accommodations,
    (stay) => toNum(stay.costPrice),
    (stay) => toNum(stay.sellingPrice),
  );
}

export function computeTransportationTotals(option?: PricingOption | null): ComponentTotals {
  return totalsOf(option?.transportation, getTransportationLineCost, unitsSold);
}

export function computeFlightTotals(option?: PricingOption | null): ComponentTotals {
  return totalsOf(option?.flights, getFlightLineCost, unitsSold);
}

export function calculateItemPrice(
  cost?: StoredAmount,
  selling?: StoredAmount,
  setting?: MarkupSetting | null,
): ItemPrice {
  const costPrice = toNum(cost);
  const sellingPrice = toNum(selling);
  // In calculated mode a leftover adjustment is ignored. The adjustment applies once to the whole
  // component, not to each line: cost 800, selling 1000 and a manual -50 give a final price of
  // 950, a base profit of 200 and a total profit of 150.
  const adjustment = setting?.mode === 'manual' ? toNum(setting.manualAdjustment) : 0;
  const baseProfit = sellingPrice - costPrice;
  return {
    costPrice,
    sellingPrice,
    finalPrice: sellingPrice + adjustment,
    baseProfit,
    adjustmentProfit: adjustment,
    totalProfit: baseProfit + adjustment,
    isAdjusted: adjustment !== 0,
  };
}
