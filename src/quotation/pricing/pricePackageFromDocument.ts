/*
 * Turns an option into its full price and into the block that is stored with it. The option's own
 * choices are read first, the add-ons are priced with their markups, and the levy is settled; the
 * package result is computed from these. The stored block is then built from that result, so what
 * is saved and what is shown come from one calculation.
 */
import { type AdditionalItemsTotals, computeAdditionalItems } from './addOnPrices';
import { buildPricingUpdate } from './buildPricingUpdate';
import { computePackageResult } from './computePackageResult';
import type { MarginContext } from './marginScheme';
import type { PackagePricing } from './PackagePricing';
import type { PackagePricingResult } from './PackagePricingResult';
import type { PricingOption } from './PricingOption';
import { resolvePackageInputs } from './packageInputs';
import { resolveLevyConfig } from './tax/storedLevy';
import type { SupplyContext } from './tax/supplyCountry';
import type { TaxContext } from './tax/taxContext';
import type { TravellerCount } from './travellerPricing';

export type PricingRequest = {
  opt: PricingOption;
  taxContext: TaxContext;
  travellerCount?: TravellerCount | null;
  isB2B?: boolean;
  supplyContext?: SupplyContext | null;
  marginContext?: MarginContext | null;
};

export type PricedPackage = {
  result: PackagePricingResult;
  additional: AdditionalItemsTotals;
  /** What is stored with the option. */
  pricing: PackagePricing;
};

/** Prices an option by the choices in its own pricing, and the agency's settings where it holds none. */
export function pricePackageFromDocument({ opt, taxContext, ...trip }: PricingRequest): PricedPackage {
  // markupFor is taken out because the add-ons need it before the package is computed; the other
  // choices go on to computePackageResult as they are.
  const { markupFor, ...choices } = resolvePackageInputs(opt);
  const { gstRates, primaryTaxEnabled, taxLabel, secondaryLabel, secondaryTax } = taxContext;
  const additional = computeAdditionalItems(opt, markupFor);
  const levyConfig = resolveLevyConfig(opt, secondaryTax);
  // The trip holds the travellers, the B2B flag and the supply and margin contexts, passed on
  // untouched, so a null context reaches the calculation as null.
  const result = computePackageResult({
    ...trip,
    ...choices,
    opt,
    additional,
    gstRates,
    primaryTaxEnabled,
    levyConfig,
  });
  const taxes = { gstRates, primaryTaxEnabled, taxLabel, secondaryLabel };
  return { result, additional, pricing: buildPricingUpdate({ opt, result, additional, ...taxes }) };
}
