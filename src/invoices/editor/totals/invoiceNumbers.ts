import { roundTo } from '@/core/money/moneyRounding';
import { toNum } from '@/models/line/toNum';

/** To cents as the double stands, unlike the core's `round2`: 1.025 gives 1.02. Never −0. */
export const roundToCents = (value: number): number => roundTo(toNum(value), 2) + 0;

/** A quantity or a rounding unit: there is no 0 of them. */
export const countOf = (value: unknown): number => toNum(value) || 1;

/** "2.5%". */
export const rateText = (rate: number): string => `${roundToCents(rate)}%`;
