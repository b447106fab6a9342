/*
 * Fits the shared customer chat to a quotation. The name comes from the lead traveller, with fixed
 * words for a missing or blank one, and the right to edit the quotation is also the right to write
 * in its chat.
 */
import type { QuotationRecord } from '@/quotation/data/QuotationRecord';
import { useQuotationPermissions } from '@/quotation/data/useQuotationPermissions';

import { type ChatPlacement, CustomerChatPanel } from './CustomerChatPanel';

const COPY = { noun: 'quotation', place: 'quotation link', idle: 'Quotation link chat' };

/** The chat of a quotation. Its screen mounts it while it is open. */
export function ChatPanel({ quotation, ...placement }: ChatPlacement & { quotation: QuotationRecord }) {
  const { edit } = useQuotationPermissions();
  return (
    <CustomerChatPanel
      target={{ kind: 'quotations', id: quotation._id }}
      customerName={quotation.metadata?.leadTraveller?.name?.trim() || 'Your customer'}
      canWrite={edit}
      copy={COPY}
      {...placement}
    />
  );
}
