/*
 * Turns what a rate card quotes for a room into base-currency figures that a room line can keep.
 * Each function gets the converter from its caller, so one exchange factor can serve the rates,
 * supplements and meal plans of a card. Money goes through that converter, while percentages are
 * only made numeric. Meal plans are joined with the quoted room by plan name and reuse the
 * occupancy conversion.
 */
import type { CatalogMealPlan } from '../rooms/RoomLine';
import type { RoomSupplement } from './calculateSupplements';
import type { QuotedRoom, RateAmount } from './RoomRateQuote';
import type { OccupancyRates, SingleSupplement } from './resolveOccupancyRate';
import type { ToBase } from './resolveRateFx';

/** A missing rate is 0, which does not count as one. */
export function occupancyRatesInBase(rates: OccupancyRates, toBase: ToBase): OccupancyRates {
  return {
    single: toBase(rates.single),
    double: toBase(rates.double),
    triple: toBase(rates.triple),
    quad: toBase(rates.quad),
  };
}

export function singleSupplementInBase({ type, value }: SingleSupplement, toBase: ToBase): SingleSupplement {
  // A percentage has no currency: 50 % stays 50 at any exchange rate, whereas an amount of 50 at a
  // factor of 2 becomes 100.
  return { type, value: type === 'percentage' ? Number(value) || 0 : toBase(value) };
}

export function supplementInBase(charge: RoomSupplement, toBase: ToBase): RoomSupplement {
  const { code, label, basis, amount } = charge;
  // The defaults use ?? so that a stated sort order of 0 is kept and not replaced by 100.
  return {
    code,
    label,
    basis,
    amount: basis === 'percentage' ? Number(amount) || 0 : toBase(amount),
    paxScope: charge.paxScope ?? 'excluding_infants',
    includedInRate: Boolean(charge.includedInRate),
    sortOrder: charge.sortOrder ?? 100,
  };
}

/** The room type's meal plans that have a price, so that the line can change between them later. */
export function mealPlansInBase(
  offered: readonly { plan: string; basePrice?: RateAmount }[],
  room: QuotedRoom | undefined,
  toBase: ToBase,
): CatalogMealPlan[] {
  const plans = offered.map(({ plan, basePrice }): CatalogMealPlan => {
    const quoted = room?.mealPlans?.find((candidate) => candidate.plan === plan);
    // A missing average must stay null: converted, it would become 0, and the filter below would
    // drop the plan without looking at its base price. Extra beds take the quoted average first,
    // then the room's own base charge.
    return {
      plan,
      basePrice: toBase(basePrice),
      seasonalAvgPrice: quoted?.avgPrice == null ? null : toBase(quoted.avgPrice),
      hasSeasonalPricing: quoted?.hasSeasonalPricing ?? false,
      occupancyRates: quoted?.occupancyRates ? occupancyRatesInBase(quoted.occupancyRates, toBase) : undefined,
      extraBedAdult: toBase(quoted?.extraBed?.avgAdult ?? room?.extraBedInfo?.baseAdult),
      extraBedChild: toBase(quoted?.extraBed?.avgChild ?? room?.extraBedInfo?.baseChild),
      childNoBedPerChild: toBase(quoted?.childNoBed?.perChild),
      childNoBedBasis: quoted?.childNoBed?.basis ?? 'per_night',
    };
  });
  return plans.filter((plan) => Number(plan.seasonalAvgPrice ?? plan.basePrice) > 0);
}
