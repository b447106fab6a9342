import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';

import { useSendOnce, watchedAttempt } from '@/core/api/useSendOnce';
import { isEmailAddress } from '@/core/contact/emailAddresses';
import { ActSheet } from '@/ui/act/ActSheet';
import { EMAIL_KEYBOARD } from '@/ui/fields/emailKeyboard';
import { InputRow } from '@/ui/rows/InputRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { mailFailure } from '@/ui/share/mailFailure';
import { PageLoader } from '@/ui/states/PageLoader';

import { type AmendmentAnswer, amendmentApi, changeApi } from '../amendment/amendmentApi';
import { type ChangeActProps, changeFailure, useChangeAct } from './useChangeAct';

const NOT_SENT = 'The notice could not be sent.';

/** Gives the check whether the customer has been told of the change from now on. */
async function watchNotice({ bookingId, amendment }: ChangeActProps) {
  const readNotice = async () =>
    (await amendmentApi(bookingId).list()).find(({ id }) => id === amendment.id)?.customerNotice ?? {};
  const before = (await readNotice()).sentAt;
  return async () => {
    const { sentAt, deliveryStatus } = await readNotice();
    return !!sentAt && sentAt !== before && deliveryStatus !== 'failed';
  };
}

const noticeFailure = (error: unknown, text: string) => mailFailure(error, (reason) => changeFailure(reason, text));

/** E-mails a change to the customer, starting from the service's draft. Without a draft the user writes it. */
export function NoticeSheet(props: Required<ChangeActProps>) {
  const { bookingId, amendment, onClose } = props;
  const act = useChangeAct(props, noticeFailure);
  const sendOnce = useSendOnce<AmendmentAnswer>();
  // Asked for once at each opening: it must not change under the user's hands.
  const { data: draft, isPending } = useQuery({
    queryKey: ['notice-draft', amendment.id],
    queryFn: changeApi(bookingId, amendment).noticeDraft,
    retry: false,
    staleTime: 'static',
    gcTime: 0,
  });
  const [typed, setTyped] = useState<{ to?: string; subject?: string; message?: string }>({});

  const { mode: meant, recipient: onRecord } = amendment.customerNotice ?? {};
  const mode = meant && meant !== 'none' ? meant : 'inform';
  const to = typed.to ?? (onRecord || draft?.recipient || '');
  const subject = typed.subject ?? draft?.subject ?? '';
  const message = typed.message ?? draft?.message ?? '';
  const recipient = to.trim();
  const problem = recipient
    ? !isEmailAddress(recipient) && 'That is not an email address.'
    : 'Add the address it goes to.';
  const note =
    mode === 'request_acceptance'
      ? 'Emailed from your agency; it asks them to accept the change.'
      : 'Emailed from your agency.';
  const type = (field: keyof typeof typed) => (text: string) => setTyped((before) => ({ ...before, [field]: text }));

  const send = () => {
    const words = { subject: subject.trim() || undefined, message: message.trim() || undefined };
    const body = { mode, channel: 'email', recipient, ...words, includePriceBreakdown: true };
    void act.run(
      async (calls) => {
        const answer = await sendOnce(
          watchedAttempt({
            body,
            send: () => calls.sendNotice(body),
            watch: () => watchNotice(props),
            stored: {},
          }),
        );
        if (answer.success === false) throw new Error(answer.message || NOT_SENT);
        return answer;
      },
      { success: `Notice sent to ${recipient}`, failure: NOT_SENT },
    );
  };

  return (
    <ActSheet
      act={act}
      title="Tell the customer"
      onClose={onClose}
      hint={problem || note}
      primary={{ label: 'Send', loadingLabel: 'Sending…', disabled: isPending || !!problem, onPress: send }}
    >
      {isPending ? (
        <PageLoader label="Writing the notice…" />
      ) : (
        <RowGroup title="The email">
          <InputRow icon="alternate-email" label="To" {...EMAIL_KEYBOARD} value={to} onChangeText={type('to')} />
          <InputRow icon="subject" label="Subject" value={subject} onChangeText={type('subject')} />
          <InputRow icon="notes" label="Message" minInputHeight={160} value={message} onChangeText={type('message')} />
        </RowGroup>
      )}
    </ActSheet>
  );
}
