import { decimalCharacters } from '@/core/money/decimalCharacters';
import { money } from '@/models/line/money';

/** A typed number, with the fallback where nothing or no number was typed. */
export function num(typed: unknown, fallback = 0): number {
  return money(typed) ?? fallback;
}

/** An amount as it is typed: digits, one point and two decimals. Signs, commas and letters fall away. */
export function cleanMoney(typed: string, places = 2): string {
  const [whole = '', ...decimals] = decimalCharacters(typed).split('.');
  return decimals.length > 0 ? `${whole}.${decimals.join('').slice(0, places)}` : whole;
}

/** The same for a percentage, which is never above 100. */
export function cleanPercent(typed: string): string {
  const cleaned = cleanMoney(typed);
  return Number(cleaned) > 100 ? '100' : cleaned;
}
