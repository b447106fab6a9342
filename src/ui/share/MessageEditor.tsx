import type { ReactNode } from 'react';
import { Text, View } from 'react-native';

import { WHATSAPP_MAX_CHARS } from '@/core/text/whatsAppMarkup';
import { NoteField, type NoteFieldProps } from '@/ui/fields/NoteField';

export interface MessageEditorProps extends Omit<NoteFieldProps, 'children'> {
  label: string;
  /** The line under the field. */
  note?: string;
  /** Text buttons at the end of that line. */
  actions?: ReactNode;
  /** Stands in the locked field while its text is being written elsewhere. */
  busyText?: string;
}

/** The text of a chat message. */
export function MessageEditor({ label, note, actions, busyText, minHeight = 240, ...input }: MessageEditorProps) {
  const waiting = busyText ? { value: '', placeholder: busyText, editable: false } : null;
  return (
    <View className="gap-2">
      <NoteField
        label={label}
        placeholder={`${label}…`}
        maxLength={WHATSAPP_MAX_CHARS}
        minHeight={minHeight}
        {...input}
        {...waiting}
      />
      {(!!note || !!actions) && (
        <View className="flex-row items-start gap-4">
          <Text className="type-body-sm min-w-0 flex-1 self-center text-caption">{note}</Text>
          {actions}
        </View>
      )}
    </View>
  );
}
