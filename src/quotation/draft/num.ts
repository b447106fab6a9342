import { money } from '@/models/line/money';

/** A typed number, with the fallback where nothing or no number was typed. */
export function num(typed: unknown, fallback = 0): number {
  return money(typed) ?? fallback;
}

/** A percentage as far as it is typed: digits and one point, at most two decimals, never above 100. */
export function cleanPercent(typed: string): string {
  const [whole = '', ...decimals] = typed.replace(/[^\d.]/g, '').split('.');
  const cleaned = decimals.length > 0 ? `${whole}.${decimals.join('').slice(0, 2)}` : whole;
  return Number(cleaned) > 100 ? '100' : cleaned;
}
