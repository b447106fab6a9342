import type { InvoiceParty } from '@/records/invoices/Invoice';

import { normalizeInvoiceParty } from '../parties/invoicePartyPhones';
import { countOf } from '../totals/invoiceNumbers';
import { DEFAULT_PREFIX, DEFAULT_UNIT } from './blankForm';
import { type InvoiceForm, type InvoiceLine, type InvoiceTotalsSettings, isLinked, isLocked } from './InvoiceForm';

const storedLine = (line: InvoiceLine) => ({
  description: line.description.trim(),
  qty: countOf(line.qty),
  unit: line.unit || DEFAULT_UNIT,
  unitPrice: line.unitPrice,
  discount: line.discount,
  discountType: line.discountType,
  hsnSacCode: line.hsnSacCode.trim(),
  taxable: line.taxable,
  ...(line.taxRate !== '' && { taxRate: line.taxRate }),
});

const storedTotals = (totals: InvoiceTotalsSettings): InvoiceTotalsSettings => ({
  ...totals,
  tax: { ...totals.tax, label: totals.tax.taxType === 'simple' ? totals.tax.label : '' },
  roundingUnit: countOf(totals.roundingUnit),
});

/** `registrationLabel`: what the agency's country calls a tax number that was typed without its name. */
function storedCompany(billFrom: InvoiceParty, registrationLabel: string): InvoiceParty {
  const company = normalizeInvoiceParty(billFrom);
  return company.taxNumber && !company.taxLabel ? { ...company, taxLabel: registrationLabel } : company;
}

/** What only a draft sends. */
export function billedFields(form: InvoiceForm, registrationLabel = '') {
  const linked = isLinked(form);
  return {
    invoiceTitle: form.invoiceTitle.trim(),
    prefix: form.prefix || DEFAULT_PREFIX,
    ...(!form.loaded && { status: 'draft' }),
    currency: form.currency || 'INR',
    placeOfSupply: form.placeOfSupply,
    ...(form.issueDate && { issueDate: form.issueDate }),
    ...(form.dueDate && { dueDate: form.dueDate }),
    customerId: form.customerId,
    invoiceType: linked ? 'booking_linked' : 'standalone',
    ...(linked && { bookingId: form.bookingId }),
    bookingRef: form.bookingRef,
    billFrom: storedCompany(form.billFrom, registrationLabel),
    billTo: normalizeInvoiceParty(form.billTo),
    items: form.items.map(storedLine),
    totals: storedTotals(form.totals),
    ...(linked && {
      totalBookingValue: form.totalBookingValue,
      installmentAmount: form.installmentAmount,
      installmentNumber: form.installmentNumber || 1,
    }),
  };
}

/** What is sent to create or update an invoice. The service numbers it and works out its amounts. */
export function invoicePayload(form: InvoiceForm, registrationLabel = '') {
  const { terms, notes, customerNotes, cancellationPolicy, refundPolicy, bankDetails, pdfSettings } = form;
  return {
    ...(!isLocked(form) && billedFields(form, registrationLabel)),
    ...{ terms, notes, customerNotes, cancellationPolicy, refundPolicy, bankDetails, pdfSettings },
  };
}

/** @public */
export type InvoicePayload = ReturnType<typeof invoicePayload>;
