/*
 * Edits the greeting line and the message of a trip page, and shows how they will read once their
 * tags are filled in. Each text runs through its own tagged-text hook, which supplies the field’s
 * props and a function that puts a tag into it. The raw texts, tags included, go back to the
 * caller; the filled-in versions are used for display only.
 */
import { Text, View } from 'react-native';

import { GREETING_MAX, readGreeting, WELCOME_MAX } from '@/quotation/settings/page/pageGreeting';
import { readTags } from '@/quotation/settings/tags/tagText';
import type { TagValues } from '@/quotation/settings/tags/tagValues';
import { FormSection } from '@/ui/fields/FormSection';
import { NoteField } from '@/ui/fields/NoteField';
import { TextField } from '@/ui/fields/TextField';

import { Caption } from '../design/Caption';
import { Note } from '../design/Note';
import { TagChips } from '../design/TagChips';
import { useTaggedText } from '../design/useTaggedText';
import { SUBJECT_WORDS, type Subject } from './subjectWords';

export interface WelcomeSectionProps {
  greeting: string;
  /** Plain text. */
  welcome: string;
  /** The message in effect was formatted on the web. */
  inheritedFormatting: boolean;
  /**
   * Values the tags are filled with for the readings shown here; they do not become part of the
   * edited text.
   */
  previews: TagValues;
  onGreeting: (text: string) => void;
  onWelcome: (text: string) => void;
  subject?: Subject;
}

/**
 * The tag in a placeholder is handed to the field as written, not filled in, so it also shows what
 * a tag looks like.
 */
const WORDS = {
  quotation: {
    placeholder: 'Here is everything we put together for your {{DESTINATION}} trip…',
    formatting:
      'Your agency’s message has formatting set on the web. Editing it here keeps the words and shows them plain.',
  },
  booking: {
    placeholder: 'Your {{DESTINATION}} trip is all set. Everything you need is on this page…',
    formatting: 'This message has formatting set on the web. Editing it here keeps the words and shows them plain.',
  },
};

/**
 * Tells two kinds of nothing apart: a greeting that is blank, where spaces alone count as blank,
 * and one that has text but reads as empty once its tags are filled in. The second needs its own
 * words, since the field visibly holds something.
 */
function greetingLine(greeting: string, reading: string, noun: string): string {
  if (!greeting.trim()) return 'Empty — the page shows no greeting line.';
  return reading ? `Reads “${reading}”` : `Reads as nothing on this ${noun} yet, so no line is shown.`;
}

/** The first words of a trip page. */
export function WelcomeSection(props: WelcomeSectionProps) {
  const { greeting, welcome, inheritedFormatting, previews, onGreeting, onWelcome, subject = 'quotation' } = props;
  const { noun, reader } = SUBJECT_WORDS[subject];
  // Each insert function belongs to one field and must go to the tag chips of that same field, or
  // a tag would land in the other text.
  const [greetingInput, insertInGreeting] = useTaggedText(greeting, GREETING_MAX, onGreeting);
  const [welcomeInput, insertInWelcome] = useTaggedText(welcome, WELCOME_MAX, onWelcome);
  const filledWith = `the ${noun}’s own details when the page is opened`;
  const heading = readGreeting(greeting, previews);
  // A message of spaces alone becomes an empty string and is reported as empty. Otherwise the
  // untrimmed message is read, and the counter below also counts the untrimmed length.
  const text = welcome.trim() && readTags(welcome, previews);
  return (
    <FormSection
      icon="chatbubble-ellipses-outline"
      title="Welcome message"
      subtitle="The first words on the Overview: a greeting line, then your message. Leave either empty to leave it out."
    >
      <View className="gap-2">
        <TextField label="Greeting line" helper={greetingLine(greeting, heading, noun)} {...greetingInput} />
        <TagChips {...{ previews, filledWith }} onInsert={insertInGreeting} />
      </View>
      <View className="gap-2">
        <Caption text="Message" />
        <NoteField label="Message" minHeight={180} placeholder={WORDS[subject].placeholder} {...welcomeInput} />
        <View className="flex-row gap-3">
          <Text aria-live="polite" className="type-body-sm flex-1 text-caption">
            {text ? 'Shown under the greeting on the Overview.' : 'Empty — the page shows no welcome message.'}
          </Text>
          <Text className="type-body-sm text-caption tabular-nums">{`${welcome.length} / ${WELCOME_MAX}`}</Text>
        </View>
        {inheritedFormatting && <Note icon="information-circle-outline" text={WORDS[subject].formatting} />}
      </View>
      <TagChips
        {...{ previews, filledWith }}
        onInsert={insertInWelcome}
        reading={{ caption: 'On the Overview', spoken: `The welcome as your ${reader} reads it`, noun, heading, text }}
      />
      <Note text="The AI writer and bold or bulleted text are on the web." />
    </FormSection>
  );
}
