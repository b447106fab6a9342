/*
 * Writes the caption that goes under a selling price, leaving the margin itself to marginOf.
 */
import { formatMoney } from '@/core/money/formatMoney';
import { marginOf } from '@/models/vehicles/vehiclePrices';

/** "Cost ₹100 · 25% markup". */
export function costLine(cost: unknown, selling: unknown, currency: string): string {
  // A null percentage means there is no cost to compare with, as for a cost of 0.
  const { pct } = marginOf(cost, selling);
  return pct === null ? 'No cost recorded' : `Cost ${formatMoney(cost, currency)} · ${Math.round(pct)}% markup`;
}
