import { leadingAmount } from '@/models/package/packageCost';

import { calculateRoomLineTotals } from '../rates/calculateRoomLineTotals';
import { catalogPlansOf, isAgentRate } from '../rates/isAgentRate';
import { bedSellingAt, markupOfLine, sellingAt } from '../rates/sellingAt';
import type { RoomLine } from './RoomLine';
import { withFieldChange } from './withFieldChange';
import { planRate, type RepriceOptions, rateBeforeOccupancy, withOccupancy } from './withOccupancy';

/** The line priced by another meal plan of its rate card; only its label changes when the card lacks the plan. */
export function withMealPlan(line: RoomLine, mealPlan: string, options: RepriceOptions = {}): RoomLine {
  if (mealPlan === line.mealPlan) return line;
  const plan = catalogPlansOf(line).find((offered) => offered.plan === mealPlan);
  const keepsRate = options.keepAgentRate && isAgentRate(line, options.accommodation);
  if (!plan || keepsRate) return withFieldChange(line, 'mealPlan', mealPlan);

  const markup = markupOfLine(line, options.markupPercentage);
  const priced = (cost: number) => [String(cost), String(bedSellingAt(cost, markup))] as const;

  const rate = planRate(plan);
  const [extraBedChargePerBed, _extraBedSellingPerBed] = priced(leadingAmount(plan.extraBedAdult));
  const childBed = leadingAmount(plan.extraBedChild);
  const [extraBedChildChargePerBed, extraBedChildSellingPerBed] = childBed > 0 ? priced(childBed) : [];
  const [noBedChargePerChild, noBedSellingPerChild] = priced(leadingAmount(plan.childNoBedPerChild));

  const repriced = calculateRoomLineTotals({
    ...line,
    mealPlan,
    roomRatePerNight: String(rate),
    _sellingPerNight: String(sellingAt(rate, markup)),
    // Those of the former plan would price a single with dinner as one with breakfast.
    occupancyRates: plan.occupancyRates,
    _occupancyRateSource: undefined,
    _rateBeforeOccupancy: undefined,
    extraBedChargePerBed,
    _extraBedSellingPerBed,
    extraBedChildChargePerBed,
    extraBedChildSellingPerBed,
    childPolicy: {
      ...line.childPolicy,
      noBedChargePerChild,
      noBedSellingPerChild,
      noBedBasis: plan.childNoBedBasis ?? line.childPolicy?.noBedBasis ?? 'per_night',
    },
    _hasSeasonalPricing: plan.hasSeasonalPricing,
    _pricingBreakdown: [],
    rateSource: 'catalog',
  });
  // A room sold at the rate of its occupancy goes on so.
  const byOccupancy = rateBeforeOccupancy(line).source !== 'base';
  return byOccupancy && line.occupancy ? withOccupancy(repriced, line.occupancy, options) : repriced;
}
