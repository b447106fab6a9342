import type { PricingOption } from './PricingOption';
import { computeSecondaryLevy, type LevyConfig, type LevySettings, levyConfigFrom, levyModeOf } from './secondaryLevy';
import { toNum } from './toNum';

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
    threshold: toNum(stored.threshold, toNum(settings.threshold)),
  };
  if (stored.applicable === true || toNum(stored.amount) > 0) {
    return {
      ...own,
      enabled: true,
      rate: toNum(stored.rate, toNum(settings.rate)),
      upperRate: toNum(stored.upperRate, toNum(settings.upperRate)),
    };
  }

  const off: LevyConfig = { ...settings, enabled: false };
  const price = toNum(subtotalAfterDiscount, Number.NaN);
  // A draft's choice comes without a price.
  if (Number.isNaN(price)) return off;
  if (!taxes?.margin && computeSecondaryLevy(price, { ...own, enabled: true }).applicable) return off;
  // Reopening a package must not change its price: where the agency's threshold is lower by now, its own one stays.
  return computeSecondaryLevy(price, settings).applicable ? own : null;
}

export function resolveLevyConfig(option?: PricingOption | null, agency?: LevySettings | null): LevyConfig {
  return decidedLevy(option, agency) ?? levyConfigFrom(agency);
}
