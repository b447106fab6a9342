import { type Invoice, refId } from '@/records/invoices/Invoice';
import { lazySheet } from '@/ui/sheet/lazySheet';

import { CancelInvoiceSheet } from '../balance/CancelInvoiceSheet';
import { CreditNoteSheet } from '../balance/CreditNoteSheet';
import { InvoicePaymentSheet } from '../balance/InvoicePaymentSheet';
import { creditableOf } from './invoiceActionRules';
import type { InvoiceSheetRequest } from './useInvoiceActions';

const InvoiceShareSheet = lazySheet(async () => (await import('../share/InvoiceShareSheet')).InvoiceShareSheet);
const RecordPaymentSheet = lazySheet(
  async () => (await import('@/booking/payments/RecordPaymentSheet')).RecordPaymentSheet,
);

export interface InvoiceSheetHostProps {
  invoice: Invoice;
  request: InvoiceSheetRequest;
  /** Lets the share sheet rise as a panel. */
  panelTop?: number;
  onClose: () => void;
}

/** The one sheet that is open about an invoice, over the list or over its own screen. */
export function InvoiceSheetHost({ invoice, request, panelTop, onClose }: InvoiceSheetHostProps) {
  const bookingId = refId(invoice.bookingId);
  switch (request.kind) {
    case 'share':
      return (
        <InvoiceShareSheet
          invoiceId={invoice._id ?? ''}
          initialTab={request.tab}
          reminder={request.reminder}
          panelTop={panelTop}
          onClose={onClose}
        />
      );
    case 'payment':
      return <InvoicePaymentSheet invoice={invoice} onClose={onClose} />;
    case 'bookingPayment':
      return bookingId ? (
        <RecordPaymentSheet
          bookingId={bookingId}
          installmentId={invoice.installmentId ?? undefined}
          onClose={onClose}
        />
      ) : null;
    case 'credit':
      return (
        <CreditNoteSheet
          invoice={invoice}
          creditable={creditableOf(invoice)}
          proposed={request.amount}
          onClose={onClose}
        />
      );
    case 'cancel':
      return <CancelInvoiceSheet invoice={invoice} onClose={onClose} />;
  }
}
