import { formatMoneyAmount } from '@/core/money/formatMoneyAmount';
import type { TaxSetting } from '@/core/settings/MySettings';
import { type StoredAmount, toNum } from '@/models/line/toNum';

/** "flat" charges the whole value once it exceeds the threshold, "slab" one rate up to it and another on the rest. */
export type LevyMode = 'flat' | 'slab';

export type LevyConfig = {
  enabled: boolean;
  mode: LevyMode;
  /** In per cent, like `upperRate`. */
  rate: number;
  upperRate: number;
  threshold: number;
  /** Charges the flat levy below its threshold too. */
  forceApplicable: boolean;
};

/** The agency's levy, charged only when `enabled` is true. */
export type LevySettings = TaxSetting & {
  rate?: StoredAmount;
  upperRate?: StoredAmount;
  threshold?: StoredAmount;
};

/** The levy of one package: what its user decided, or what was charged when it was last priced. */
export type StoredLevy = {
  applicable?: boolean | null;
  mode?: string | null;
  amount?: StoredAmount;
  rate?: StoredAmount;
  upperRate?: StoredAmount;
  threshold?: StoredAmount;
};

export type LevyResult = {
  applicable: boolean;
  mode: LevyMode;
  rate: number;
  upperRate: number;
  threshold: number;
  baseAmount: number;
  excessAmount: number;
  /** Not rounded yet. */
  amount: number;
  effectiveRate: number;
  reason: string;
};

const DEFAULT_RATE = 5;
const DEFAULT_UPPER_RATE = 20;
const DEFAULT_THRESHOLD = 700_000;

export function levyModeOf(mode: string | null | undefined): LevyMode {
  return mode === 'slab' ? 'slab' : 'flat';
}

export function levyConfigFrom(settings?: LevySettings | null, overrides: Partial<LevyConfig> = {}): LevyConfig {
  return {
    enabled: (overrides.enabled ?? settings?.enabled) === true,
    mode: levyModeOf(overrides.mode ?? settings?.mode),
    rate: overrides.rate ?? toNum(settings?.rate, DEFAULT_RATE),
    upperRate: overrides.upperRate ?? toNum(settings?.upperRate, DEFAULT_UPPER_RATE),
    threshold: overrides.threshold ?? toNum(settings?.threshold, DEFAULT_THRESHOLD),
    forceApplicable: overrides.forceApplicable === true,
  };
}

/** The levy on a package's value after discount and before GST. */
export function computeSecondaryLevy(value: number, config: Partial<LevyConfig> = {}): LevyResult {
  const { mode = 'flat', rate = DEFAULT_RATE, upperRate = rate, threshold = DEFAULT_THRESHOLD } = config;
  const base = Math.max(0, value);
  const none: LevyResult = {
    applicable: false,
    mode,
    rate: 0,
    upperRate: 0,
    threshold,
    baseAmount: 0,
    excessAmount: 0,
    amount: 0,
    effectiveRate: 0,
    reason: '',
  };
  if (config.enabled !== true) return none;

  if (mode === 'flat') {
    if (!config.forceApplicable && base <= threshold) return none;
    return {
      ...none,
      applicable: true,
      rate,
      upperRate: rate,
      baseAmount: base,
      amount: (base * rate) / 100,
      effectiveRate: rate,
      reason: `Package value exceeds ${formatMoneyAmount(threshold)}`,
    };
  }

  const lowerSlab = Math.min(base, threshold);
  const excess = Math.max(0, base - threshold);
  const amount = (lowerSlab * rate) / 100 + (excess * upperRate) / 100;
  if (amount <= 0) return none;
  return {
    ...none,
    applicable: true,
    rate,
    upperRate,
    baseAmount: lowerSlab,
    excessAmount: excess,
    amount,
    effectiveRate: base > 0 ? (amount / base) * 100 : 0,
    reason:
      excess > 0
        ? `${rate}% up to ${formatMoneyAmount(threshold)}, ${upperRate}% on the balance`
        : `${rate}% on the package value`,
  };
}
