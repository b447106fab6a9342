import type { Invoice, InvoicePayment } from '@/records/invoices/Invoice';

/** How the service fares with this document's PDF. */
export type PdfTrouble = 'slow' | 'failing';

/**
 * A document as the service keeps it. Its status is what somebody set (draft, sent, issued, cancelled, converted);
 * what is paid, credited and late is worked out when it is read.
 */
export type StoredInvoice = Invoice & {
  _id: string;
  invoiceNumber: string;
  /** Of a document that bills no booking. */
  payments?: InvoicePayment[];
  /** The newest first, each with what it shows for good. */
  pdfs?: { askedAt: string; lines: string[] }[];
  pdfTrouble?: PdfTrouble;
};
