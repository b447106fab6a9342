/*
 * Reads the money of one booking amendment and shapes it into a line for the pricing view. The
 * item builder takes its figures from the same function that the totals sum, so list and totals
 * agree. Amounts are the change itself, so a negative revenue is money given back.
 */
import { toNumber } from '@/core/money/toNumber';
import { joined } from '@/core/text/joined';
import { toNum } from '@/models/line/toNum';
import type { BookingAmendment } from '@/records/bookings/BookingAmendment';

import { dotted } from '../lines/dotted';
import type { PricingComponentItem } from './PricingFigures';

const AMENDMENT_TYPE_LABELS: Readonly<Record<string, string>> = {
  date_change: 'Date change',
  passenger_change: 'Passenger change',
  service_addition: 'Service addition',
  service_removal: 'Service removal',
  service_upgrade: 'Service upgrade',
  service_downgrade: 'Service downgrade',
  supplier_change: 'Supplier change',
  emergency_expense: 'Emergency expense',
  other: 'Other change',
};

/** A credit is negative. What was paid as an expense is counted there, not as a cost here. */
export function amendmentMoney({ costImpact, tax }: BookingAmendment): { revenue: number; cost: number; tax: number } {
  const { quantity, totalSellingPrice, sellingPrice, netChange, costSource, totalCostPrice, costPrice } =
    costImpact ?? {};
  // A stored total wins even when it is 0, since ?? skips no zero. Otherwise the unit price is
  // multiplied, with a missing or zero quantity as 1: 500 × 2 gives 1000. Null means that neither
  // price was readable, which lets revenue fall back to the net change.
  const total = (whole: unknown, each: unknown) => {
    const unit = toNumber(each);
    return toNumber(whole) ?? (unit === null ? null : unit * (toNum(quantity) || 1));
  };
  return {
    revenue: total(totalSellingPrice, sellingPrice) ?? toNum(netChange),
    cost: costSource === 'expenses' ? 0 : (total(totalCostPrice, costPrice) ?? 0),
    tax: toNum(tax?.totalTax),
  };
}

export function amendmentItem(amendment: BookingAmendment): PricingComponentItem {
  const { amendmentNumber, description, amendmentType, status } = amendment;
  const { revenue, cost } = amendmentMoney(amendment);
  return {
    name: joined([amendmentNumber, description], ' — ') || 'Amendment',
    detail: dotted(AMENDMENT_TYPE_LABELS[amendmentType ?? ''] ?? amendmentType, status, revenue < 0 && 'credit'),
    cost,
    selling: revenue,
    qty: 1,
  };
}
