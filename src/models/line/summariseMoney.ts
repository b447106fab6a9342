import type { MoneyAmount } from '@/core/money/toNumber';
import { toNum } from '@/models/line/toNum';

type MarginTone = 'positive' | 'negative' | 'neutral';
/** `marginPct` is a share of the selling price with one decimal, null when nothing is sold. */
export type MarginSummary = { margin: number; marginPct: number | null; tone: MarginTone };

export function summariseMoney(money: { cost?: MoneyAmount | null; sell?: MoneyAmount | null }): MarginSummary {
  const cost = toNum(money.cost);
  const sell = toNum(money.sell);
  const margin = sell - cost;
  const marginPct = sell > 0 ? Math.round((margin / sell) * 1000) / 10 : null;
  if (cost === 0 && sell === 0) return { margin, marginPct, tone: 'neutral' };
  return { margin, marginPct, tone: margin < 0 ? 'negative' : 'positive' };
}
