import { type RoundingMode, roundToUnit } from '@/core/money/moneyRounding';

import type { InvoiceForm, InvoiceLine, InvoiceTaxSettings, InvoiceTotalsSettings } from '../form/InvoiceForm';
import { countOf, roundToCents } from './invoiceNumbers';
import { type TaxAmounts, type TaxedLines, type TaxRateGroup, taxByRate, UNTAXED } from './invoiceTaxByRate';

/** What the form comes to. The service works the same figures out again when it stores the invoice. */
export type InvoiceTotals = TaxAmounts & {
  itemsSum: number;
  taxableItemsSum: number;
  nonTaxableItemsSum: number;
  discountAmount: number;
  /** After their shares of the discount. */
  taxableAmount: number;
  nonTaxableAmount: number;
  taxType: string;
  /** Empty unless a line has a rate of its own. */
  rateBreakdown: readonly TaxRateGroup[];
  adjustments: number;
  finalBeforeRounding: number;
  total: number;
  roundingAdjustment: number;
};

export function lineAmount(line: Pick<InvoiceLine, 'unitPrice' | 'qty' | 'discount' | 'discountType'>): number {
  const gross = line.unitPrice * countOf(line.qty);
  const discount = line.discountType === 'percent' ? (gross * line.discount) / 100 : line.discount;
  return roundToCents(Math.max(0, gross - discount));
}

function discountOn(itemsSum: number, { discount, discountType }: InvoiceTotalsSettings): number {
  const value = Math.max(0, discount);
  const amount = discountType === 'percent' ? (itemsSum * value) / 100 : value;
  return roundToCents(Math.min(roundToCents(amount), itemsSum));
}

function taxAtInvoiceRate(base: number, tax: InvoiceTaxSettings): TaxAmounts {
  const at = (rate: number) => roundToCents((base * rate) / 100);
  switch (tax.taxType) {
    case 'simple':
      return { ...UNTAXED, taxAmount: at(tax.rate) };
    case 'gst_intra': {
      const [cgstAmount, sgstAmount] = [at(tax.cgstRate), at(tax.sgstRate)];
      return { ...UNTAXED, cgstAmount, sgstAmount, taxAmount: roundToCents(cgstAmount + sgstAmount) };
    }
    case 'gst_inter':
      return { ...UNTAXED, igstAmount: at(tax.igstRate), taxAmount: at(tax.igstRate) };
    default:
      return UNTAXED;
  }
}

function taxOn(lines: TaxedLines): TaxAmounts & Pick<InvoiceTotals, 'rateBreakdown'> {
  const byRate = lines.taxConfig.taxType === 'none' ? null : taxByRate(lines);
  if (!byRate) return { ...taxAtInvoiceRate(lines.taxableAmount, lines.taxConfig), rateBreakdown: [] };
  const { breakdown, totalTaxAmount, ...parts } = byRate;
  return { ...parts, taxAmount: totalTaxAmount, rateBreakdown: breakdown };
}

/** Every step is rounded to cents, in this order, as the printed invoice is. */
export function invoiceTotals({ items: lines, totals }: Pick<InvoiceForm, 'items' | 'totals'>): InvoiceTotals {
  const items = lines.map((line) => ({ amount: lineAmount(line), taxable: line.taxable, taxRate: line.taxRate }));
  const sumOf = (taxable: boolean) =>
    roundToCents(items.reduce((sum, line) => (line.taxable === taxable ? sum + line.amount : sum), 0));
  const taxableItemsSum = sumOf(true);
  const nonTaxableItemsSum = sumOf(false);
  const itemsSum = roundToCents(taxableItemsSum + nonTaxableItemsSum);

  const discountAmount = discountOn(itemsSum, totals);
  const taxedShare = itemsSum > 0 ? roundToCents((discountAmount * taxableItemsSum) / itemsSum) : 0;
  const taxableAmount = roundToCents(Math.max(0, taxableItemsSum - taxedShare));
  const nonTaxableAmount = roundToCents(Math.max(0, nonTaxableItemsSum - roundToCents(discountAmount - taxedShare)));

  const tax = taxOn({ items, taxableItemsSum, taxableAmount, taxConfig: totals.tax });

  const { adjustments, roundingMode, roundingUnit } = totals;
  const finalBeforeRounding = roundToCents(taxableAmount + nonTaxableAmount + tax.taxAmount + adjustments);
  const total =
    roundingMode === 'none'
      ? finalBeforeRounding
      : roundToCents(roundToUnit(finalBeforeRounding, roundingMode as RoundingMode, roundingUnit));

  return {
    ...{ itemsSum, taxableItemsSum, nonTaxableItemsSum, discountAmount, taxableAmount, nonTaxableAmount },
    taxType: totals.tax.taxType,
    ...tax,
    adjustments,
    finalBeforeRounding,
    total,
    roundingAdjustment: roundToCents(total - finalBeforeRounding),
  };
}
