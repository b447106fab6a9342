import { Pressable, Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Icon } from '@/ui/icons/Icon';

import type { ChoiceOption } from './ChoiceOption';

export interface SegmentedButtonsProps<Value extends string> {
  options: readonly ChoiceOption<Value>[];
  value: Value | null | undefined;
  onChange: (value: Value) => void;
  accessibilityLabel: string;
}

/** Two or three choices in one pill, with the explanation of the chosen one under it. */
export function SegmentedButtons<Value extends string>({
  options,
  value,
  onChange,
  accessibilityLabel,
}: SegmentedButtonsProps<Value>) {
  const { onPrimaryContainer } = useTheme();
  const hint = options.find((option) => option.value === value)?.hint;
  return (
    <View className="gap-2">
      <View
        role="radiogroup"
        aria-label={accessibilityLabel}
        className="min-h-11 flex-row overflow-hidden rounded-full border border-outline"
      >
        {options.map((option, index) => {
          const chosen = option.value === value;
          return (
            <Pressable
              key={option.value}
              role="radio"
              aria-label={option.label}
              aria-checked={chosen}
              className={`flex-1 flex-row items-center justify-center gap-1.5 px-2 py-2 ${index > 0 ? 'border-outline border-l' : ''} ${chosen ? 'bg-primary-container' : 'active:bg-surface-container'}`}
              onPress={() => onChange(option.value)}
            >
              {chosen && <Icon name="checkmark" size={16} color={onPrimaryContainer} />}
              <Text
                numberOfLines={1}
                adjustsFontSizeToFit
                maxFontSizeMultiplier={1.5}
                className={`type-label-lg shrink ${chosen ? 'text-on-primary-container' : 'text-on-surface'}`}
              >
                {option.label}
              </Text>
            </Pressable>
          );
        })}
      </View>
      {!!hint && <Text className="type-body-sm px-1 text-caption">{hint}</Text>}
    </View>
  );
}
