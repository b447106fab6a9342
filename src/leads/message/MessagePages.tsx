/*
 * Lays out the bodies of the message pages for WhatsApp, SMS, email and recording by hand. The
 * pages keep no state and send nothing: values come in as props, edits go up through onChange, and
 * the send buttons belong to the caller. The two chat pages report the whole new text, while the
 * email and record pages report a function that changes the latest value, since they edit objects
 * with several fields.
 */
import type { PropsWithChildren } from 'react';
import { Text } from 'react-native';

import { copyText } from '@/core/contact/copyText';
import type { RecordedMessage } from '@/records/leads/leadWrites';
import { Callout } from '@/ui/act/Callout';
import { QuietButton } from '@/ui/buttons/QuietButton';
import { ChoiceChips } from '@/ui/fields/ChoiceChips';
import { NoteField } from '@/ui/fields/NoteField';
import { SegmentedButtons } from '@/ui/fields/SegmentedButtons';
import { EmailForm, Recipients } from '@/ui/share/EmailForm';
import { MessageEditor } from '@/ui/share/MessageEditor';
import { WhatsAppMessage } from '@/ui/share/WhatsAppMessage';
import { SheetField } from '@/ui/sheet/SheetField';
import { ListRow } from '@/ui/sheet/share/ListRow';
import { Section } from '@/ui/sheet/share/Section';

import { MESSAGE_CHANNELS } from './messageChannels';
import { recipientLine, smsLength } from './messageDrafts';

// Each page ends with its children: the follow-up that all of them share.
type ChatPageProps = PropsWithChildren<{ name: string; phone: string; text: string; onChange: (text: string) => void }>;

/**
 * Takes draft as well as text because reset needs the original wording after the user has edited
 * it. Copy takes the edited text, not the draft. An empty phone is passed to the preview as null,
 * while recipientLine gets it as it is.
 */
export const WhatsAppPage = ({ name, phone, draft, text, onChange, children }: ChatPageProps & { draft: string }) => (
  <>
    <ListRow icon="logo-whatsapp" title={name} detail={recipientLine(phone, 'WhatsApp')} />
    <WhatsAppMessage
      subtitle="A first reply drafted from the enquiry. Edit it, then see it as they will."
      name={name}
      phone={phone || null}
      value={text}
      onChangeText={onChange}
      reset={{ text: draft, hint: 'Put the drafted message back' }}
      actions={
        <QuietButton
          icon="copy-outline"
          label="Copy"
          accessibilityHint="Copies the message"
          onPress={() => copyText(text, 'Message copied')}
        />
      }
    />
    {children}
  </>
);

/**
 * The note under the editor is worked out from the current text on each render, so it follows the
 * typing without state of its own.
 */
export const SmsPage = ({ name, phone, text, onChange, children }: ChatPageProps) => (
  <>
    <ListRow icon="chatbox-outline" title={name} detail={recipientLine(phone, 'Messages')} />
    <Section title="Message" subtitle="Short and plain — SMS has no formatting.">
      <MessageEditor label="Text message" minHeight={140} note={smsLength(text)} value={text} onChangeText={onChange} />
    </Section>
    {children}
  </>
);

/**
 * Has the same three fields as the email state of the composer, which spreads them straight into
 * its send call; renaming one means changing both.
 */
interface Email {
  to: string;
  subject: string;
  text: string;
}

/**
 * The shape of onChange fits a React state setter, which is what the composer passes.
 */
type EmailPageProps = PropsWithChildren<{ email: Email; onChange: (change: (email: Email) => Email) => void }>;

export const EmailPage = ({ email, onChange, children }: EmailPageProps) => (
  <>
    <EmailForm
      subject={{ value: email.subject, onChangeText: (subject) => onChange((now) => ({ ...now, subject })) }}
      message={{
        value: email.text,
        // Builds on now instead of the email prop. If subject and text both changed before the
        // next render, spreading the prop would make the second change undo the first.
        onChangeText: (text) => onChange((now) => ({ ...now, text })),
        placeholder: 'Write your email',
        minHeight: 220,
      }}
    >
      <Recipients
        to={{
          value: email.to,
          onChangeText: (to) => onChange((now) => ({ ...now, to })),
          placeholder: 'Their email address',
        }}
      />
    </EmailForm>
    <Text className="type-body-sm text-caption">
      Opens in your mail app to send from your own address. The message is recorded against this enquiry first.
    </Text>
    {children}
  </>
);

/**
 * Picked from RecordedMessage so that the field types follow what is written in the end. The
 * follow-up date is not part of it; the composer adds that on the press.
 */
export type PastedMessage = Pick<RecordedMessage, 'direction' | 'method' | 'body'>;

type RecordPageProps = PropsWithChildren<{
  message: PastedMessage;
  onChange: (change: (message: PastedMessage) => PastedMessage) => void;
}>;

/**
 * The constant assertion keeps the values as 'inbound' and 'outbound' rather than plain strings,
 * so the chosen one can be stored as a direction.
 */
const AUTHORS = [
  { value: 'inbound', label: 'They sent this' },
  { value: 'outbound', label: 'We sent this' },
] as const;

/**
 * Changing the author does more than label the message: the composer builds the children from this
 * direction, so the proposed follow-up day and its reason can change as well. The channel has no
 * such effect. The body is kept exactly as typed, up to 20,000 characters, including any spaces
 * around it.
 */
export const RecordPage = ({ message, onChange, children }: RecordPageProps) => (
  <>
    <Callout tone="info" icon="document-text-outline">
      Paste what was sent or received, so the next person to pick this enquiry up can read it. Nothing here is sent.
    </Callout>
    <Section title="Who wrote it">
      <SegmentedButtons
        accessibilityLabel="Who wrote it"
        options={AUTHORS}
        value={message.direction}
        onChange={(direction) => onChange((now) => ({ ...now, direction }))}
      />
    </Section>
    <SheetField label="Channel">
      <ChoiceChips
        options={MESSAGE_CHANNELS}
        value={message.method}
        onChange={(method) => onChange((now) => ({ ...now, method }))}
      />
    </SheetField>
    <SheetField label="The message" hint="Exactly as written — quoted email chains are fine.">
      <NoteField
        maxLength={20_000}
        minHeight={160}
        placeholder="Paste the message here"
        value={message.body}
        onChangeText={(body) => onChange((now) => ({ ...now, body }))}
      />
    </SheetField>
    {children}
  </>
);
