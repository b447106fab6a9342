import { useQueryClient } from '@tanstack/react-query';
import { useState } from 'react';
import { refresh } from '@/core/api/refresh';
import { rereadIfLost } from '@/core/api/rereadIfLost';
import type { QuotationRecord, ShareLink } from '../data/QuotationRecord';
import {
  ensureShareLink,
  type QuotationDetail,
  quotationKeys,
  revokeShareLink,
  useShareLink,
} from '../data/quotationQueries';

const asRevoked = (detail: QuotationDetail | undefined) =>
  detail && {
    ...detail,
    quotation: { ...detail.quotation, shareLink: { ...detail.quotation.shareLink, revoked: true } },
  };

/** The quotation's live link. Reading one makes one, so it is read only while the quotation says that it has one. */
export function useCustomerLink({ _id: id, shareLink }: QuotationRecord) {
  const client = useQueryClient();
  /** What was made or revoked here; it holds while the quotation is read again. */
  const [held, setHeld] = useState<ShareLink | null>();
  const isRead = held === undefined && !!shareLink?.token && !shareLink.revoked;
  const read = useShareLink(id, isRead);
  const known = isRead ? read.data : held;
  const link = known?.url ? { ...known, url: known.url } : null;

  const reread = () => refresh(client, quotationKeys.detail(id));

  const create = async () => {
    const made = await ensureShareLink(id).catch(rereadIfLost(reread));
    setHeld(made);
    client.setQueryData(quotationKeys.shareLink(id), made);
    reread();
    return made;
  };

  const revoke = async () => {
    await revokeShareLink(id).catch(rereadIfLost(reread));
    setHeld(null);
    // A sheet opened before the quotation is back must neither show the dead address nor make a new one unasked.
    client.setQueryData(quotationKeys.detail(id), asRevoked);
    client.removeQueries({ queryKey: quotationKeys.shareLink(id) });
    reread();
  };

  return { link, isLoading: !link && read.isFetching, create, revoke };
}
