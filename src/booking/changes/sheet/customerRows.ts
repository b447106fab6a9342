import { formatDateTime, formatDay } from '@/core/dates/formatDate';
import { joined } from '@/core/text/joined';
import type { BookingAmendment } from '@/records/bookings/BookingAmendment';
import type { ValueRowProps } from '@/ui/rows/ValueRow';

import { hasNoticeFailed } from '../amendment/amendmentFacts';

type Row = Pick<ValueRowProps, 'icon' | 'value' | 'supporting' | 'tone'>;

const NOTICE_MODE_WORDS: Readonly<Record<string, string>> = {
  none: 'Not telling them',
  inform: 'Let them know',
  request_acceptance: 'Asked to accept it',
};

/** Whether the customer has been told of a change. */
export function noticeRow(amendment: BookingAmendment): Row {
  const { mode, sentAt, deliveryError, recipient } = amendment.customerNotice ?? {};
  const row: Row = sentAt
    ? { icon: 'mark-email-read', value: `Sent ${formatDateTime(sentAt)}`, supporting: recipient && `To ${recipient}` }
    : {
        icon: hasNoticeFailed(amendment) ? 'error-outline' : 'mail-outline',
        value: NOTICE_MODE_WORDS[mode || 'none'],
        supporting: mode === 'none' ? 'Recorded as your decision' : 'Not sent yet',
      };
  return {
    ...row,
    supporting: deliveryError || row.supporting,
    ...(hasNoticeFailed(amendment) && { value: 'The notice did not send', tone: 'error' }),
  };
}

const CONSENT_LOOK: Readonly<Record<string, Row>> = {
  not_required: { value: 'No answer needed' },
  pending: { value: 'Waiting for their answer' },
  accepted: { value: 'Agreed to it', icon: 'how-to-reg', tone: 'success' },
  declined: { value: 'Turned it down', icon: 'person-off', tone: 'error' },
};

const CONSENT_METHOD_WORDS: Readonly<Record<string, string>> = {
  phone: 'on the phone',
  whatsapp: 'on WhatsApp',
  email: 'by email',
  in_person: 'in person',
  portal: 'on their trip page',
};

/** What they said to it. */
export function answerRow({ consent }: BookingAmendment): Row {
  const { status, respondedName, method, respondedAt, note } = consent ?? {};
  const how = joined([respondedName, CONSENT_METHOD_WORDS[method ?? ''], formatDay(respondedAt)], ' · ');
  return {
    icon: 'person-outline',
    ...CONSENT_LOOK[status || 'not_required'],
    supporting: respondedAt && joined([how, note && `“${note}”`], ' — '),
  };
}
