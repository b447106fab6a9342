import { apiErrorMessage } from '@/core/api/apiErrors';
import type { Invoice } from '@/records/invoices/Invoice';
import { useInvoice } from '@/records/invoices/invoiceQueries';
import { SharePages } from '@/ui/share/SharePages';
import { ShareSheet } from '@/ui/share/ShareSheet';
import { type Share, useShareSheet } from '@/ui/share/useShareSheet';

import type { InvoiceShareTab } from '../menu/useInvoiceActions';
import { useEmailPage } from './useEmailPage';
import { usePdfPage } from './usePdfPage';
import { useWhatsAppPage } from './useWhatsAppPage';

const TABS = [
  { key: 'email', label: 'Email' },
  { key: 'whatsapp', label: 'WhatsApp' },
  { key: 'pdf', label: 'PDFs' },
] as const;

const MISSING = 'This invoice could not be loaded. If it keeps happening the invoice may have been deleted.';

export interface InvoiceShareSheetProps {
  invoiceId: string;
  initialTab?: InvoiceShareTab;
  /** The e-mail starts as a payment reminder. */
  reminder?: boolean;
  panelTop?: number;
  onClose: () => void;
}

/** Where an invoice reaches its customer. Only the e-mail records that it was sent. */
export function InvoiceShareSheet({
  invoiceId,
  initialTab,
  reminder = false,
  panelTop,
  onClose,
}: InvoiceShareSheetProps) {
  const share = useShareSheet<InvoiceShareTab>({ tabs: TABS, initialTab, onClose, errors: 'every-page' });
  const { data, error, isSuccess, refetch } = useInvoice(invoiceId);
  return (
    <ShareSheet
      share={share}
      title="Share with customer"
      panelTop={panelTop}
      record={data}
      loadingLabel="Loading invoice…"
      failure={error ? apiErrorMessage(error) : isSuccess && !data ? MISSING : null}
      onRetry={() => refetch()}
    >
      {(invoice) => <ShareBody share={share} invoice={invoice} reminder={reminder} />}
    </ShareSheet>
  );
}

function ShareBody({
  share,
  invoice,
  reminder,
}: {
  share: Share<InvoiceShareTab>;
  invoice: Invoice;
  reminder: boolean;
}) {
  const email = useEmailPage(share, invoice, reminder);
  const whatsapp = useWhatsAppPage(share, invoice);
  const pdf = usePdfPage(share, invoice);
  return <SharePages share={share} pages={{ email, whatsapp, pdf }} />;
}
