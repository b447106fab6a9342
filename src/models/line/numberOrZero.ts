import { toNumber } from '@/core/money/toNumber';

/** An amount of a line, 0 where there is none or it is no plain number ("1,200" is not one). */
export function numberOrZero(value: unknown): number {
  return toNumber(value) ?? 0;
}
