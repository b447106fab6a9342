/*
 * Turns a transfer as it is stored into the line the editor works on. The mode is found first,
 * because mode and stored rates decide the pricing strategy; the strategy and the length of the
 * span then decide whether a missing day rate or a daily kilometre minimum is worked out from the
 * prices. Keys that the editor has no use for travel along under stored, and fromStored swaps the
 * id for a draft key.
 */
import { roundTo } from '@/core/money/moneyRounding';

import { toNum } from '../line/toNum';
import { readSpan, spanDays } from './daySpan';
import { effectiveTransferType, getBasis, getMode, inferMode } from './getMode';
import { type TransportationEntry, WRITTEN_KEYS } from './TransportationEntry';
import { type TransportDetails, type TransportLine, transportKey } from './TransportLine';
import { readRoute } from './TransportRoute';
import type { PricingStrategyKey, TransportMode } from './transportVocabulary';

/** A stored transfer in the editor's form, under the id it has there. */
export type EditorTransportLine = TransportDetails & { id: string };

/**
 * A rate type outside this table names no strategy; resolveStrategyType then judges by the stored
 * distance and day rates.
 */
const STRATEGY_BY_RATE_TYPE: Readonly<Record<string, PricingStrategyKey>> = {
  per_day: 'dayRate',
  flat: 'flat',
  per_km: 'customRates',
};

function resolveStrategyType(entry: TransportationEntry, mode: TransportMode): PricingStrategyKey {
  // A service is chosen from a fleet vehicle's card, so without a vehicle, or in a mode outside
  // the fleet, the entry becomes a flat price.
  if (entry.strategy === 'service_based') return mode.fromFleet && entry.vehicleId ? 'serviceType' : 'flat';
  const { rateType, calculationBase, appliedRates } = entry.customConfig ?? {};
  const named = STRATEGY_BY_RATE_TYPE[rateType ?? ''];
  if (named) return named;
  // Distance is asked before the day rate: an entry with 300 expected km and a daily rate as well
  // is priced by the kilometre.
  if (toNum(calculationBase?.expectedKm) > 0) return 'customRates';
  const hasDayRate = toNum(appliedRates?.sellingDailyRate) > 0 || toNum(appliedRates?.dailyRate) > 0;
  return hasDayRate ? 'dayRate' : 'flat';
}

/** The first trip day of a stored transfer. */
export function startDayOf(entry: TransportationEntry): number {
  // A day of 0 or one that is no number falls through to the next source, and in the end to day 1.
  return Number(entry.validity?.startDay) || Number(entry.day) || 1;
}

/** A price or rate as lines and entries hold it: "0" when unset. */
export function priceText(amount: string | number | null | undefined): string {
  return String(amount || '0');
}

/**
 * Null stays null and 0 becomes "0", while priceText makes "0" of both: an allowance agreed at 0
 * must stay apart from one never set.
 */
const textOrNull = (amount: string | number | null | undefined): string | null =>
  amount == null ? null : String(amount);

/**
 * The line takes up id, day and plannerRef by itself, so they must not turn up again among the
 * unread keys.
 */
const READ_KEYS = new Set<string>([...WRITTEN_KEYS, 'id', 'day', 'plannerRef']);

/** What the phone has no field for goes back as it came, but for keys that belong to one saved copy. */
function unreadKeys(entry: TransportationEntry): Record<string, unknown> | undefined {
  const unread = Object.entries(entry).filter(([key]) => !READ_KEYS.has(key) && !key.startsWith('_'));
  return unread.length > 0 ? Object.fromEntries(unread) : undefined;
}

/** The vehicle's daily minimum isn't stored, but shows in a price for more kilometres than were to be driven. */
function minKmPerDayOf({ costPrice, sellingPrice, customConfig }: TransportationEntry, days: number): number | null {
  const { calculationBase, appliedRates } = customConfig ?? {};
  // A price divided by its rate gives the kilometres charged. A cost of 9000 at 12 per km is 750
  // km; if 100 were expected over 3 days, the minimum was 250 a day. The selling side is asked
  // only when the cost side gives 0.
  const kmIn = (price: unknown, perKm: unknown) => (toNum(perKm) > 0 ? Math.round(toNum(price) / toNum(perKm)) : 0);
  const km = kmIn(costPrice, appliedRates?.distanceRate) || kmIn(sellingPrice, appliedRates?.sellingDistanceRate);
  return km > toNum(calculationBase?.expectedKm) ? km / days : null;
}

export function toEditorLine(entry: TransportationEntry, fallbackId: string): EditorTransportLine {
  const mode = getMode(inferMode(entry));
  const strategyType = resolveStrategyType(entry, mode);
  const { calculationBase, appliedRates } = entry.customConfig ?? {};
  const span = readSpan(startDayOf(entry), entry.validity?.endDay);
  const days = spanDays(span.start, span.end);
  const dayRate = (applied: unknown, price: unknown) => {
    // Without a stored rate the price is spread over the days: 5000 over 3 days gives 1666.67.
    const perDay = strategyType === 'dayRate' ? roundTo(toNum(price) / days, 2) : 0;
    return String(toNum(applied) || perDay);
  };
  const minKmPerDay = strategyType === 'customRates' ? minKmPerDayOf(entry, days) : null;
  const stored = unreadKeys(entry);

  return {
    id: String(entry._id || entry.id || fallbackId),
    mode: mode.key,
    strategyType,
    pricingBasis: getBasis(entry.pricingBasis).key,
    transferType: effectiveTransferType(entry),
    vehicleId: entry.vehicleId || null,
    vehicleType: entry.vehicleType || '',
    vehicleName: entry.vehicleName || '',
    capacity: entry.capacity || null,
    provider: entry.provider || '',
    serviceId: entry.selectedService?.serviceId || null,
    serviceName: entry.selectedService?.serviceName || null,
    serviceBasePrice: textOrNull(entry.selectedService?.basePrice),
    estimatedKm: toNum(calculationBase?.expectedKm) ? String(calculationBase?.expectedKm) : '',
    ...(minKmPerDay && { minKmPerDay }),
    costPricePerKm: priceText(appliedRates?.distanceRate),
    sellingPricePerKm: priceText(appliedRates?.sellingDistanceRate),
    costRatePerDay: dayRate(appliedRates?.dailyRate, entry.costPrice),
    sellingRatePerDay: dayRate(appliedRates?.sellingDailyRate, entry.sellingPrice),
    route: readRoute(entry.route),
    validityStartDay: span.start,
    validityEndDay: span.end,
    quantity: Number(entry.quantity) || 1,
    costPrice: priceText(entry.costPrice),
    sellingPrice: priceText(entry.sellingPrice),
    priceOverridden: Boolean(entry.priceOverridden),
    driverAllowance: textOrNull(entry.driverAllowance),
    parkingTolls: textOrNull(entry.parkingTolls),
    nightHaltCharges: textOrNull(entry.nightHaltCharges),
    rateContext: entry.rateContext ?? null,
    ...(entry.plannerRef && { plannerRef: entry.plannerRef }),
    ...(stored && { stored }),
  };
}

/** A stored transfer as a line of the draft. */
export function fromStored(entry: TransportationEntry): TransportLine {
  // The fallback id may be empty, because the id is dropped here and the draft key takes its
  // place.
  const { id: _, ...line } = toEditorLine(entry, '');
  return { ...line, key: transportKey() };
}
