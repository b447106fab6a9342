import { Pressable, TextInput, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Icon } from '@/ui/icons/Icon';

import { useInputColours } from './useInputColours';

export interface SearchFieldProps {
  value: string;
  onChangeText: (text: string) => void;
  placeholder?: string;
  /** For a sheet that shows nothing until something is typed. */
  autoFocus?: boolean;
  onFocusChange?: (hasFocus: boolean) => void;
}

/** Reports every keystroke at once: the caller filters, with a delay of its own where it asks the service. */
export function SearchField({ value, onChangeText, onFocusChange, placeholder, autoFocus }: SearchFieldProps) {
  const { caption, placeholder: faint } = useTheme();
  return (
    <View className="min-h-11 flex-row items-center gap-2 rounded-xl bg-surface-container-high px-3">
      <Icon name="search" size={18} color={caption} />
      <TextInput
        accessibilityLabel={placeholder}
        value={value}
        onChangeText={onChangeText}
        placeholder={placeholder}
        onFocus={() => onFocusChange?.(true)}
        onBlur={() => onFocusChange?.(false)}
        autoFocus={autoFocus}
        autoCapitalize="none"
        autoCorrect={false}
        returnKeyType="search"
        className="type-body-lg min-w-0 flex-1 self-stretch px-0 py-2 text-on-surface web:outline-none"
        {...useInputColours()}
      />
      {value !== '' && (
        <Pressable
          role="button"
          aria-label="Clear search"
          hitSlop={8}
          className="-mr-3 size-11 items-center justify-center"
          onPress={() => onChangeText('')}
        >
          <Icon name="close-circle" size={18} color={faint} />
        </Pressable>
      )}
    </View>
  );
}
