import { Pressable, ScrollView, Text } from 'react-native';

import type { ChoiceOption } from '@/ui/fields/ChoiceOption';

export interface ChipRowProps<Value extends string = string> {
  options: readonly ChoiceOption<Value>[];
  value: Value;
  /** Also called for the chip that is chosen already. */
  onChange: (value: Value) => void;
}

/** The filters of a list, or the tabs of a report, on one line that scrolls sideways from edge to edge. */
export function ChipRow<Value extends string>({ options, value, onChange }: ChipRowProps<Value>) {
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      contentContainerClassName="gap-2 px-4 py-2"
    >
      {options.map((option) => {
        const chosen = option.value === value;
        return (
          <Pressable
            key={option.value}
            role="button"
            aria-selected={chosen}
            hitSlop={{ top: 8, bottom: 8 }}
            className={`min-h-8 justify-center rounded-full border px-3.5 ${chosen ? 'border-primary bg-primary-container' : 'border-outline bg-surface active:bg-surface-container-high'}`}
            onPress={() => onChange(option.value)}
          >
            <Text className={`type-label-lg ${chosen ? 'text-on-primary-container' : 'text-on-surface-variant'}`}>
              {option.label}
            </Text>
          </Pressable>
        );
      })}
    </ScrollView>
  );
}
