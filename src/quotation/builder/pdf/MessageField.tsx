/*
 * Edits one letter of the PDF, with chips that insert merge tags and a preview of the text with
 * this quotation's values filled in. The text lives in the parent: typing and inserting both go
 * through useTaggedText and come back by onChange.
 */
import { Note } from '@/quotation/editors/design/Note';
import { TagChips } from '@/quotation/editors/design/TagChips';
import { useTaggedText } from '@/quotation/editors/design/useTaggedText';
import { readTags } from '@/quotation/settings/tags/tagText';
import type { TagValues } from '@/quotation/settings/tags/tagValues';
import { AssistChip } from '@/ui/fields/AssistChip';
import { NoteField } from '@/ui/fields/NoteField';

export interface MessageFieldProps {
  label: string;
  text: string;
  /** The quotation holds a text of its own. */
  edited: boolean;
  /** The agency's text was formatted on the web. */
  formatted: boolean;
  placeholder: string;
  previews: TagValues;
  minHeight: number;
  onChange: (text: string) => void;
  /**
   * Offered only while edited is true, since otherwise the agency's text is already the one shown.
   */
  onReset: () => void;
}

/**
 * Handed to useTaggedText as the limit for the letter.
 */
const LETTER_MAX = 5000;

/** One of the PDF's letters, as plain text with merge tags. */
export function MessageField(props: MessageFieldProps) {
  const { label, text, edited, formatted, placeholder, previews, minHeight, onChange, onReset } = props;
  // The field and the chips must share this one hook, so that a tag is inserted into the text that
  // the field is showing.
  const [input, insert] = useTaggedText(text, LETTER_MAX, onChange);
  return (
    <>
      <NoteField {...{ label, placeholder, minHeight }} {...input} />
      {formatted && !edited && (
        <Note
          icon="information-circle-outline"
          text="This message has bold text set on the web. Editing it here keeps the words and prints them plain."
        />
      )}
      <TagChips
        previews={previews}
        filledWith="the quotation’s own details when the PDF is made"
        onInsert={insert}
        reading={{
          caption: 'On this quotation',
          spoken: `${label} as it reads on this quotation`,
          noun: 'quotation',
          text: text.trim() && readTags(text, previews),
        }}
      >
        {edited && <AssistChip icon="refresh-outline" label="Use agency default" onPress={onReset} />}
      </TagChips>
    </>
  );
}
