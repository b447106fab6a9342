import type { ReactNode } from 'react';
import { StyleSheet, Text, TextInput, type TextInputProps, View } from 'react-native';

import { useInputColours } from '@/ui/fields/useInputColours';

import { centredLine } from './centredLine';

export interface ComposeRowProps extends TextInputProps {
  label?: string;
  trailing?: ReactNode;
  /** Takes the place of the text field. */
  children?: ReactNode;
}

/** One line of a message form, such as its recipient or subject. The lines lie edge to edge, without gaps. */
export function ComposeRow({ label, trailing, children, ...input }: ComposeRowProps) {
  const colours = useInputColours();
  return (
    <View
      className="min-h-14 flex-row items-center border-outline-variant px-4"
      style={{ borderBottomWidth: StyleSheet.hairlineWidth }}
    >
      {!!label && (
        <Text className="type-body-lg min-w-14 text-caption" style={centredLine(24)}>
          {label}
        </Text>
      )}
      <View className="min-w-0 flex-1">
        {children ?? (
          <TextInput
            accessibilityLabel={label}
            className="type-body-lg min-h-14 p-0 text-on-surface web:outline-none"
            {...colours}
            {...input}
          />
        )}
      </View>
      {trailing}
    </View>
  );
}
