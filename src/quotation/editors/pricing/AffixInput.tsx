/*
 * Draws a right-aligned decimal box whose text is held by the caller through value and
 * onChangeText. The only state kept here is whether the box has focus, which switches its outline.
 * That outline is a layer of its own that takes no touches, so the thicker focus border does not
 * push the text aside.
 */
import { useState } from 'react';
import { Text, TextInput, type TextInputProps, useWindowDimensions, View } from 'react-native';

import { useInputColours } from '@/ui/fields/useInputColours';

export interface AffixInputProps
  extends Pick<TextInputProps, 'value' | 'onChangeText' | 'accessibilityLabel' | 'accessibilityHint'> {
  prefix?: string;
  suffix?: string;
  /** In letters of the usual size. */
  width?: number;
  onBlur?: () => void;
}

/** A small box for a figure at the end of a row. */
export function AffixInput({ prefix, suffix, width = 96, onBlur, ...input }: AffixInputProps) {
  const [focused, setFocused] = useState(false);
  // The width grows with the font scale but does not shrink: 96 becomes 144 at 1.5 and stays 96 at
  // 0.8.
  const { fontScale } = useWindowDimensions();
  const colours = useInputColours();
  return (
    <View className="justify-center" style={{ width: width * Math.max(1, fontScale) }}>
      <View
        className={`pointer-events-none absolute inset-0 rounded-[10px] ${focused ? 'border-2 border-primary-strong' : 'border border-outline'}`}
      />
      <View className="flex-row items-center gap-1 px-3">
        {!!prefix && <Text className="type-body-md text-caption">{prefix}</Text>}
        <TextInput
          {...colours}
          {...input}
          className="type-body-lg min-h-11 min-w-0 flex-1 p-0 text-right text-on-surface tabular-nums web:outline-none"
          keyboardType="decimal-pad"
          placeholder="0"
          selectTextOnFocus
          onFocus={() => setFocused(true)}
          onBlur={() => {
            setFocused(false);
            onBlur?.();
          }}
        />
        {!!suffix && <Text className="type-body-md text-caption">{suffix}</Text>}
      </View>
    </View>
  );
}
