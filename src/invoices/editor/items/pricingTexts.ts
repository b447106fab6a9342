import { formatMoney } from '@/core/money/formatMoney';
import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import type { BillLineProps } from '@/ui/bill/BillLine';
import type { ChoiceOption } from '@/ui/fields/ChoiceOption';

import { DEFAULT_UNIT } from '../form/blankForm';
import type { InvoiceForm, InvoiceLine, InvoiceTaxSettings, InvoiceTotalsSettings } from '../form/InvoiceForm';
import { COMMON_GST_RATES, INDIAN_STATES } from '../form/invoiceEditorTables';
import { rateText } from '../totals/invoiceNumbers';
import { documentRate } from '../totals/invoiceTaxByRate';
import type { InvoiceTotals } from '../totals/invoiceTotals';
import type { TaxRegime } from '../totals/taxRegime';

/** How this invoice speaks of its money and its tax. */
export type Billing = { currency: string; taxed: boolean; invoiceRate: number; taxName: string };

export const RATE_OPTIONS: readonly ChoiceOption[] = COMMON_GST_RATES.map((rate) => ({
  value: String(rate),
  label: rateText(rate),
}));

export const isGst = ({ taxType }: InvoiceTaxSettings) => taxType === 'gst_intra' || taxType === 'gst_inter';

export function billingOf(currency: string, tax: InvoiceTaxSettings, { regimeName }: TaxRegime): Billing {
  const gstName = tax.taxType === 'gst_inter' ? 'IGST' : 'GST';
  return {
    currency,
    taxed: tax.taxType !== 'none',
    invoiceRate: documentRate(tax),
    taxName: tax.taxType === 'simple' ? tax.label.trim() || regimeName : gstName,
  };
}

export const taxTypeOptions = (tax: InvoiceTaxSettings, { regimeName, gstSplit }: TaxRegime): ChoiceOption[] => [
  { value: 'none', label: 'No tax', detail: 'Exempt, or tax is included in the prices' },
  { value: 'simple', label: `${regimeName} (single rate)`, detail: 'One rate on every taxable line' },
  ...(gstSplit || isGst(tax)
    ? [
        { value: 'gst_intra', label: 'GST intra-state', detail: 'CGST + SGST — supply within your state' },
        { value: 'gst_inter', label: 'GST inter-state', detail: 'IGST — supply to another state' },
      ]
    : []),
];

/** What to say where the place of supply, or else the customer's state, asks for another type of tax. */
export function gstMismatch({ billFrom, billTo, placeOfSupply, totals }: InvoiceForm): string | null {
  const { taxType } = totals.tax;
  const home = billFrom.state ?? '';
  if (!INDIAN_STATES.includes(home)) return null;
  if (taxType === 'simple') return 'An Indian tax invoice names CGST + SGST, or IGST.';
  const place = placeOfSupply || (billTo.state ?? '');
  if (!isGst(totals.tax) || !INDIAN_STATES.includes(place)) return null;
  if (place === home) {
    const said = placeOfSupply ? 'The place of supply is' : 'The customer is in';
    return taxType === 'gst_inter' ? `${said} your own state, ${home}: CGST + SGST would fit, not IGST.` : null;
  }
  if (taxType !== 'gst_intra') return null;
  return placeOfSupply
    ? `The place of supply is ${place}, and your company is in ${home}: IGST would fit, not CGST + SGST.`
    : `The customer is in ${place}, and your company in ${home}: IGST would fit, not CGST + SGST. Choose the place of supply on Invoice Details.`;
}

/** Null when the two halves differ. */
export function combinedGstRate({ taxType, cgstRate, sgstRate, igstRate }: InvoiceTaxSettings): number | null {
  if (taxType !== 'gst_intra') return igstRate;
  return cgstRate === sgstRate ? 2 * cgstRate : null;
}

/** "− ₹200". */
const signedAmount = (amount: number, currency: string): string =>
  `${amount < 0 ? '−' : '+'} ${formatMoney(Math.abs(amount), currency)}`;

/** "2 × ₹1,000". */
export const quantityText = ({ qty, unitPrice }: InvoiceLine, currency: string): string =>
  `${qty} × ${formatMoney(unitPrice, currency)}`;

export function lineFacts(line: InvoiceLine, { currency, taxed, taxName }: Billing): string {
  const ownRate = taxed && line.taxRate !== '' && `${taxName} ${rateText(line.taxRate)}`;
  return joined(
    [
      quantityText(line, currency),
      line.unit !== DEFAULT_UNIT && line.unit,
      line.hsnSacCode && `SAC ${line.hsnSacCode}`,
      line.taxable ? ownRate : 'Not taxed',
    ],
    ' · ',
  );
}

export const totalFacts = (lines: number, sums: InvoiceTotals, { currency, taxed, taxName }: Billing): string =>
  joined(
    [
      plural(lines, 'line'),
      taxed ? `${taxName} ${formatMoney(sums.taxAmount, currency)}` : 'no tax',
      sums.discountAmount !== 0 && `${formatMoney(sums.discountAmount, currency)} off`,
    ],
    ' · ',
  );

export function taxLines(
  tax: InvoiceTaxSettings,
  sums: InvoiceTotals,
  { currency, taxName }: Billing,
): BillLineProps[] {
  const money = (amount: number) => formatMoney(amount, currency);
  const isSplit = tax.taxType === 'gst_intra';
  if (sums.rateBreakdown.length > 0) {
    return sums.rateBreakdown.map(({ rate, taxableAmount, taxAmount }) => ({
      label: isSplit ? `CGST + SGST @ ${rateText(rate / 2)} + ${rateText(rate / 2)}` : `${taxName} @ ${rateText(rate)}`,
      note: `on ${money(taxableAmount)}`,
      amount: money(taxAmount),
    }));
  }
  if (!isSplit) return [{ label: `${taxName} @ ${rateText(documentRate(tax))}`, amount: money(sums.taxAmount) }];
  return [
    { label: `CGST @ ${rateText(tax.cgstRate)}`, amount: money(sums.cgstAmount) },
    { label: `SGST @ ${rateText(tax.sgstRate)}`, amount: money(sums.sgstAmount) },
  ];
}

/** The lines over the total, as the invoice prints them. */
export function summaryLines(settings: InvoiceTotalsSettings, sums: InvoiceTotals, billing: Billing): BillLineProps[] {
  const { currency, taxed, taxName } = billing;
  const money = (amount: number) => formatMoney(amount, currency);
  const isMixed = sums.nonTaxableItemsSum > 0;
  const lines: (BillLineProps | false)[] = [
    { label: 'Subtotal', amount: money(sums.itemsSum) },
    isMixed && { kind: 'part', label: 'Taxable lines', amount: money(sums.taxableItemsSum) },
    isMixed && { kind: 'part', label: 'Non-taxable lines', amount: money(sums.nonTaxableItemsSum) },
    sums.discountAmount > 0 && {
      label: settings.discountType === 'percent' ? `Discount (${rateText(settings.discount)})` : 'Discount',
      amount: signedAmount(-sums.discountAmount, currency),
      tone: 'error',
    },
    taxed && { label: 'Taxable amount', note: isMixed ? 'after discount' : null, amount: money(sums.taxableAmount) },
    sums.nonTaxableAmount > 0 && {
      label: 'Non-taxable amount',
      note: 'no tax applied',
      amount: money(sums.nonTaxableAmount),
    },
    taxed && sums.taxAmount > 0 && { label: taxName, amount: money(sums.taxAmount) },
    sums.adjustments !== 0 && { label: 'Adjustment', amount: signedAmount(sums.adjustments, currency) },
    sums.roundingAdjustment !== 0 && { label: 'Rounding', amount: signedAmount(sums.roundingAdjustment, currency) },
  ];
  return lines.filter((line) => line !== false);
}
