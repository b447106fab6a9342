import { dayKey } from '@/core/dates/dayKey';
import { entriesOf } from '@/models/line/entriesOf';
import { toNum } from '@/models/line/toNum';
import { type Invoice, refId, type StoredInvoiceLine } from '@/records/invoices/Invoice';

import { normalizeInvoiceParty } from '../parties/invoicePartyPhones';
import { countOf } from '../totals/invoiceNumbers';
import { DEFAULT_PDF_SETTINGS, DEFAULT_PREFIX, DEFAULT_UNIT, newLine } from './blankForm';
import type { InvoiceForm, InvoiceLine, InvoiceTotalsSettings } from './InvoiceForm';

const readLine = (line: StoredInvoiceLine): InvoiceLine =>
  newLine({
    ...(line._id && { key: String(line._id) }),
    description: line.description || '',
    qty: countOf(line.qty),
    unit: line.unit || DEFAULT_UNIT,
    unitPrice: toNum(line.unitPrice),
    discount: toNum(line.discount),
    discountType: line.discountType === 'amount' ? 'amount' : 'percent',
    hsnSacCode: line.hsnSacCode || '',
    taxable: line.taxable !== false,
    taxRate: (line.taxRate ?? '') === '' ? '' : toNum(line.taxRate),
  });

function readTotals(totals: Invoice['totals']): InvoiceTotalsSettings {
  const tax = totals?.tax;
  return {
    discount: toNum(totals?.discount),
    discountType: totals?.discountType === 'percent' ? 'percent' : 'amount',
    tax: {
      taxType: tax?.taxType || 'none',
      label: tax?.label || '',
      rate: toNum(tax?.rate),
      cgstRate: toNum(tax?.cgstRate),
      sgstRate: toNum(tax?.sgstRate),
      igstRate: toNum(tax?.igstRate),
    },
    adjustments: toNum(totals?.adjustments),
    roundingMode: totals?.roundingMode || 'nearest',
    roundingUnit: countOf(totals?.roundingUnit),
  };
}

export const formFromInvoice = (invoice: Invoice): InvoiceForm => ({
  loaded: {
    id: String(invoice._id ?? ''),
    status: invoice.status || 'draft',
    ...(invoice.sentAt && { sentAt: invoice.sentAt }),
    documentType: invoice.documentType || 'tax_invoice',
    total: toNum(invoice.totals?.total),
    installmentAmount: toNum(invoice.installmentAmount),
    paid: toNum(invoice.totals?.amountPaid),
    credited: toNum(invoice.totals?.creditedAmount),
  },
  mode: invoice.invoiceType === 'booking_linked' ? 'booking' : 'simple',
  invoiceTitle: invoice.invoiceTitle || '',
  prefix: invoice.prefix || DEFAULT_PREFIX,
  invoiceNumber: invoice.invoiceNumber || '',
  issueDate: dayKey(invoice.issueDate),
  dueDate: dayKey(invoice.dueDate),
  currency: invoice.currency || 'INR',
  placeOfSupply: invoice.placeOfSupply || '',
  customerId: refId(invoice.customerId),
  billFrom: normalizeInvoiceParty(invoice.billFrom),
  billTo: normalizeInvoiceParty({ userType: 'b2c', ...invoice.billTo }),
  items: entriesOf(invoice.items).map(readLine),
  totals: readTotals(invoice.totals),
  bookingId: refId(invoice.bookingId),
  bookingRef: invoice.bookingRef || '',
  installmentNumber: toNum(invoice.installmentNumber),
  installmentAmount: toNum(invoice.installmentAmount),
  totalBookingValue: toNum(invoice.totalBookingValue),
  linkedLine: '',
  linkedDueDate: '',
  terms: invoice.terms || '',
  notes: invoice.notes || '',
  customerNotes: invoice.customerNotes || '',
  cancellationPolicy: invoice.cancellationPolicy || '',
  refundPolicy: invoice.refundPolicy || '',
  bankDetails: invoice.bankDetails ?? {},
  pdfSettings: { ...DEFAULT_PDF_SETTINGS, ...invoice.pdfSettings },
});
