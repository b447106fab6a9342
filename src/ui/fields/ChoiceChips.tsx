import { use } from 'react';
import { View } from 'react-native';

import { Chip } from '@/ui/chips/Chip';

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
  const fieldLabel = use(FieldLabel);
  return (
    <View role="radiogroup" aria-label={accessibilityLabel ?? fieldLabel} className="flex-row flex-wrap gap-2">
      {options.map((option) => (
        <Chip
          key={option.value}
          role="radio"
          size="md"
          label={option.label}
          selected={option.value === value}
          onPress={() => onChange(option.value)}
        />
      ))}
    </View>
  );
}
