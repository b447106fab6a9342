import { apiErrorMessage } from '@/core/api/apiErrors';
import { joined } from '@/core/text/joined';
import { SharePages } from '@/ui/share/SharePages';
import { ShareSheet } from '@/ui/share/ShareSheet';
import { type Share, useShareSheet } from '@/ui/share/useShareSheet';
import type { QuotationDetail } from '../data/quotationQueries';
import { useSettledQuotation } from '../data/useSettledQuotation';
import type { ShareTabKey } from '../menu/sheetFor';
import { useEmailPage } from './useEmailPage';
import { useLinkPage } from './useLinkPage';
import { usePdfPage } from './usePdfPage';
import { useSending } from './useSending';
import { useWhatsAppPage } from './useWhatsAppPage';

const TABS = [
  { key: 'link', label: 'Link' },
  { key: 'whatsapp', label: 'WhatsApp' },
  { key: 'email', label: 'Email' },
  { key: 'pdf', label: 'PDF' },
] as const;

const MISSING = 'This quotation could not be loaded. If it keeps happening the quotation may have been deleted.';

export interface QuotationShareSheetProps {
  quotationId: string;
  initialTab?: ShareTabKey;
  panelTop?: number;
  onClose: () => void;
}

/** Puts a quotation in front of its customer, and records that it was. */
export function QuotationShareSheet({ quotationId, initialTab, panelTop, onClose }: QuotationShareSheetProps) {
  const share = useShareSheet<ShareTabKey>({ tabs: TABS, initialTab, onClose, holdsOpen: true });
  const { detail: data, error, isReading, refetch } = useSettledQuotation(quotationId, { orCopy: true });
  const detail = data?.quotation && data.capabilities ? data : null;
  const metadata = detail?.quotation.metadata;

  return (
    <ShareSheet
      share={share}
      title="Share with customer"
      subtitle={isReading ? 'Loading…' : joined([metadata?.quotationNumber, metadata?.leadTraveller?.name], ' · ')}
      panelTop={panelTop}
      record={detail}
      loadingLabel="Loading quotation…"
      failure={error ? apiErrorMessage(error) : data && !detail ? MISSING : null}
      onRetry={() => refetch()}
    >
      {(shown) => <ShareBody share={share} detail={shown} />}
    </ShareSheet>
  );
}

function ShareBody({ share, detail }: { share: Share<ShareTabKey>; detail: QuotationDetail }) {
  const sending = useSending(share, detail);
  const link = useLinkPage(sending);
  const whatsapp = useWhatsAppPage(sending);
  const email = useEmailPage(sending);
  const pdf = usePdfPage(sending);
  return <SharePages share={share} pages={{ link, whatsapp, email, pdf }} />;
}
