/*
 * Turns entered lines and totals into the stored form by way of the editor's own form and sums, so
 * both work from one calculation. The computed figures are spread over those of the form, and the
 * whole total starts out as due.
 */
import { formFromInvoice } from '@/invoices/editor/form/formFromInvoice';
import { invoiceTotals, lineAmount } from '@/invoices/editor/totals/invoiceTotals';
import type { Invoice } from '@/records/invoices/Invoice';

import { idOf } from '../ids';

/** Lines and totals as the service stores them, worked out from what was entered. Nothing is paid of them yet. */
export function pricedInvoice({ items, totals }: Pick<Invoice, 'items' | 'totals'>) {
  // The form has an empty string for a blank tax rate, which is stored as null. Its key is
  // dropped, and line ids count from 1 by position.
  const form = formFromInvoice({ items, totals });
  const sums = invoiceTotals(form);
  const { cgstAmount, sgstAmount, igstAmount, total } = sums;
  return {
    items: form.items.map(({ key: _, taxRate, ...line }, i) => ({
      _id: idOf('line', i + 1),
      ...line,
      taxRate: taxRate === '' ? null : taxRate,
      amount: lineAmount(line),
    })),
    totals: {
      ...form.totals,
      subtotal: sums.itemsSum,
      discountAmount: sums.discountAmount,
      taxableAmount: sums.taxableAmount,
      tax: {
        ...form.totals.tax,
        cgstAmount,
        sgstAmount,
        igstAmount,
        totalTaxAmount: sums.taxAmount,
        breakdown: sums.rateBreakdown,
      },
      roundOff: sums.roundingAdjustment,
      total,
      amountPaid: 0,
      amountDue: total,
      creditedAmount: 0,
    },
  } satisfies Invoice;
}
