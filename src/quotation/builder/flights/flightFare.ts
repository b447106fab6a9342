import { formatMoney } from '@/core/money/formatMoney';
import { round2 } from '@/core/money/moneyRounding';
import { toNum } from '@/models/line/toNum';
import type { CostFx } from '@/models/stays/rates/resolveRateFx';
import type { TonedText } from '@/quotation/editors/price/marginTexts';
import { marginBases } from '@/quotation/pricing/margins';

/** What the cost field holds when the sheet opens: the stored cost in the currency that the quotation buys in. */
export function costText(costPrice: string, { rate }: CostFx): string {
  const cost = toNum(costPrice);
  if (!cost) return '';
  return String(rate ? round2(cost / rate) : cost);
}

/** The typed cost in the base currency. */
export function storedCost(typed: string, { rate }: CostFx): string {
  const cost = Number(typed) || 0;
  return String(rate ? round2(cost * rate) : cost);
}

/** Nothing while nothing is sold. */
export function marginOrLoss(sell: number, cost: number, currency: string): TonedText | null {
  if (sell <= 0) return null;
  const isLoss = sell < cost;
  return {
    text: `${isLoss ? 'Loss' : 'Margin'} ${formatMoney(Math.abs(sell - cost), currency)} · ${marginBases(sell, cost)}`,
    tone: isLoss ? 'error' : 'success',
  };
}
