import { decimalCharacters, percentCharacters } from '@/core/money/decimalCharacters';
import { money } from '@/models/line/money';

/** A typed number, with the fallback where nothing or no number was typed. */
export function num(typed: unknown, fallback = 0): number {
  return money(typed) ?? fallback;
}

function withOnePoint(characters: string, places: number): string {
  const [whole = '', ...decimals] = characters.split('.');
  return decimals.length > 0 ? `${whole}.${decimals.join('').slice(0, places)}` : whole;
}

/** An amount as it is typed: digits, one point and two decimals. Signs, commas and letters fall away. */
export const cleanMoney = (typed: string, places = 2): string => withOnePoint(decimalCharacters(typed), places);

/** A percentage as it is typed. Its comma is a decimal point. */
export const cleanMarkup = (typed: string): string => withOnePoint(percentCharacters(typed), 2);

/** The same for a share of a price, which is never above 100. */
export function cleanPercent(typed: string): string {
  const cleaned = cleanMarkup(typed);
  return Number(cleaned) > 100 ? '100' : cleaned;
}
