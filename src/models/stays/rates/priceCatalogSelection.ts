import type { NightPrice } from '../rooms/RoomLine';
import { calculateRoomTotals } from './calculateRoomTotals';
import { extractRoomPricingData, type RateAmount, type RoomRateQuote } from './RoomRateQuote';
import type { ToBase } from './resolveRateFx';
import type { EffectiveMarkup, MarkupSource } from './resolveRoomMarkup';

/** A catalogue room priced for the chosen nights, in the base currency. Costs nothing while there is no price. */
export type PricingCalculation = {
  /** The average night of the quoted stay. */
  baseRatePerNight: number;
  totalNights: number;
  totalCost: number;
  totalSelling: number;
  hasSeasonalPricing: boolean;
  perNightBreakdown: NightPrice[];
  markup?: number;
  markupSource?: MarkupSource;
  markupFlatPerNight?: number;
  marginAmount?: number;
  appliedSeasons?: unknown[];
};

type Request = {
  pricingData: RoomRateQuote | null | undefined;
  roomId: string;
  mealPlan: string;
  /** Night numbers of the trip, as are `stayNights`. */
  selectedNights: readonly number[];
  stayNights: readonly number[];
  roomCount: number;
  effectiveMarkup: EffectiveMarkup;
  toBase: ToBase;
  fallbackBasePrice?: RateAmount;
};

const UNPRICED: PricingCalculation = {
  baseRatePerNight: 0,
  totalNights: 0,
  totalCost: 0,
  totalSelling: 0,
  hasSeasonalPricing: false,
  perNightBreakdown: [],
};

export function priceCatalogSelection(request: Request): PricingCalculation {
  const { pricingData, selectedNights, stayNights, roomCount, effectiveMarkup, toBase } = request;
  const totalNights = selectedNights.length;
  if (!pricingData || totalNights === 0 || !roomCount) return UNPRICED;

  const plan = extractRoomPricingData(pricingData, request.roomId, request.mealPlan)?.mealPlan;
  if (!plan) return { ...UNPRICED, baseRatePerNight: toBase(request.fallbackBasePrice), totalNights };

  // The quote's nights are those of the stay in order, whatever their number in the trip.
  const firstNight = stayNights[0] || 1;
  const perNightBreakdown = plan.perNightPricing
    .filter((_, position) => selectedNights.includes(firstNight + position))
    .map((night) => ({ ...night, price: toBase(night.price) }));
  // A night that the rate card leaves out costs the average one, not nothing.
  const nightsLeftOut = totalNights - perNightBreakdown.length;
  const oneRoom = perNightBreakdown.reduce(
    (sum, night) => sum + night.price,
    nightsLeftOut * toBase(plan.avgPrice ?? plan.basePrice),
  );

  const totalCost = oneRoom * roomCount;
  const { totalSelling } = calculateRoomTotals({
    basePrice: oneRoom / totalNights + effectiveMarkup.flatPerNight,
    totalNights,
    roomCount,
    markupPercentage: effectiveMarkup.percentage,
  });
  return {
    baseRatePerNight: toBase(plan.avgPrice),
    totalNights,
    totalCost,
    totalSelling,
    hasSeasonalPricing: Boolean(plan.hasSeasonalPricing),
    perNightBreakdown,
    markup: effectiveMarkup.percentage,
    markupSource: effectiveMarkup.source,
    markupFlatPerNight: effectiveMarkup.flatPerNight,
    marginAmount: totalSelling - totalCost,
    appliedSeasons: pricingData.appliedSeasons ?? [],
  };
}
