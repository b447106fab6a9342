/*
 * Words margins for price rows. The signed form puts its sign before the absolute amount, and a
 * margin of exactly 0 counts as a gain, with a plus and the success tone.
 */
import { formatMoney } from '@/core/money/formatMoney';
import { marginBases } from '@/quotation/pricing/margins';
import type { RowTone } from '@/ui/rows/rowTone';

export type TonedText = { text: string; tone: RowTone };

/** "+₹200" or "−₹50", with what follows it. */
export const signedMargin = (margin: number, currency: string, suffix = ''): TonedText => ({
  text: `${margin < 0 ? '−' : '+'}${formatMoney(Math.abs(margin), currency)}${suffix}`,
  tone: margin < 0 ? 'error' : 'success',
});

/** "Margin ₹200 · 16.7% of the price · 20% markup". */
export const marginText = (sell: number, cost: number, currency: string): string =>
  `Margin ${formatMoney(sell - cost, currency)} · ${marginBases(sell, cost)}`;
