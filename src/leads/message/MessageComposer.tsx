import { useState } from 'react';

import { addDaysKey, type CalendarDayKey, todayKey } from '@/core/dates/dayKey';
import { useAuth } from '@/core/session/useAuth';
import type { Lead } from '@/records/leads/Lead';
import { leadStatusMeta } from '@/records/leads/options/leadStatusMeta';
import { FollowUpSection } from '@/ui/share/FollowUpSection';
import { ShareButton } from '@/ui/share/ShareButton';
import { SharePages } from '@/ui/share/SharePages';
import type { Share } from '@/ui/share/useShareSheet';

import { phoneOf } from '../leadLines';
import { morningOf } from '../morningOf';
import { EmailPage, type PastedMessage, RecordPage, SmsPage, WhatsAppPage } from './MessagePages';
import { type Direction, type MessageTab, suggestedFollowUpOffsetDays } from './messageChannels';
import { draftFor, firstWord, likelyChannel, subjectFor } from './messageDrafts';
import { useMessageActs } from './useMessageActs';

interface FollowUp {
  isOn: boolean;
  /** Once a day is picked, every page sends it. */
  picked: CalendarDayKey | null;
}

const dayOf = ({ picked }: FollowUp, direction: Direction, today: CalendarDayKey = todayKey()) =>
  picked ?? addDaysKey(today, suggestedFollowUpOffsetDays(direction));

/** The four pages of the message panel, and all that is typed on them. */
export function MessageComposer({ share, lead }: { share: Share<MessageTab>; lead: Lead }) {
  const agent = useAuth(({ user }) => firstWord(user?.firstName));
  const agency = useAuth(({ user }) => user?.organization?.name ?? '');
  const [chatDraft] = useState(() => draftFor(lead, agent, agency, 'whatsapp'));
  const [chat, setChat] = useState(chatDraft);
  const [sms, setSms] = useState(() => draftFor(lead, agent, agency, 'sms'));
  const [email, setEmail] = useState(() => ({
    to: lead.email ?? '',
    subject: subjectFor(lead),
    text: draftFor(lead, agent, agency, 'email'),
  }));
  const [pasted, setPasted] = useState<PastedMessage>({ direction: 'inbound', method: likelyChannel(lead), body: '' });
  const [followUp, setFollowUp] = useState<FollowUp>({ isOn: true, picked: null });
  const { send, record } = useMessageActs(share, lead);

  const isOpen = leadStatusMeta(lead.status).open;
  const name = lead.name || 'The customer';
  const phone = phoneOf(lead);
  const followUpFor = (direction: Direction) =>
    isOpen && followUp.isOn ? morningOf(dayOf(followUp, direction)) : null;
  const afterSending = isOpen && <NextFollowUp direction="outbound" value={followUp} onChange={setFollowUp} />;
  const button = (page: MessageTab, label: string, text: string, onPress: () => void) => (
    <ShareButton
      share={share}
      action={page}
      label={label}
      loadingLabel={page === 'record' ? 'Saving…' : 'Recording…'}
      disabled={!text.trim()}
      onPress={onPress}
    />
  );

  return (
    <SharePages
      share={share}
      pages={{
        whatsapp: {
          body: (
            <WhatsAppPage name={name} phone={phone} draft={chatDraft} text={chat} onChange={setChat}>
              {afterSending}
            </WhatsAppPage>
          ),
          actions: button('whatsapp', 'Send on WhatsApp', chat, () =>
            send('whatsapp', { text: chat, followUpDate: followUpFor('outbound') }),
          ),
        },
        email: {
          body: (
            <EmailPage email={email} onChange={setEmail}>
              {afterSending}
            </EmailPage>
          ),
          actions: button('email', 'Open in mail app', email.text, () =>
            send('email', { ...email, followUpDate: followUpFor('outbound') }),
          ),
        },
        sms: {
          body: (
            <SmsPage name={name} phone={phone} text={sms} onChange={setSms}>
              {afterSending}
            </SmsPage>
          ),
          actions: button('sms', 'Open in Messages', sms, () =>
            send('sms', { text: sms, followUpDate: followUpFor('outbound') }),
          ),
        },
        record: {
          body: (
            <RecordPage message={pasted} onChange={setPasted}>
              {isOpen && <NextFollowUp direction={pasted.direction} value={followUp} onChange={setFollowUp} />}
            </RecordPage>
          ),
          actions: button('record', 'Record message', pasted.body, () =>
            record({ ...pasted, followUpDate: followUpFor(pasted.direction) }),
          ),
        },
      }}
    />
  );
}

interface NextFollowUpProps {
  direction: Direction;
  value: FollowUp;
  onChange: (followUp: FollowUp) => void;
}

const NextFollowUp = ({ direction, value, onChange }: NextFollowUpProps) => (
  <FollowUpSection
    subtitle="When to chase if the conversation goes quiet."
    icon="alarm-outline"
    title="Schedule the next follow-up"
    detail={
      value.isOn ? 'The enquiry appears in your reminders on this date.' : 'Nothing will remind you about this enquiry.'
    }
    value={value.isOn}
    onChange={(isOn) => onChange({ ...value, isOn })}
    day={{
      label: 'Follow up on',
      helper:
        direction === 'inbound'
          ? 'Tomorrow — they wrote to you, so they are waiting.'
          : 'Suggested from how the conversation stands — move it if you know better.',
      value: dayOf(value, direction),
      onChange: (picked) => onChange({ ...value, picked }),
    }}
  />
);
