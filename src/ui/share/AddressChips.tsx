import type { ReactNode } from 'react';
import { TextInput, View } from 'react-native';
import { EMAIL_KEYBOARD } from '@/ui/fields/emailKeyboard';
import { useInputColours } from '@/ui/fields/useInputColours';

export interface AddressChipsProps {
  /** The `AddressChip`s. */
  children: ReactNode;
  label: string;
  placeholder: string;
  text: string;
  /** The owner decides when a typed separator makes a chip. */
  onChangeText: (text: string) => void;
  /** Done was pressed, or the field was left. */
  onCommit: () => void;
  disabled?: boolean;
}

/** Chips and, wrapping with them, the field for the next address. */
export function AddressChips({
  children,
  label,
  placeholder,
  text,
  onChangeText,
  onCommit,
  disabled,
}: AddressChipsProps) {
  return (
    <View className="min-w-0 flex-1 flex-row flex-wrap items-center gap-x-2 py-2">
      {children}
      <TextInput
        accessibilityLabel={label}
        placeholder={placeholder}
        value={text}
        editable={!disabled}
        returnKeyType="done"
        submitBehavior="submit"
        blurOnSubmit={false}
        className="type-body-lg min-h-10 min-w-40 flex-1 p-0 text-on-surface web:outline-none"
        onChangeText={onChangeText}
        onSubmitEditing={onCommit}
        onBlur={onCommit}
        {...EMAIL_KEYBOARD}
        {...useInputColours()}
      />
    </View>
  );
}
