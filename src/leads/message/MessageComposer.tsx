/*
 * Keeps the state of a message panel and turns it into a message to send or to record. Each page
 * has its own text, held here rather than in the page, while one follow-up choice is shared by
 * them all. The direction of a message steers the proposed day: the three sending pages count as
 * outbound, and the record page uses the direction chosen on it. A press hands the text and the
 * follow-up date together to useMessageActs.
 */
import { useEffect, useState } from 'react';

import { addDaysKey, type CalendarDayKey, todayKey } from '@/core/dates/dayKey';
import { useAuth } from '@/core/session/useAuth';
import type { Lead } from '@/records/leads/Lead';
import { followUpDay } from '@/records/leads/leadAdvice';
import { leadStatusMeta } from '@/records/leads/options/leadStatusMeta';
import { FollowUpSection } from '@/ui/share/FollowUpSection';
import { ShareButton } from '@/ui/share/ShareButton';
import { SharePages } from '@/ui/share/SharePages';
import type { Share } from '@/ui/share/useShareSheet';

import { hasOpenFollowUp, phoneOf, replacedFollowUp } from '../leadLines';
import { morningOf } from '../morningOf';
import { EmailPage, type PastedMessage, RecordPage, SmsPage, WhatsAppPage } from './MessagePages';
import { type Direction, type MessageTab, suggestedFollowUpOffsetDays } from './messageChannels';
import { draftFor, firstWord, likelyChannel, subjectFor } from './messageDrafts';
import { useMessageActs } from './useMessageActs';

/**
 * The switch and the day are kept apart, so turning the follow-up off and on again brings back the
 * picked day. While picked is null, the day is worked out afresh on each render.
 */
interface FollowUp {
  isOn: boolean;
  /** Once a day is picked, every page sends it. */
  picked: CalendarDayKey | null;
}

/** The day of a follow-up that still lies ahead. A message alone doesn't move it. */
const plannedDay = (lead: Lead): CalendarDayKey | null =>
  hasOpenFollowUp(lead) && followUpDay(lead) > todayKey() ? followUpDay(lead) : null;

/** Who wrote waits for an answer, whatever day was planned before. */
const dayOf = ({ picked }: FollowUp, lead: Lead, direction: Direction) =>
  picked ??
  (direction === 'outbound' ? plannedDay(lead) : null) ??
  addDaysKey(todayKey(), suggestedFollowUpOffsetDays(direction));

interface MessageComposerProps {
  share: Share<MessageTab>;
  lead: Lead;
  /** Whether closing the panel would lose a text of the user's. */
  onTyped: (isTyped: boolean) => void;
}

/** The four pages of the message panel, and all that is typed on them. */
export function MessageComposer({ share, lead, onTyped }: MessageComposerProps) {
  const agent = useAuth(({ user }) => firstWord(user?.firstName));
  const agency = useAuth(({ user }) => user?.organization?.name ?? '');
  // Has no setter on purpose of use: it is both the first value of chat and the text that the
  // WhatsApp page's reset puts back.
  const [chatDraft] = useState(() => draftFor(lead, agent, agency, 'whatsapp'));
  const [chat, setChat] = useState(chatDraft);
  // The initialiser runs on the first render alone, so a lead that is read again later does not
  // overwrite what the user has typed.
  const [sms, setSms] = useState(() => draftFor(lead, agent, agency, 'sms'));
  const [email, setEmail] = useState(() => ({
    to: lead.email ?? '',
    subject: subjectFor(lead),
    text: draftFor(lead, agent, agency, 'email'),
  }));
  const [pasted, setPasted] = useState<PastedMessage>({ direction: 'inbound', method: likelyChannel(lead), body: '' });
  const [followUp, setFollowUp] = useState<FollowUp>({ isOn: true, picked: null });
  const { send, record } = useMessageActs(share, lead);

  // The order matters, because the texts are compared with their starting values by position.
  const texts = [chat, sms, email.to, email.subject, email.text, pasted.body];
  const [drafts] = useState(texts);
  // Blank text never counts as typed, and neither does an untouched draft. The pasted body starts
  // as '', so its first visible character counts, while clearing the SMS draft does not.
  const isTyped = texts.some((text, place) => text.trim() !== '' && text !== drafts[place]);
  // Runs again when onTyped itself changes, so the parent does best to pass a stable function.
  useEffect(() => onTyped(isTyped), [onTyped, isTyped]);

  const isOpen = leadStatusMeta(lead.status).open;
  const name = lead.name || 'The customer';
  const phone = phoneOf(lead);
  // Null means no follow-up date goes with the message, either because the lead's status is closed
  // or because the switch is off.
  const followUpFor = (direction: Direction) => {
    if (!isOpen || !followUp.isOn) return null;
    const day = dayOf(followUp, lead, direction);
    // If the day is still the planned one, the stored followUpDate goes back unchanged; any other
    // day is turned into a date by morningOf. Without a plan, plannedDay is null and cannot equal
    // the day, so morningOf applies.
    return (day === plannedDay(lead) && lead.followUpDate) || morningOf(day);
  };
  // Gives false for a closed lead, which React renders as nothing.
  const nextFollowUp = (direction: Direction) =>
    isOpen && <NextFollowUp lead={lead} direction={direction} value={followUp} onChange={setFollowUp} />;
  const afterSending = nextFollowUp('outbound');
  // The button stays disabled while the given text is blank. For email that is the body, not the
  // address or the subject.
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
              {nextFollowUp(pasted.direction)}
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

/**
 * A plan that still lies ahead is explained before the direction is looked at. With a plan for the
 * 12th, the 12th reads as already planned, and the 14th gets the text about replacing it. An
 * incoming message skips the plan in dayOf, so it can reach that second text without the user
 * picking a day.
 */
function reasonForDay(lead: Lead, direction: Direction, day: CalendarDayKey): string {
  const planned = plannedDay(lead);
  if (planned) return day === planned ? 'Already planned for this day.' : replacedFollowUp(lead);
  return direction === 'inbound'
    ? 'Tomorrow — they wrote to you, so they are waiting.'
    : 'Suggested from how the conversation stands — move it if you know better.';
}

interface NextFollowUpProps {
  lead: Lead;
  direction: Direction;
  value: FollowUp;
  onChange: (followUp: FollowUp) => void;
}

/**
 * Shows the day from the same dayOf that followUpFor uses, so what is on screen is what gets sent.
 * Both handlers spread value, as a change to one field must not lose the other.
 */
const NextFollowUp = ({ lead, direction, value, onChange }: NextFollowUpProps) => (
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
      helper: reasonForDay(lead, direction, dayOf(value, lead, direction)),
      value: dayOf(value, lead, direction),
      // Nothing here sets picked back to null, so a picked day outranks the suggestion for both
      // directions from then on.
      onChange: (picked) => onChange({ ...value, picked }),
    }}
  />
);
