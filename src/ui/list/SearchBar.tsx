/*
 * A rounded search field with a button on its left and, while there is text, one that clears it on
 * its right. The text belongs to the owner, and only the focus is kept here. Focus decides what
 * the left button does: it ends the search while the user types, and otherwise goes back or starts
 * a search.
 */
import { type ReactNode, useRef, useState } from 'react';
import { Pressable, TextInput, View } from 'react-native';
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated';

import { useTheme } from '@/core/theme/useTheme';
import { KEEP_FOCUS } from '@/ui/fields/keepFocus';
import { useInputColours } from '@/ui/fields/useInputColours';
import { Icon, type IconName } from '@/ui/icons/Icon';
import { BAR_TEXT_SCALE } from '@/ui/rows/barTextScale';

export interface SearchBarProps {
  value: string;
  /** Every keystroke, untrimmed: the owner decides when to ask. */
  onChangeText: (text: string) => void;
  /**
   * Also the spoken name of the field when `accessibilityLabel` is left out.
   */
  placeholder: string;
  accessibilityLabel?: string;
  /** On a screen that was opened from another one. */
  onBack?: () => void;
}

/** The head of a searchable list. */
export function SearchBar({ value, onChangeText, placeholder, accessibilityLabel, onBack }: SearchBarProps) {
  const { onSurfaceVariant } = useTheme();
  const input = useRef<TextInput>(null);
  const [focused, setFocused] = useState(false);
  const focus = () => input.current?.focus();
  // Ends the search: the owner gets an empty text, and the blur resets `focused` through `onBlur`,
  // which brings back the other left button.
  const close = () => {
    onChangeText('');
    input.current?.blur();
  };

  return (
    <View className="min-h-14 flex-row items-center rounded-full bg-surface-container-high px-1">
      {focused ? (
        <BarButton icon="arrow-back" label="Close search" onPress={close} />
      ) : onBack ? (
        <BarButton icon="arrow-back" label="Back" onPress={onBack} />
      ) : (
        <BarButton icon="search" label="Search" onPress={focus} />
      )}
      <TextInput
        ref={input}
        accessibilityLabel={accessibilityLabel ?? placeholder}
        value={value}
        onChangeText={onChangeText}
        placeholder={placeholder}
        autoCapitalize="none"
        autoCorrect={false}
        returnKeyType="search"
        maxFontSizeMultiplier={BAR_TEXT_SCALE}
        className="type-body-lg min-w-0 flex-1 self-stretch px-0 py-2 text-on-surface web:outline-none"
        {...useInputColours()}
        placeholderTextColor={onSurfaceVariant}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
      />
      {value !== '' ? (
        <BarButton
          icon="close"
          label="Clear search"
          onPress={() => {
            onChangeText('');
            // Unlike `close`, clearing goes on with the search, so the field takes the focus
            // again.
            focus();
          }}
        />
      ) : (
        <View className="w-3" />
      )}
    </View>
  );
}

/**
 * The left buttons share one place in the tree, so the pressable stays mounted and just its icon,
 * label and action change. The icon is the key of `Fading`: a new one fades in, while going from
 * Back to Close search keeps the same arrow and fades nothing.
 */
function BarButton({ icon, label, onPress }: { icon: IconName; label: string; onPress: () => void }) {
  const { onSurfaceVariant } = useTheme();
  return (
    <Pressable
      role="button"
      aria-label={label}
      hitSlop={4}
      className="size-12 items-center justify-center rounded-full active:bg-on-surface/10"
      onPress={onPress}
      {...KEEP_FOCUS}
    >
      <Fading key={icon}>
        <Icon name={icon} color={onSurfaceVariant} />
      </Fading>
    </Pressable>
  );
}

/**
 * Placed absolutely, so that the old icon and the new one lie over each other during the fade
 * instead of side by side.
 */
const Fading = ({ children }: { children: ReactNode }) => (
  <Animated.View entering={FadeIn.duration(150)} exiting={FadeOut.duration(100)} className="absolute">
    {children}
  </Animated.View>
);
