/*
 * Turns a stored option back into the typed choices of a draft, the reverse of `pricingDecisions`.
 * Numbers become the texts that fields hold, and what was never decided becomes blank or null, so
 * that it isn't mistaken for a decision when the package is priced again. A missing option is
 * accepted as well.
 */
import { toNum } from '@/models/line/toNum';
import type { PricingOption } from '../pricing/PricingOption';
import { resolvePackageInputs } from '../pricing/packageInputs';
import type { LevyConfig } from '../pricing/tax/secondaryLevy';
import { decidedLevy } from '../pricing/tax/storedLevy';
import { byComponent, type PackageTaxComponent } from '../pricing/tax/taxComponents';
import { resolveGstRates, type TaxSettings } from '../pricing/tax/taxContext';
import { blankPricing, type DraftLevy, type DraftPricing } from './DraftPricing';

/**
 * The numbers become text because the fields edit text; `pricingDecisions` reads them back through
 * `num`.
 */
function draftLevyOf({ enabled, mode, rate, upperRate, threshold }: LevyConfig): DraftLevy {
  return { enabled, mode, rate: String(rate), upperRate: String(upperRate), threshold: String(threshold) };
}

/** The choices that a stored option was priced by, so that the reopened package is priced the same. */
export function pricingFromStored(
  option: PricingOption | null | undefined,
  settings: TaxSettings | null | undefined,
  isB2B: boolean,
): DraftPricing {
  const { setting, ruleSetting, commissionSetting } = resolvePackageInputs(option);
  // An adjustment of 0 reopens as an empty field, which `pricingDecisions` reads as 'calculated'
  // again; 500 reopens as '500' and stays 'manual'.
  const markupOf = (component: PackageTaxComponent) => {
    const amount = toNum(setting[component].manualAdjustment);
    return amount === 0 ? '' : String(amount);
  };
  // The block of a package without a child rate says that children pay in full. That is no rate to start from again.
  const { childEnabled, childPercentage } = ruleSetting;
  // Both conditions count: 100 with the rule on is a chosen rate and stays '100', and 60 with the
  // rule off stays '60'. Just the pair of off and 100 gives way to the blank draft's percentage.
  const isFullPrice = !childEnabled && childPercentage === 100;
  // Empty components are what `pricingDecisions` writes while the agency's rates apply, so they
  // come back as null and the package goes on following the settings.
  const storedRates = option?.pricing?.taxes?.gst?.components;
  const levy = decidedLevy(option, settings?.secondaryTax);
  return {
    markup: {
      accommodation: markupOf('accommodation'),
      transportation: markupOf('transportation'),
      flights: markupOf('flights'),
    },
    occupancy: {
      childEnabled,
      childPercentage: isFullPrice ? blankPricing().occupancy.childPercentage : String(childPercentage),
      infantPercentage: String(ruleSetting.infantPercentage),
      singleApplicable: ruleSetting.singleApplicable,
      singleType: ruleSetting.singleType,
      singleValue: String(ruleSetting.singleValue),
    },
    commission: isB2B ? { ...commissionSetting, value: String(commissionSetting.value) } : null,
    taxRates: storedRates && Object.keys(storedRates).length > 0 ? ratesOf(option, settings) : null,
    levy: levy && draftLevyOf(levy),
  };
}

function ratesOf(option: PricingOption | null | undefined, settings: TaxSettings | null | undefined) {
  // Resolves a rate for every component, since a draft holds either the full set or null.
  const rates = resolveGstRates([option], settings?.primaryTax);
  return byComponent((key) => String(rates[key]));
}
