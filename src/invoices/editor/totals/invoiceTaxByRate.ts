import { round2 } from '@/core/money/moneyRounding';

import type { InvoiceLine, InvoiceTaxSettings } from '../form/InvoiceForm';

export type TaxAmounts = { cgstAmount: number; sgstAmount: number; igstAmount: number; taxAmount: number };

export type TaxRateGroup = TaxAmounts & { rate: number; taxableAmount: number };

type RatedLine = Pick<InvoiceLine, 'taxable' | 'taxRate'>;

export type TaxedLines = {
  items: readonly (RatedLine & { amount: number })[];
  taxableItemsSum: number;
  /** What the discount has left of that sum. */
  taxableAmount: number;
  taxConfig: InvoiceTaxSettings;
};

export const UNTAXED: TaxAmounts = { cgstAmount: 0, sgstAmount: 0, igstAmount: 0, taxAmount: 0 };

/** What a line without a rate of its own pays, in per cent. */
export function documentRate({ taxType, rate, cgstRate, sgstRate, igstRate }: InvoiceTaxSettings): number {
  if (taxType === 'gst_intra') return cgstRate + sgstRate;
  if (taxType === 'gst_inter') return igstRate;
  return taxType === 'simple' ? rate : 0;
}

function taxOnBase(base: number, rate: number, taxType: string): TaxAmounts {
  if (!(base > 0 && rate > 0)) return UNTAXED;
  if (taxType === 'gst_intra') {
    // The invoice prints both halves, so the tax is their sum: the whole rate can come to a cent more or less.
    const half = round2((base * (rate / 2)) / 100);
    return { ...UNTAXED, cgstAmount: half, sgstAmount: half, taxAmount: round2(half + half) };
  }
  const taxAmount = round2((base * rate) / 100);
  if (taxType === 'gst_inter') return { ...UNTAXED, igstAmount: taxAmount, taxAmount };
  return taxType === 'simple' ? { ...UNTAXED, taxAmount } : UNTAXED;
}

const usesLineRates = (lines: readonly RatedLine[]): boolean =>
  lines.some(({ taxable, taxRate }) => taxable && taxRate !== '');

/** Highest rate first. The bases add up to the taxable amount to the cent. */
function basesByRate({ items, taxableItemsSum, taxableAmount, taxConfig }: TaxedLines) {
  const sums = new Map<number, number>();
  for (const { amount, taxRate } of items.filter(({ taxable }) => taxable)) {
    const rate = taxRate === '' ? documentRate(taxConfig) : taxRate;
    const share = taxableItemsSum > 0 ? (amount / taxableItemsSum) * taxableAmount : 0;
    sums.set(rate, (sums.get(rate) ?? 0) + share);
  }
  const groups = [...sums].map(([rate, sum]) => ({ rate, base: round2(sum) })).sort((a, b) => b.rate - a.rate);
  const remainder = round2(taxableAmount - groups.reduce((sum, { base }) => sum + base, 0));
  const largest = groups.reduce((first, group) => (group.base > first.base ? group : first));
  return groups.map((group) => (group === largest ? { ...group, base: round2(group.base + remainder) } : group));
}

/** The tax for each rate on the invoice; null when no line has a rate of its own. */
export function taxByRate(lines: TaxedLines) {
  if (!usesLineRates(lines.items)) return null;
  const breakdown = basesByRate(lines).map(
    ({ rate, base }): TaxRateGroup => ({
      rate,
      taxableAmount: base,
      ...taxOnBase(base, rate, lines.taxConfig.taxType),
    }),
  );
  const total = (amount: keyof TaxAmounts) => round2(breakdown.reduce((sum, group) => sum + group[amount], 0));
  return {
    breakdown,
    cgstAmount: total('cgstAmount'),
    sgstAmount: total('sgstAmount'),
    igstAmount: total('igstAmount'),
    totalTaxAmount: total('taxAmount'),
  };
}
