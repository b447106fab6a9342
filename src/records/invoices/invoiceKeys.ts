import type { InvoiceFilter } from './invoiceOptions';

export const invoiceKeys = {
  lists: () => ['invoices', 'list'],
  list: (search: string, filter: InvoiceFilter) => ['invoices', 'list', { search, filter }],
  detail: (id: string) => ['invoices', 'detail', id],
  payments: (id: string) => ['invoices', 'payments', id],
  pdfs: (id: string) => ['invoices', 'pdfs', id],
};

export const invoiceEditorKeys = {
  templates: (category: string) => ['invoice-editor', 'templates', category],
  bookings: () => ['invoice-editor', 'booking'],
  booking: (bookingId: string) => ['invoice-editor', 'booking', bookingId],
  prepare: (bookingId: string) => ['invoice-editor', 'prepare', bookingId],
};
