/*
 * Turns the pricing choices of a draft, held as typed text, into the numbers and blocks that an
 * option's pricing stores. The agency's settings fill in for a tax rate left blank and for a levy
 * without a mode. `optionDocument` takes `taxes` and `pricingRules` out of the result and spreads
 * what remains into the pricing, so a new key here lands there under its own name.
 */
import type { MarkupMode } from '../pricing/componentTotals';
import { levyModeOf } from '../pricing/tax/secondaryLevy';
import { byComponent } from '../pricing/tax/taxComponents';
import type { TaxSettings } from '../pricing/tax/taxContext';
import { DEFAULT_CHILD_PERCENTAGE } from '../pricing/travellerPricing';
import type { DraftPricing } from './DraftPricing';
import { num } from './num';
import { agencyTaxRates } from './taxRates';

type Markup = { type: 'fixed'; value: string; mode: MarkupMode };

/**
 * A blank and a typed 0 both give the value '0' in mode 'calculated'; '500' gives '500' in mode
 * 'manual'.
 */
function markupOf(typed: string): Markup {
  const amount = num(typed);
  return { type: 'fixed', value: String(amount), mode: amount === 0 ? 'calculated' : 'manual' };
}

/** The choices of a draft in the form in which an option's pricing holds them. */
export function pricingDecisions({ markup, occupancy, taxRates, levy }: DraftPricing, settings?: TaxSettings | null) {
  // Fallback per component: one cleared rate takes the agency's, the others stay as typed.
  const agencyRates = agencyTaxRates(settings);
  return {
    accommodationMarkup: markupOf(markup.accommodation),
    transportationMarkup: markupOf(markup.transportation),
    flightsMarkup: markupOf(markup.flights),
    pricingRules: {
      childPricing: {
        enabled: occupancy.childEnabled,
        childPercentage: num(occupancy.childPercentage, DEFAULT_CHILD_PERCENTAGE),
        infantPercentage: num(occupancy.infantPercentage),
      },
      singleSupplement: {
        applicable: occupancy.singleApplicable,
        type: occupancy.singleType,
        value: String(num(occupancy.singleValue)),
        amount: '0',
      },
    },
    taxes: {
      gst: { components: taxRates ? byComponent((key) => ({ rate: num(taxRates[key], agencyRates[key]) })) : {} },
      ...(levy && {
        tcs: {
          mode: levy.mode ?? levyModeOf(settings?.secondaryTax?.mode),
          applicable: levy.enabled,
          rate: num(levy.rate),
          upperRate: num(levy.upperRate),
          threshold: num(levy.threshold),
        },
      }),
    },
  };
}
