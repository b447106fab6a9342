import type { HotelStay } from '../HotelStay';
import { leadingNumber } from '../leadingNumber';
import type { CatalogMealPlan, RoomLine } from '../rooms/RoomLine';

export function catalogPlansOf(line: RoomLine): CatalogMealPlan[] {
  return line.catalogMealPlans ?? line._catalogMealPlans ?? [];
}

/** Whether the line's cost rate is the agent's own rather than the rate card's. Older lines do not say: their figures tell. */
export function isAgentRate(line: RoomLine, stay: Partial<Pick<HotelStay, 'hotelId' | 'strategy'>> = {}): boolean {
  if (line.rateSource) return line.rateSource === 'agent';
  const plans = catalogPlansOf(line);
  if (!stay.hotelId && stay.strategy !== 'catalog' && plans.length === 0) return true;

  const plan = plans.find((offered) => offered.plan === line.mealPlan);
  const cardRates = [plan?.seasonalAvgPrice, plan?.basePrice, ...Object.values(line.occupancyRates ?? {})]
    .map(Number)
    .filter((rate) => Number.isFinite(rate) && rate > 0);
  // The rates may still stand in the rate card's own currency.
  const fx = Number(line.rateCardFxRate);
  const candidates = fx > 0 && fx !== 1 ? [...cardRates, ...cardRates.map((rate) => rate * fx)] : cardRates;

  const rate = leadingNumber(line.roomRatePerNight);
  return rate !== null && candidates.length > 0 && !candidates.some((candidate) => isSameRate(rate, candidate));
}

/** Within 1 %, or 1 unit of the currency: averages and conversions are rounded. */
export function isSameRate(rate: number, cardRate: number): boolean {
  return Math.abs(rate - cardRate) <= Math.max(1, cardRate / 100);
}
