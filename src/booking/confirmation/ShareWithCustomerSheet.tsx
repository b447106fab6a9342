import { router } from 'expo-router';
import { useEffect } from 'react';
import { useStore } from 'zustand';

import { joined } from '@/core/text/joined';
import { askToDiscard } from '@/ui/dialog/askToDiscard';
import { ShareSheet } from '@/ui/share/ShareSheet';
import { useShareSheet } from '@/ui/share/useShareSheet';

import { ConfirmationPages, type ConfirmationTab } from './ConfirmationPages';
import { isChanged, useConfirmationDraft } from './data/useConfirmationDraft';
import { askedDocuments } from './documents/askedDocuments';

export interface ShareWithCustomerSheetProps {
  bookingId: string;
  initialTab?: ConfirmationTab;
  /** Makes it a panel with its top edge there. */
  panelTop?: number;
  onClose: () => void;
}

/** A booking's confirmation and trip page, on their way to the customer. */
export const ShareWithCustomerSheet = (props: ShareWithCustomerSheetProps) => (
  <OneBooking key={props.bookingId} {...props} />
);

function OneBooking({ bookingId, initialTab = 'email', panelTop, onClose }: ShareWithCustomerSheetProps) {
  const store = useConfirmationDraft(bookingId);
  const record = useStore(store, ({ data }) => data);
  const loadError = useStore(store, (draft) => draft.loadError);
  const load = useStore(store, (draft) => draft.load);
  const changed = useStore(store, isChanged);
  const asked = useStore(store, ({ data, content }) => (data ? askedDocuments(data, content).length : 0));
  useEffect(() => void load(), [load]);

  const share = useShareSheet<ConfirmationTab>({
    tabs: [
      { key: 'link', label: 'Trip link' },
      { key: 'whatsapp', label: 'WhatsApp' },
      { key: 'email', label: 'Email' },
      { key: 'documents', label: 'Documents', badge: asked },
    ],
    initialTab,
    onClose,
    errors: 'until-turned',
    holdsOpen: true,
  });

  const askToLeave = (leave: () => void) => {
    if (!isChanged(store.getState())) return leave();
    askToDiscard(leave, 'Discard your changes?', 'Changes to the confirmation that are not saved will be lost.');
  };
  const edit = (tab: string) =>
    askToLeave(() => {
      onClose();
      router.push(`/booking/edit/${encodeURIComponent(bookingId)}?tab=${tab}`);
    });

  const { bookingNumber, customer, tripDetails } = record ?? {};
  const subtitle = joined([bookingNumber, customer?.name, joined(tripDetails?.destinations ?? [])], ' · ');
  return (
    <ShareSheet
      share={{ ...share, close: () => askToLeave(share.close) }}
      title="Share with customer"
      subtitle={record || loadError ? subtitle : 'Loading…'}
      panelTop={panelTop}
      asksFirst={changed}
      record={record}
      loadingLabel="Loading the booking…"
      failureTitle="This booking could not be opened"
      failure={loadError}
      onRetry={load}
    >
      {(shown) => <ConfirmationPages bookingId={bookingId} share={share} record={shown} store={store} onEdit={edit} />}
    </ShareSheet>
  );
}
