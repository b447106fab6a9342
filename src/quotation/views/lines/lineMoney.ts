import { formatMoney } from '@/core/money/formatMoney';
import { round2 } from '@/core/money/moneyRounding';
import { marginPercent } from '@/quotation/pricing/margins';

/** Writes an amount in the record's currency; the empty text for what is no amount. */
export type MoneyText = (amount: unknown) => string;

export const moneyIn =
  (currency: string | null | undefined): MoneyText =>
  (amount) =>
    formatMoney(amount, currency || 'INR');

export type Earnings = { cost: number; selling: number; profit: number; margin: number | null };

/** In cents, so that the traces that sums leave make no loss. */
export function earningsOf(exactCost: number, exactSelling: number): Earnings {
  const cost = round2(exactCost);
  const selling = round2(exactSelling);
  return { cost, selling, profit: round2(selling - cost), margin: marginPercent(selling, cost) };
}

export function sumOver<Line>(lines: readonly Line[], amountOf: (line: Line) => number): number {
  return lines.reduce((sum, line) => sum + amountOf(line), 0);
}

export const profitTone = (profit: number) => (profit < 0 ? 'error' : 'success');

/** "profit ₹2,000" or "loss ₹100". */
export const profitText = (profit: number, money: MoneyText) =>
  `${profit < 0 ? 'loss' : 'profit'} ${money(Math.abs(profit))}`;

export const marginText = (margin: number | null) =>
  margin === null ? '' : `${margin.toFixed(1).replace('-', '−')}% margin`;

/** "₹500" or "−₹500". */
export const minusMoney = (amount: number, money: MoneyText) => `${amount < 0 ? '−' : ''}${money(Math.abs(amount))}`;

/** "+₹500", "−₹500" or "₹0". */
export const signedMoney = (amount: number, money: MoneyText) => `${amount > 0 ? '+' : ''}${minusMoney(amount, money)}`;
