// The app does not use it yet: counts in words, as in "3 nights", grouped as amounts are.
import { groupDigits } from '@/core/money/formatNumber';
import { moneyLocale } from '@/core/money/moneyLocale';

import { toNum } from '../line/toNum';

/** "1 night", "1,00,000 rooms": grouped as the agency's amounts are. */
export function countOf(count: unknown, noun: string, pluralNoun = `${noun}s`): string {
  const number = toNum(count);
  return `${groupDigits(number, moneyLocale(), 0, 3)} ${number === 1 ? noun : pluralNoun}`;
}
