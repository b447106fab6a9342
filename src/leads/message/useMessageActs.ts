import { apiErrorMessage } from '@/core/api/apiErrors';
import { isAnswerLost, StoredEarlierError } from '@/core/api/rereadIfLost';
import { emailTextUrl, smsTextUrl, whatsappTextUrl } from '@/core/contact/contactLinks';
import { isEmailAddress } from '@/core/contact/emailAddresses';
import { recordThenOpen } from '@/core/contact/recordThenOpen';
import { snackbar } from '@/core/snackbar/snackbar';
import type { Lead } from '@/records/leads/Lead';
import { type RecordedMessage, useRecordMessage } from '@/records/leads/leadWrites';
import type { Share } from '@/ui/share/useShareSheet';

import { phoneOf } from '../leadLines';
import type { MessageTab, SendingChannel } from './messageChannels';

export interface Outgoing {
  text: string;
  /** Of an e-mail. */
  to?: string;
  subject?: string;
  followUpDate: string | null;
}

const APPS: Readonly<Record<SendingChannel, string>> = {
  whatsapp: 'WhatsApp',
  email: 'your mail app',
  sms: 'Messages',
};

/** What the buttons of the message composer do. */
export function useMessageActs(share: Share<MessageTab>, lead: Lead) {
  const { mutateAsync } = useRecordMessage(lead._id ?? '');

  const send = (method: SendingChannel, { text, to = '', subject = '', followUpDate }: Outgoing) =>
    share.run(method, async () => {
      const address = to.trim();
      const body = text.trim();
      if (address && !isEmailAddress(address)) throw new Error(`Invalid email: ${address}`);
      if (!body) throw new Error('Write the message first.');

      const app = APPS[method];
      const chatUrl = method === 'sms' ? smsTextUrl : whatsappTextUrl;
      const isOpened = await recordThenOpen({
        record: async () => {
          await mutateAsync({
            method,
            direction: 'outbound',
            body,
            subject: subject.trim() || undefined,
            followUpDate,
          });
          snackbar(`Recorded — opening ${app}`);
        },
        notRecorded: (error) => {
          const isRefusal = !isAnswerLost(error) && !(error instanceof StoredEarlierError);
          const outcome = isRefusal ? 'Nothing was recorded, so ' : '';
          return `${apiErrorMessage(error)} ${outcome}${app} was not opened.`;
        },
        link: method === 'email' ? emailTextUrl(address, subject.trim(), body) : chatUrl(phoneOf(lead), body),
      });
      if (!isOpened) snackbar(`${app} could not be opened on this phone.`);
      share.close();
    });

  const record = (message: RecordedMessage) =>
    share.run('record', async () => {
      const body = message.body.trim();
      if (!body) throw new Error('Paste what was sent or received.');
      const { firstResponse } = await mutateAsync({ ...message, body });
      snackbar(firstResponse ? 'First response recorded' : 'Message recorded');
      share.close();
    });

  return { send, record };
}
