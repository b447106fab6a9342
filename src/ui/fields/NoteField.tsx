import { type Ref, use } from 'react';
import { TextInput, type TextInputProps } from 'react-native';

import { useFieldMaxHeight } from '@/ui/rows/useFieldMaxHeight';

import { FieldLabel } from './FieldLabel';
import { useInputColours } from './useInputColours';

export interface NoteFieldProps extends TextInputProps {
  ref?: Ref<TextInput>;
  value: string;
  onChangeText: (text: string) => void;
  /** For screen readers; the visible label stands above the field. */
  label?: string;
  minHeight?: number;
}

/** A text of several lines. It grows with its text, then scrolls within itself. */
export function NoteField({ label, minHeight = 96, maxLength = 1000, ...input }: NoteFieldProps) {
  const maxHeight = useFieldMaxHeight(minHeight);
  const fieldLabel = use(FieldLabel);
  return (
    <TextInput
      accessibilityLabel={label ?? fieldLabel}
      multiline
      maxLength={maxLength}
      textAlignVertical="top"
      className="type-body-lg rounded-xl border border-outline p-3 text-on-surface web:field-sizing-content web:resize-none web:outline-none"
      style={{ minHeight, maxHeight }}
      {...useInputColours()}
      {...input}
    />
  );
}
