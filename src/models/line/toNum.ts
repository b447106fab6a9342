import { type MoneyAmount, toNumber } from '@/core/money/toNumber';

/** An amount, rate or count as stored documents hold it. */
export type StoredAmount = MoneyAmount | null | undefined;

/** The number of a stored value. Pricing reads an empty text as 0; what is missing or unreadable gives the fallback. */
export function toNum(value: unknown, fallback = 0): number {
  return value === '' ? 0 : (toNumber(value) ?? fallback);
}
