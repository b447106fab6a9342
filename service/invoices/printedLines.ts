import { joined } from '@/core/text/joined';
import { billedTo } from '@/records/invoices/Invoice';

import type { StoredInvoice } from './StoredInvoice';

/** What a PDF of the document shows that is made now. */
export const printedLines = (invoice: StoredInvoice): string[] => [
  invoice.invoiceNumber,
  `For ${billedTo(invoice) || 'you'}`,
  ...(invoice.items ?? []).map(({ description, amount }) => `${description}: ${amount}`),
  `Total: ${invoice.currency} ${invoice.totals?.total}`,
  joined(['Pay to', invoice.bankDetails?.bankName, invoice.bankDetails?.accountNumber], ' '),
];
