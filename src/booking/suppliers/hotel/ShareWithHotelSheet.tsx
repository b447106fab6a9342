import { useQueryClient } from '@tanstack/react-query';
import { useState } from 'react';
import { apiErrorMessage, failureText } from '@/core/api/apiErrors';
import { refresh } from '@/core/api/refresh';
import { lostAnswerText, rereadIfLost } from '@/core/api/rereadIfLost';
import { whatsappTextUrl } from '@/core/contact/contactLinks';
import { copyText } from '@/core/contact/copyText';
import { splitAddresses, strayPieces } from '@/core/contact/emailAddresses';
import { recordThenOpen } from '@/core/contact/recordThenOpen';
import { snackbar } from '@/core/snackbar/snackbar';
import { joined } from '@/core/text/joined';
import { sentence } from '@/core/text/sentence';
import { bookingKeys } from '@/records/bookings/bookingQueries';
import { EMAIL_KEYBOARD } from '@/ui/fields/emailKeyboard';
import { InputRow } from '@/ui/rows/InputRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { ShareButton } from '@/ui/share/ShareButton';
import { SharePages } from '@/ui/share/SharePages';
import { ShareSheet } from '@/ui/share/ShareSheet';
import { type Share, useShareSheet } from '@/ui/share/useShareSheet';

import { supplierKeys } from '../orders/supplierQueries';
import { type HotelRequestPreview, hotelRequestApi, previewParams, REQUEST_KINDS } from './hotelRequest';
import { RequestOptions } from './RequestOptions';
import { EmailWords, WhatsAppWords } from './RequestWords';
import { type HotelPreviewing, useHotelPreview } from './useHotelPreview';

export interface ShareWithHotelSheetProps {
  bookingId: string;
  /** The hotel's work order. */
  supplierId: string;
  hotelName?: string | null;
  onClose: () => void;
}

const TABS = [
  { key: 'email', label: 'Email' },
  { key: 'whatsapp', label: 'WhatsApp' },
] as const;

const PREPARING = 'Preparing the request…';

/** The request goes to the well-formed addresses alone, so a mistyped one is named before it does. */
function leftOut(addresses: string): string | null {
  const [stray] = strayPieces(addresses);
  return stray ? `“${stray}” is not an email address yet, and would be left out.` : null;
}

/** Asks a hotel for its rooms, by an e-mail that the service sends or in a chat that the user does. */
export function ShareWithHotelSheet({ bookingId, supplierId, hotelName, onClose }: ShareWithHotelSheetProps) {
  const share = useShareSheet({ tabs: TABS, onClose, errors: 'every-page', holdsOpen: true });
  const request = useHotelPreview(supplierId);
  const { preview, error, hasFinished } = request;
  return (
    <ShareSheet
      share={share}
      title="Share with hotel"
      subtitle={preview ? joined([preview.supplierName, preview.bookingNumber], ' — ') : hotelName || PREPARING}
      record={preview}
      loadingLabel={PREPARING}
      failure={hasFinished && !preview ? (error ?? 'The request could not be prepared.') : null}
      onRetry={request.reload}
    >
      {(shown) => (
        <RequestPages bookingId={bookingId} supplierId={supplierId} share={share} request={request} preview={shown} />
      )}
    </ShareSheet>
  );
}

interface RequestPagesProps extends Pick<ShareWithHotelSheetProps, 'bookingId' | 'supplierId'> {
  share: Share<'email' | 'whatsapp'>;
  request: HotelPreviewing;
  preview: HotelRequestPreview;
}

function RequestPages({ bookingId, supplierId, share, request, preview }: RequestPagesProps) {
  const client = useQueryClient();
  const [status, setStatus] = useState('');
  const [typedTo, setTypedTo] = useState<string | null>(null);
  /** Null while the field is hidden. */
  const [cc, setCc] = useState<string | null>(null);

  const { kind, isStale } = request;
  const { busy } = share;
  const onFile = preview.recipient?.emails ?? [];
  const to = typedTo ?? onFile.join(', ');
  const addresses = splitAddresses(to);
  const blocker = preview.blockers?.[0];
  const body = previewParams({ ...request.options, kind });
  const text = preview.whatsapp?.text ?? '';
  // The chat gets the words that are shown: they must not hold a number that has just been switched off.
  const isTextReady = text !== '' && request.isCurrent;

  const post = async (call: () => Promise<string>) => {
    const { detail, readiness, lists } = bookingKeys;
    const reread = () => {
      refresh(client, detail(bookingId), readiness(bookingId), lists(), supplierKeys.list(bookingId));
      request.reload();
    };
    const rereadLost = () => {
      // A reservation that may have gone is not asked for anew; any other kind is still what the user chose. Nothing has
      // gone by WhatsApp, which opens only once that is recorded.
      if (kind === 'new' && share.tab === 'email') request.change({ kind: null });
      reread();
    };
    setStatus('');
    setStatus(await call().catch(rereadIfLost(rereadLost)));
    request.change({ kind: null });
    reread();
  };

  const send = () =>
    share.run(
      'email',
      async () => {
        if (addresses.length === 0) {
          throw new Error(
            to.trim() ? `“${to.trim()}” is not an email address.` : 'Add the hotel’s reservations email address.',
          );
        }
        await post(() => hotelRequestApi.send(supplierId, { ...body, to: addresses, cc: splitAddresses(cc) }));
        snackbar('Sent to the hotel');
      },
      (error) => lostAnswerText(error) ?? failureText(error),
    );

  const openChat = () =>
    share.run('whatsapp', async () => {
      const isOpen = await recordThenOpen({
        record: () => post(() => hotelRequestApi.record(supplierId, body)),
        notRecorded: (error) => {
          const lost = lostAnswerText(error);
          if (lost) return `${lost} WhatsApp was not opened.`;
          return `${sentence(apiErrorMessage(error))} The hand-over could not be recorded, so WhatsApp was not opened.`;
        },
        link: whatsappTextUrl(preview.whatsapp?.phone, text),
      });
      if (!isOpen)
        snackbar('WhatsApp could not be opened. Copy the message and send it yourself — the hand-over is recorded.');
    });

  const options = <RequestOptions request={request} status={status} busy={busy} />;
  const email = {
    body: (
      <>
        {options}
        <RowGroup
          title="Send to"
          footer="Sent as your agency, with replies coming back to you."
          action={cc === null ? { label: 'Add Cc', disabled: busy, onPress: () => setCc('') } : undefined}
        >
          <InputRow
            icon="alternate-email"
            label="To"
            placeholder="reservations@hotel.example"
            {...EMAIL_KEYBOARD}
            editable={!busy}
            value={to}
            onChangeText={setTypedTo}
            error={to.trim() && addresses.length === 0 ? 'That is not an email address yet.' : leftOut(to)}
            supporting={
              onFile.length > 0
                ? 'Filled from the address on file for this hotel. Separate several with commas.'
                : 'No address on file for this hotel — type the one their reservations desk gave you.'
            }
          />
          {cc !== null && (
            <InputRow
              label="Cc"
              placeholder="operations@agency.example"
              {...EMAIL_KEYBOARD}
              editable={!busy}
              value={cc}
              onChangeText={setCc}
              error={leftOut(cc)}
            />
          )}
        </RowGroup>
        <EmailWords preview={preview} isStale={isStale} />
      </>
    ),
    hint: blocker?.message ?? (preview.marksRequested ? 'Sending marks this work order as requested.' : null),
    actions: (
      <ShareButton
        share={share}
        action="email"
        label={REQUEST_KINDS[kind]?.sendLabel ?? 'Send'}
        loadingLabel="Sending…"
        disabled={!!blocker || !request.hasFollowed}
        onPress={send}
      />
    ),
  };
  const whatsapp = {
    body: (
      <>
        {options}
        <WhatsAppWords preview={preview} isStale={isStale} />
      </>
    ),
    hint: blocker?.message ?? 'Open WhatsApp records the hand-over on the Trip Log, then opens the chat.',
    actions: (
      <>
        <ShareButton
          share={share}
          variant="outlined"
          label="Copy message"
          disabled={!isTextReady}
          onPress={() => copyText(text, 'Copied — paste it into WhatsApp and the formatting comes with it')}
        />
        <ShareButton
          share={share}
          action="whatsapp"
          label="Open WhatsApp"
          loadingLabel="Recording…"
          disabled={!!blocker || !isTextReady}
          onPress={openChat}
        />
      </>
    ),
  };

  return <SharePages share={share} pages={{ email, whatsapp }} />;
}
