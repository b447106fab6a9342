import { type MoneyAmount, toNumber } from '@/core/money/toNumber';

type MarginTone = 'positive' | 'negative' | 'neutral';
/** `marginPct` is a share of the selling price with one decimal, null when nothing is sold. */
export type MarginSummary = { margin: number; marginPct: number | null; tone: MarginTone };

export function summariseMoney(money: { cost?: MoneyAmount | null; sell?: MoneyAmount | null }): MarginSummary {
  const cost = toNumber(money.cost) ?? 0;
  const sell = toNumber(money.sell) ?? 0;
  const margin = sell - cost;
  const marginPct = sell > 0 ? Math.round((margin / sell) * 1000) / 10 : null;
  if (cost === 0 && sell === 0) return { margin, marginPct, tone: 'neutral' };
  return { margin, marginPct, tone: margin < 0 ? 'negative' : 'positive' };
}
