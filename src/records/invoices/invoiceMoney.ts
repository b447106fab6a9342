import { round2, roundTo } from '@/core/money/moneyRounding';
import { entriesOf } from '@/models/line/entriesOf';
import { toNum } from '@/models/line/toNum';

import type { Invoice, InvoiceTax } from './Invoice';
import { isReceivable } from './invoiceStatus';

export type InvoiceMoney = {
  total: number;
  received: number;
  due: number;
  fullyPaid: boolean;
  /** Whether there is a payment to follow. */
  showMeter: boolean;
  /** The part received, from 0 to 1. It can lag behind `fullyPaid`. */
  ratio: number;
  /** What credit notes have taken off. */
  credited: number;
};

export type InvoiceTaxRow = { label: string; amount: number };

export function invoiceMoney(invoice: Pick<Invoice, 'status' | 'documentType' | 'totals'>): InvoiceMoney {
  const { status, totals } = invoice;
  const total = totals?.total ?? 0;
  const paid = totals?.amountPaid ?? 0;
  const credited = totals?.creditedAmount ?? 0;
  const fullyPaid = status === 'paid';
  const received = Math.min(paid, total || paid);
  return {
    total,
    // The recorded sum can lag behind the status; what was credited never came in.
    received: fullyPaid ? Math.max(received, round2(total - credited)) : received,
    due: Math.max(totals?.amountDue ?? 0, 0),
    fullyPaid,
    showMeter: isReceivable(invoice) && status !== 'draft' && status !== 'cancelled',
    ratio: total > 0 ? Math.min(paid / total, 1) : 0,
    credited,
  };
}

/** Says why a document has no payment to follow. */
export function noMeterCaption(
  invoice: Pick<Invoice, 'status' | 'documentType' | 'parentInvoiceNumber' | 'convertedInvoiceNumber'>,
): string {
  if (invoice.status === 'draft') return 'Not issued yet';
  if (invoice.status === 'cancelled') return 'Cancelled, nothing outstanding';
  if (invoice.documentType === 'credit_note') {
    return `Credits ${invoice.parentInvoiceNumber || 'an invoice'}, not a demand for payment`;
  }
  if (invoice.status === 'converted') return `Answered by invoice ${invoice.convertedInvoiceNumber ?? ''}`.trim();
  return 'Not a tax invoice, awaiting payment';
}

/** "CGST @ 2.5%". */
const atRate = (name: string, rate: unknown) => `${name} @ ${roundTo(toNum(rate), 6)}%`;

type TaxLine = { label: string; amount: number | null | undefined };

function taxLines(tax: InvoiceTax): TaxLine[] {
  const { taxType } = tax;
  const breakdown = entriesOf(tax.breakdown);
  const name = tax.label?.trim() || 'Tax';
  if (breakdown.length > 0) {
    return breakdown.flatMap(({ rate, cgstAmount, sgstAmount, taxAmount }) => {
      if (taxType !== 'gst_intra') {
        return [{ label: atRate(taxType === 'gst_inter' ? 'IGST' : name, rate), amount: taxAmount }];
      }
      const half = toNum(rate) / 2;
      return [
        { label: atRate('CGST', half), amount: cgstAmount },
        { label: atRate('SGST', half), amount: sgstAmount },
      ];
    });
  }
  if (taxType === 'gst_intra') {
    return [
      { label: atRate('CGST', tax.cgstRate), amount: tax.cgstAmount },
      { label: atRate('SGST', tax.sgstRate), amount: tax.sgstAmount },
    ];
  }
  if (taxType === 'gst_inter') return [{ label: atRate('IGST', tax.igstRate), amount: tax.igstAmount }];
  return [{ label: toNum(tax.rate) === 0 ? name : atRate(name, tax.rate), amount: tax.totalTaxAmount }];
}

/** The taxes that an invoice adds up, without those that come to nothing. */
export function taxRows({ totals }: Pick<Invoice, 'totals'>): InvoiceTaxRow[] {
  if (!totals?.tax) return [];
  return taxLines(totals.tax).flatMap(({ label, amount }) => (amount ? { label, amount } : []));
}
