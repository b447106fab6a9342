/*
 * Works out the VAT that an agency owes out of its own margin. marginContextFrom turns the
 * jurisdiction's settings into a context, or null where no scheme applies, and computeMarginScheme
 * answers that null with null. With a context, the option's lines become costs marked as inside or
 * outside the zone, and the inside part of the cost decides how much of the margin is taxed. The
 * caller hands in the selling price, and the VAT is taken out of it, not added.
 */
import { round2, roundTo } from '@/core/money/moneyRounding';
import type { Jurisdiction } from '@/core/settings/MySettings';
import { toNum } from '@/models/line/toNum';
import { getTransportationLineCost } from '@/models/package/packageCost';
import type { PricedFlight, PricingOption } from './PricingOption';
import { airportCountriesOf, countryCodeOf, type SupplyContext, supplyCountryOf } from './tax/supplyCountry';
import { addOnsByComponent } from './tax/supplyShares';

/** An agency under a margin scheme adds no tax to its prices: it owes VAT on its margin, for supplies in a zone. */
export type MarginContext = SupplyContext & { rate: number; zone: readonly string[]; zoneName: string };

export type MarginSchemeResult = {
  applicable: true;
  rate: number;
  /** The zone's name. */
  zone: string;
  sellingAmount: number;
  costAmount: number;
  marginAmount: number;
  /**
   * A fraction, not a percentage: 4,000 of 6,400 in the zone gives 0.625.
   */
  inZoneShare: number;
  taxableMargin: number;
  vatDue: number;
  /**
   * Needed beside marginAmount, which stops at 0 and so cannot show a loss.
   */
  isLoss: boolean;
};

export function marginContextFrom(
  jurisdiction?: Jurisdiction | null,
  tripCountry?: string | null,
): MarginContext | null {
  const scheme = jurisdiction?.marginScheme;
  const rate = toNum(scheme?.rate);
  // A rate of 0 or a jurisdiction without a country code counts as no scheme, even where it is
  // marked as applying.
  if (!scheme?.applies || rate === 0 || !jurisdiction?.countryCode) return null;
  return {
    rate,
    zone: scheme.zone ?? [],
    zoneName: scheme.zoneName ?? '',
    homeCountry: jurisdiction.countryCode,
    tripCountry: countryCodeOf(tripCountry),
  };
}

type Cost = { amount: number; inZone: boolean };

function costsOf(option: PricingOption | null | undefined, context: MarginContext): Cost[] {
  const inZone = (country: string | null) => country !== null && context.zone.includes(country);
  const suppliedInZone = (line: { supplyCountry?: string | null }) => inZone(supplyCountryOf(line, context));
  const fliesInZone = (flight: PricedFlight) => {
    const countries = airportCountriesOf(flight);
    // One airport outside the zone takes the whole flight out of it: London to Paris is outside a
    // zone of GB alone. Without known airports the flight is placed like the other lines, by its
    // country of supply.
    return countries.length > 0 ? countries.every(inZone) : suppliedInZone(flight);
  };
  // A quantity of 0 or none counts as one unit, so the line's cost is not lost.
  const units = (line: { quantity?: unknown }) => toNum(line.quantity) || 1;
  return [
    ...(option?.accommodations ?? []).map((stay) => ({ amount: toNum(stay.costPrice), inZone: suppliedInZone(stay) })),
    ...(option?.transportation ?? []).map((line) => ({
      amount: getTransportationLineCost({ ...line, quantity: units(line) }),
      inZone: suppliedInZone(line),
    })),
    ...(option?.flights ?? []).map((flight) => ({
      amount: toNum(flight.costPrice) * units(flight),
      inZone: fliesInZone(flight),
    })),
    ...addOnsByComponent(option?.additionalItems).map(({ item }) => ({
      amount: toNum(item.costPrice ?? item.unitPrice) * units(item),
      inZone: suppliedInZone(item),
    })),
  ];
}

export function computeMarginScheme(
  option: PricingOption | null | undefined,
  selling: number,
  context?: MarginContext | null,
): MarginSchemeResult | null {
  if (!context?.rate) return null;
  const { rate, zone, zoneName, homeCountry, tripCountry } = context;
  const costs = costsOf(option, context);
  const sum = (lines: Cost[]) => lines.reduce((total, { amount }) => total + amount, 0);
  const costAmount = round2(sum(costs));
  const inZoneCost = sum(costs.filter(({ inZone }) => inZone));
  // With no cost there is nothing to weigh, so the trip's country, or else the home country, puts
  // the margin wholly in or out of the zone. This also avoids a division by zero.
  const shareWithoutCost = zone.includes(tripCountry ?? homeCountry) ? 1 : 0;
  const inZoneShare = costAmount > 0 ? inZoneCost / costAmount : shareWithoutCost;

  const sellingAmount = round2(selling);
  const marginAmount = round2(Math.max(0, sellingAmount - costAmount));
  // Uses the unrounded share; the six decimals are for the result alone. A margin of 1,700 at
  // 0.625 gives 1,062.50, which includes its VAT: 1,062.50 × 20 / 120 = 177.08.
  const taxableMargin = round2(marginAmount * inZoneShare);
  return {
    applicable: true,
    rate,
    zone: zoneName,
    sellingAmount,
    costAmount,
    marginAmount,
    inZoneShare: roundTo(inZoneShare, 6),
    taxableMargin,
    vatDue: round2((taxableMargin * rate) / (100 + rate)),
    isLoss: sellingAmount < costAmount,
  };
}
