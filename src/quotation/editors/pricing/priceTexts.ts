import { formatMoney } from '@/core/money/formatMoney';
import { round2 } from '@/core/money/moneyRounding';

import { signedMargin } from '../price/marginTexts';

export type PriceTexts = {
  currency: string;
  money: (amount: number) => string;
  /** "−₹250"; nothing at all reads "+₹0". */
  signed: (amount: number) => string;
};

/** In cents, so that the traces that sums leave show neither as decimals nor as a loss. */
export const isLoss = (amount: number) => round2(amount) < 0;

export const profitTone = (amount: number) => (isLoss(amount) ? 'error' : 'success');

export function priceTexts(currency: string): PriceTexts {
  const money = (amount: number) => formatMoney(round2(amount), currency);
  return { currency, money, signed: (amount) => signedMargin(round2(amount), currency).text };
}
