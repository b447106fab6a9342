import { useState } from 'react';

import { isAnswerLost, lostAnswerText, StoredEarlierError } from '@/core/api/rereadIfLost';
import { snackbar } from '@/core/snackbar/snackbar';
import { joined } from '@/core/text/joined';
import { mailFailure } from '@/ui/share/mailFailure';
import type { Share } from '@/ui/share/useShareSheet';

import type { ConfirmationRecord } from './data/ConfirmationRecord';
import {
  confirmationApi,
  confirmationError,
  type EmailWording,
  useAfterConfirmationWrite,
} from './data/confirmationApi';
import { statusSwitch } from './data/confirmationVocabulary';
import type { ConfirmationDraft } from './data/useConfirmationDraft';
import { NOT_SENT, useMailConfirmation } from './data/useMailConfirmation';
import { useConfirmationPermissions } from './useConfirmationPermissions';

/** A send can be taken by the service and still not arrive. */
type Sent = { said: string } | { undelivered: string };

/** The two ways out of the confirmation. Either can first mark a pending booking as confirmed. */
export function useConfirmationSends(
  bookingId: string,
  record: ConfirmationRecord,
  { content, load }: ConfirmationDraft,
  { run, close }: Pick<Share, 'run' | 'close'>,
) {
  const can = useConfirmationPermissions();
  const refreshBooking = useAfterConfirmationWrite(bookingId);
  const mail = useMailConfirmation(bookingId);
  const status = statusSwitch(record.readiness, record.bookingStatus);
  const [confirms, setConfirms] = useState(status?.initial ?? false);

  /** Gives a sentence for the user unless the booking was marked. */
  const markConfirmed = () =>
    confirmationApi.markConfirmed(bookingId).then(
      () => {
        // A second attempt at the send must not mark it again.
        setConfirms(false);
        return '';
      },
      (error) => {
        if (lostAnswerText(error)) {
          const doubt = 'No answer came on whether the booking was marked as confirmed.';
          snackbar(`${doubt} The confirmation is still being sent.`);
          return doubt;
        }
        const failure = confirmationError(error, 'The booking could not be marked as confirmed').replace(/\.$/, '');
        snackbar(`${failure}. The confirmation is still being sent.`);
        return `The booking is still Provisional: ${failure}.`;
      },
    );

  const send = (action: string, write: () => Promise<Sent>, fallback: string) =>
    run(action, async () => {
      const marks = !!status && confirms && can.confirm;
      const stillPending = marks ? await markConfirmed() : '';
      const marked = marks && !stillPending;
      const sent = await write().catch((error: unknown) => ({ error }));

      if ('said' in sent) {
        refreshBooking();
        snackbar(joined([marked ? `${sent.said} · booking marked Confirmed` : sent.said, stillPending], '. '));
        return close();
      }
      // A send whose answer was lost may have gone: the history shows it.
      if (marks || 'undelivered' in sent || isAnswerLost(sent.error) || sent.error instanceof StoredEarlierError) {
        refreshBooking();
        void load();
      }
      const reasonText = (error: unknown) => lostAnswerText(error) ?? confirmationError(error, fallback);
      const failure = 'error' in sent ? mailFailure(sent.error, reasonText) : sent.undelivered;
      throw new Error(joined([failure, stillPending], ' '));
    });

  const sendEmail = (to: readonly string[], cc: readonly string[], wording: EmailWording) =>
    send(
      'email',
      async () => {
        const body = { recipientEmail: to.join(', '), ccEmails: cc.join(', '), ...wording };
        const { delivered, deliveryError, kind } = await mail(body);
        if (delivered === false) {
          const why = joined([to[0], deliveryError?.replace(/\.$/, '')], ' — ');
          return { undelivered: `Not delivered to ${why}. The customer has not received it.` };
        }
        return {
          said: `${kind === 'confirmed' ? 'Booking confirmation' : 'Provisional confirmation'} emailed to ${to[0]}`,
        };
      },
      NOT_SENT,
    );

  const recordWhatsApp = (number: string) =>
    send(
      'record',
      async () => {
        await confirmationApi.recordWhatsApp(bookingId, number, content);
        return { said: `Recorded: confirmation sent on WhatsApp to ${number}` };
      },
      'The send could not be recorded.',
    );

  return { status, confirms, setConfirms, sendEmail, recordWhatsApp };
}
