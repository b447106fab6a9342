import {
  byComponent,
  type GstRates,
  type TaxableComponentKey,
  taxRatesFromSettings,
} from '../pricing/tax/taxComponents';
import type { TaxSettings } from '../pricing/tax/taxContext';
import type { DraftPricing, TypedTaxRates } from './DraftPricing';
import { num } from './num';

type Settings = TaxSettings | null | undefined;

export function agencyTaxRates(settings: Settings): GstRates {
  return taxRatesFromSettings(settings?.primaryTax);
}

/**
 * The block's tax rates with one of them typed, or put back to the agency's by null. All eight are held, or none while
 * they are the agency's.
 */
export function withTaxRate(
  { taxRates }: Pick<DraftPricing, 'taxRates'>,
  settings: Settings,
  component: TaxableComponentKey,
  typed: string | null,
): TypedTaxRates | null {
  const agency = agencyTaxRates(settings);
  const rates = {
    ...(taxRates ?? byComponent((key) => String(agency[key]))),
    [component]: typed ?? String(agency[component]),
  };
  const isAgencyRate = (key: TaxableComponentKey) => Math.abs(num(rates[key]) - agency[key]) < 1e-9;
  return Object.values(byComponent(isAgencyRate)).every(Boolean) ? null : rates;
}
