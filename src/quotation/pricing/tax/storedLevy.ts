import { toNum } from '@/models/line/toNum';
import type { PricingOption } from '../PricingOption';
import { computeSecondaryLevy, type LevyConfig, type LevySettings, levyConfigFrom, levyModeOf } from './secondaryLevy';

/**
 * The levy that was decided for this package, or null where the agency's settings apply.
 *
 * A priced package without a levy may have had it switched off, or may just have been too cheap for it. Only a levy that
 * its price would have called for was switched off.
 */
export function decidedLevy(option?: PricingOption | null, agency?: LevySettings | null): LevyConfig | null {
  const { taxes, subtotalAfterDiscount } = option?.pricing ?? {};
  const stored = taxes?.tcs;
  if (!stored?.mode) return null;

  const settings = levyConfigFrom(agency);
  const own: LevyConfig = {
    ...settings,
    mode: levyModeOf(stored.mode),
    threshold: toNum(stored.threshold, settings.threshold),
  };
  if (stored.applicable === true || toNum(stored.amount) > 0) {
    return {
      ...own,
      enabled: true,
      // A flat levy was charged whatever the price: the agency's threshold could take it off again.
      threshold: own.mode === 'flat' ? toNum(stored.threshold) : own.threshold,
      rate: toNum(stored.rate, settings.rate),
      upperRate: toNum(stored.upperRate, settings.upperRate),
    };
  }

  // A margin scheme admits no levy, whatever was chosen.
  if (taxes?.margin) return null;
  const price = toNum(subtotalAfterDiscount, Number.NaN);
  const isDraftChoice = Number.isNaN(price);
  if (isDraftChoice || computeSecondaryLevy(price, { ...own, enabled: true }).applicable) {
    return { ...settings, enabled: false };
  }
  // Where the agency's threshold is lower by now the package keeps its own, so that reopening it adds no levy.
  return computeSecondaryLevy(price, settings).applicable ? own : null;
}

export function resolveLevyConfig(option?: PricingOption | null, agency?: LevySettings | null): LevyConfig {
  return decidedLevy(option, agency) ?? levyConfigFrom(agency);
}
