/*
 * Edits an HTML value as plain text: it is turned into text for the field, and each edit is turned
 * back into HTML for the owner. Nothing is sent before the user types, so merely showing a
 * formatted value leaves it alone.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';

import { htmlToText } from '@/core/text/htmlPlainLines';
import { textToHtml } from '@/core/text/textToHtml';
import { NoteField } from '@/ui/fields/NoteField';

import type { RichTextFieldProps } from './RichTextFieldProps';

/**
 * Limits the characters in the field, not the length of the HTML made from them.
 */
const LONGEST = 20_000;
const NOTE = 'Formatting (lists, bold, headings) needs the latest app update; until then this is plain text.';

/** The text without its formats, for an app that can't run the editor. */
export function PlainFallback({
  label,
  showLabel = true,
  html,
  onChangeHtml,
  placeholder,
  minHeight = 160,
  helper,
  editable = true,
}: RichTextFieldProps) {
  const given = html ?? '';
  // `given` is the HTML last received, `typed` the HTML last sent or received, and `text` what the
  // field shows.
  const [field, setField] = useState({ given, typed: given, text: htmlToText(given) });
  // The owner's echo of what was typed leaves the text as it is.
  if (given !== field.given) {
    // Say the field sent B while `given` was A. When B comes back, only `given` moves on; if C
    // comes instead, the text is replaced by C's.
    setField(given === field.typed ? { ...field, given } : { given, typed: given, text: htmlToText(given) });
  }

  const type = (text: string) => {
    const typed = textToHtml(text);
    // `typed` is kept so that the owner's answer can be told from a new value.
    setField({ ...field, typed, text });
    onChangeHtml(typed);
  };

  return (
    <View className="gap-1.5">
      {showLabel && <Text className="type-label-md text-on-surface-variant">{label}</Text>}
      <NoteField
        label={label}
        placeholder={placeholder}
        value={field.text}
        onChangeText={type}
        editable={editable}
        minHeight={minHeight}
        maxLength={LONGEST}
      />
      <Text className="type-label-sm px-4 text-caption">{helper ? `${helper} ${NOTE}` : NOTE}</Text>
    </View>
  );
}
