import { roundTo } from '@/core/money/moneyRounding';
import { numberOrZero } from '@/models/line/numberOrZero';

/** To cents as the double stands, unlike the core's `round2`: 1.025 gives 1.02. Never −0. */
export const round2 = (value: unknown): number => roundTo(numberOrZero(value), 2) + 0;

/** A quantity or a rounding unit: there is no 0 of them. */
export const countOf = (value: unknown): number => numberOrZero(value) || 1;

/** "2.5%". */
export const rateText = (rate: number): string => `${round2(rate)}%`;
