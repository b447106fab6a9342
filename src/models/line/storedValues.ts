import { toNumber } from '@/core/money/toNumber';
import type { StoredAmount } from './toNum';

/** An amount as documents hold it: plain decimal text. */
export function amountText(amount: StoredAmount): string {
  return String((typeof amount === 'object' ? amount?.$numberDecimal : amount) ?? '0');
}

/** A count as documents hold it, at least one unit. */
export function countOr1(count: unknown): number {
  return toNumber(count) || 1;
}

/** The record without the fields that only editors work with. */
export function withoutWorkingFields<T extends object>(record: T): T {
  return Object.fromEntries(Object.entries(record).filter(([field]) => !field.startsWith('_'))) as T;
}
