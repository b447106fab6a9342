import { AnswerError } from '@/core/api/apiErrors';
import { useSendOnce, watchedAttempt } from '@/core/api/useSendOnce';

import { type ConfirmationEmail, confirmationApi, confirmationError, type SentEmail } from './confirmationApi';

export const NOT_SENT = 'The confirmation could not be sent.';

const readMails = async (bookingId: string) =>
  ((await confirmationApi.read(bookingId))?.confirmations?.sentHistory ?? []).filter(
    ({ channel }) => channel !== 'whatsapp',
  );

/** Mails the confirmation once. When the answer is lost, the history tells what became of the mail. */
export function useMailConfirmation(bookingId: string): (email: ConfirmationEmail) => Promise<SentEmail> {
  const sendOnce = useSendOnce<SentEmail>();

  return async (email) => {
    const found: SentEmail = {};
    const watch = async () => {
      const before = await readMails(bookingId).catch((error: unknown) => {
        throw new AnswerError(confirmationError(error, NOT_SENT));
      });
      return async () => {
        const mail = (await readMails(bookingId)).find(({ _id }) => !before.some((one) => one._id === _id));
        if (!mail) return false;
        const delivered = mail.deliveryStatus !== 'failed';
        Object.assign(found, { kind: mail.kind, delivered, deliveryError: mail.failureReason });
        return delivered;
      };
    };
    const send = () => confirmationApi.sendEmail(bookingId, email);
    return sendOnce(watchedAttempt({ body: email, send, watch, stored: found })).catch((error: unknown) => {
      // A mail that bounced has not been sent: it is no doubt, and the next press sends another.
      if (found.delivered === false) return found;
      throw error;
    });
  };
}
