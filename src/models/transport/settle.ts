import { roundTo } from '@/core/money/moneyRounding';

import { toNum } from '../line/toNum';
import { distanceOf, isFleet, isSic, lineDays, type TransportDetails } from './TransportLine';
import type { VehicleRateCard } from './VehicleRateCard';

/** The price that a day rate comes to. Without a rate the typed price stands. */
function priceOverDays(rate: string, days: number, price: string): string {
  const perDay = toNum(rate);
  // A rate worked out from a stored price is rounded: the price stands as long as it still comes to that rate.
  if (perDay <= 0 || roundTo(toNum(price) / days, 2) === perDay) return price;
  return String(roundTo(perDay * days, 2));
}

/** Works out the prices that follow from a rate; typed prices stay as they are. */
export function settle<Line extends TransportDetails>(line: Line): Line {
  if (line.strategyType === 'dayRate') {
    const days = lineDays(line);
    return {
      ...line,
      costPrice: priceOverDays(line.costRatePerDay, days, line.costPrice),
      sellingPrice: priceOverDays(line.sellingRatePerDay, days, line.sellingPrice),
    };
  }
  if (line.strategyType === 'customRates' && toNum(line.estimatedKm) > 0) {
    const { km } = distanceOf(line);
    return {
      ...line,
      costPrice: String(roundTo(km * toNum(line.costPricePerKm), 2)),
      sellingPrice: String(roundTo(km * toNum(line.sellingPricePerKm), 2)),
    };
  }
  return line;
}

/**
 * Fills the rates that a fleet vehicle's line lacks from the vehicle's card, and settles it. With `extras` also the
 * driver's allowance and night halt, for the days of the line. What is set stays, but for allowances that are still the
 * card's own for the days that the line had before.
 */
export function seedFromCard<Line extends TransportDetails>(
  line: Line,
  card: VehicleRateCard | null | undefined,
  { extras = false, daysBefore = lineDays(line) }: { extras?: boolean; daysBefore?: number } = {},
): Line {
  if (!card || !isFleet(line) || !line.vehicleId) return line;
  const seeded = { ...line, minKmPerDay: card.minKmPerDay };
  const unset = (amount: string | null) => toNum(amount) <= 0;
  // An allowance of 0 was agreed; only an empty one wasn't.
  const isCards = (amount: string | null, before: number) => !amount || toNum(amount) === before;
  const days = lineDays(line);
  const driver = (length: number) => roundTo(card.driverPerDay * length, 2);
  const nights = (length: number) => roundTo(card.nightPerNight * (length - 1), 2);

  if (line.strategyType === 'customRates') {
    if (unset(line.costPricePerKm) && card.costPerKm > 0) seeded.costPricePerKm = String(card.costPerKm);
    if (unset(line.sellingPricePerKm) && card.sellPerKm > 0) seeded.sellingPricePerKm = String(card.sellPerKm);
  }
  if (!isSic(line)) {
    const hasDayRate = !unset(line.costRatePerDay) || !unset(line.sellingRatePerDay);
    if (line.strategyType === 'dayRate' && !hasDayRate && (card.perDayCost > 0 || card.perDaySell > 0)) {
      seeded.costRatePerDay = String(card.perDayCost);
      seeded.sellingRatePerDay = String(card.perDaySell);
    }
    if (extras && card.driverPerDay > 0 && isCards(line.driverAllowance, driver(daysBefore))) {
      seeded.driverAllowance = String(driver(days));
    }
    if (extras && card.nightPerNight > 0 && isCards(line.nightHaltCharges, nights(daysBefore))) {
      seeded.nightHaltCharges = days > 1 ? String(nights(days)) : null;
    }
  }
  return settle(seeded);
}
