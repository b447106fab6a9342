import { use } from 'react';
import { Pressable, Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { MaterialIcon } from '@/ui/icons/MaterialIcon';

import type { ChoiceOption } from './ChoiceOption';
import { FieldLabel } from './FieldLabel';

export interface ChoiceChipsProps<Value extends string> {
  options: readonly ChoiceOption<Value>[];
  value: Value | null | undefined;
  /** Also called for the chip that is chosen already: a caller may clear the choice on it. */
  onChange: (value: Value) => void;
  accessibilityLabel?: string;
}

/** One value out of a short list. */
export function ChoiceChips<Value extends string>({
  options,
  value,
  onChange,
  accessibilityLabel,
}: ChoiceChipsProps<Value>) {
  const { onPrimaryContainer } = useTheme();
  const fieldLabel = use(FieldLabel);
  return (
    <View role="radiogroup" aria-label={accessibilityLabel ?? fieldLabel} className="flex-row flex-wrap gap-2">
      {options.map((option) => {
        const chosen = option.value === value;
        return (
          <Pressable
            key={option.value}
            role="radio"
            aria-label={option.label}
            aria-checked={chosen}
            hitSlop={4}
            className={`min-h-9 max-w-full flex-row items-center gap-1 rounded-lg px-3.5 py-2 ${chosen ? 'bg-primary-container' : 'bg-surface-container-high active:opacity-80'}`}
            onPress={() => onChange(option.value)}
          >
            {chosen && <MaterialIcon name="check" size={16} color={onPrimaryContainer} />}
            <Text
              className={`type-label-lg shrink ${chosen ? 'text-on-primary-container' : 'text-on-surface-variant'}`}
            >
              {option.label}
            </Text>
          </Pressable>
        );
      })}
    </View>
  );
}
