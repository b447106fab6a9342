import { useState } from 'react';

import { usePanelTop } from '@/ui/detail/screen/usePanelTop';
import { lazySheet } from '@/ui/sheet/lazySheet';

import type { QuotationRecord } from '../data/QuotationRecord';
import type { QuotationCapabilities } from '../data/quotationCapabilities';
import { useQuotationPermissions } from '../data/useQuotationPermissions';
import { ExtendSheet } from '../workflow/ExtendSheet';
import { FollowUpSheet } from '../workflow/FollowUpSheet';
import { LostSheet } from '../workflow/LostSheet';
import { ReopenSheet } from '../workflow/ReopenSheet';
import { ReplySheet } from '../workflow/ReplySheet';
import type { QuotationSheetRequest } from './sheetFor';

const QuotationShareSheet = lazySheet(async () => (await import('../share/QuotationShareSheet')).QuotationShareSheet);
const ConvertSheet = lazySheet(async () => (await import('../workflow/convert/ConvertSheet')).ConvertSheet);
const ApproveSheet = lazySheet(async () => (await import('../workflow/ApproveSheet')).ApproveSheet);
const ChatPanel = lazySheet(async () => (await import('@/chat/ChatPanel')).ChatPanel);

export interface QuotationSheetHostProps {
  quotation: QuotationRecord;
  /** The records of a list come without. */
  capabilities?: QuotationCapabilities;
  request: QuotationSheetRequest;
  /** Over the quotation's own screen, tall sheets leave its top in sight. */
  onPage?: boolean;
  onClose: () => void;
}

/** The one sheet that is open about a quotation. Whoever asks for it has checked the user's right. */
export function QuotationSheetHost({ quotation, capabilities, request, onPage, onClose }: QuotationSheetHostProps) {
  const top = usePanelTop();
  const { send: maySend } = useQuotationPermissions();
  const [isResending, setResending] = useState(false);
  const panelTop = onPage ? top : undefined;
  const step = { quotation, onClose };
  const reading = { quotationId: quotation._id, onClose };
  switch (request.sheet) {
    case 'share':
      return <QuotationShareSheet {...reading} initialTab={request.tab} panelTop={panelTop} />;
    case 'approve':
      return <ApproveSheet {...reading} />;
    case 'convert':
      return <ConvertSheet {...reading} />;
    case 'chat':
      return <ChatPanel {...step} panelTop={top} />;
    case 'chase':
      return <FollowUpSheet {...step} />;
    case 'reply':
      return <ReplySheet {...step} />;
    case 'lost':
      return <LostSheet {...step} />;
    case 'extend':
      // The customer of a lapsed offer still holds the old date.
      return isResending ? (
        <QuotationShareSheet {...reading} panelTop={panelTop} />
      ) : (
        <ExtendSheet
          {...step}
          capabilities={capabilities}
          panelTop={panelTop}
          onDone={capabilities?.stage === 'lapsed' && maySend ? () => setResending(true) : onClose}
        />
      );
    case 'reopen':
      return <ReopenSheet {...step} />;
  }
}
