import { asStored, fieldByField, itemByItem, ledBy, line } from '@/core/values/mergeValues';

import type { InvoiceForm, InvoiceTotalsSettings } from './InvoiceForm';

/** The user's changes to an invoice's form, laid over what others have made of the invoice since. */
export const mergeInvoice = ledBy<InvoiceForm>(
  'customerId',
  ['billTo'],
  {
    loaded: asStored,
    invoiceNumber: asStored,
    billFrom: fieldByField(),
    billTo: fieldByField(),
    items: itemByItem(line),
    totals: fieldByField<InvoiceTotalsSettings>({}, [
      ['discount', 'discountType'],
      ['roundingMode', 'roundingUnit'],
    ]),
    pdfSettings: fieldByField(),
  },
  [
    ['issueDate', 'dueDate'],
    ['mode', 'bookingId', 'bookingRef', 'installmentNumber', 'installmentAmount', 'totalBookingValue'],
  ],
);
