import { leadingAmount } from '@/models/package/packageCost';
import type { HotelStay } from '../HotelStay';
import { leadingNumber } from '../leadingNumber';
import { calculateRoomLineTotals } from '../rates/calculateRoomLineTotals';
import { catalogPlansOf, isAgentRate, isSameRate } from '../rates/isAgentRate';
import { type OccupancyRate, type RoomOccupancy, resolveOccupancyRate } from '../rates/resolveOccupancyRate';
import { markupOfLine, sellingAt } from '../rates/sellingAt';
import type { CatalogMealPlan, RoomLine } from './RoomLine';
import { withFieldChange } from './withFieldChange';

export type RepriceOptions = {
  /** The package's markup, for a line without its own. */
  markupPercentage?: unknown;
  /** Leave a rate that the agent typed alone. */
  keepAgentRate?: boolean;
  accommodation?: Partial<Pick<HotelStay, 'hotelId' | 'strategy'>>;
};

/** The line at the rate card's rate for the occupancy; only its label changes when the card has none. */
export function withOccupancy(line: RoomLine, occupancy: RoomOccupancy, options: RepriceOptions = {}): RoomLine {
  const before = rateBeforeOccupancy(line);
  const { rate, source } = resolveOccupancyRate({ ...line, occupancy, baseRate: before.rate });
  const keepsRate = options.keepAgentRate && isAgentRate(line, options.accommodation);
  const hasNewRate = source !== 'base' || before.source !== 'base';
  if (keepsRate || !hasNewRate) return withFieldChange(line, 'occupancy', occupancy);

  return calculateRoomLineTotals({
    ...line,
    occupancy,
    roomRatePerNight: String(rate),
    _sellingPerNight: String(sellingAt(rate, markupOfLine(line, options.markupPercentage))),
    _occupancyRateSource: source === 'base' ? undefined : source,
    _rateBeforeOccupancy: source === 'base' ? undefined : String(before.rate),
    rateSource: 'catalog',
  });
}

/**
 * The cost rate that the line's occupancy was priced from, and how. The next occupancy starts from it, or supplements
 * would pile up. A stored line has forgotten it: there the meal plan's price stands in, unless the rate is that price.
 */
export function rateBeforeOccupancy(line: RoomLine): OccupancyRate {
  const rate = leadingAmount(line.roomRatePerNight);
  const remembered = leadingNumber(line._rateBeforeOccupancy);
  const plan = catalogPlansOf(line).find((offered) => offered.plan === line.mealPlan);
  const before = remembered ?? (plan ? planRate(plan) : rate);
  const isPlanRate = remembered === null && isSameRate(rate, before);

  const priced = resolveOccupancyRate({ ...line, baseRate: before });
  return !isPlanRate && isSameRate(rate, priced.rate)
    ? { rate: before, source: priced.source }
    : { rate, source: 'base' };
}

export function planRate(plan: CatalogMealPlan): number {
  return leadingNumber(plan.seasonalAvgPrice) ?? leadingAmount(plan.basePrice);
}
