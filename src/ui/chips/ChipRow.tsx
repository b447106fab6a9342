/*
 * Lays out a labelled set of radio chips beside an icon, with an optional line of text below. The
 * choice lives with the caller: a press hands the option's value to `onChange`, and the chips
 * follow when `value` comes back changed.
 */
import { Text, View } from 'react-native';

import { typeset } from '@/core/text/typeset';
import { useTheme } from '@/core/theme/useTheme';
import { Chip } from '@/ui/chips/Chip';
import type { ChoiceOption } from '@/ui/fields/ChoiceOption';
import { MaterialIcon, type MaterialIconName } from '@/ui/icons/MaterialIcon';
import { useRowSurface } from '@/ui/rows/useRowSurface';

export interface ChipRowProps<Value extends string> {
  icon: MaterialIconName;
  label: string;
  options: readonly ChoiceOption<Value>[];
  /**
   * Compared strictly with the option values; null, undefined or a value outside the options
   * leaves all chips unchosen.
   */
  value: Value | null | undefined;
  /**
   * Also called when the chosen chip is pressed again, so it should bear a repeated value.
   */
  onChange: (value: Value) => void;
  supporting?: string | null;
}

/** A single choice as a row of a group. */
export function ChipRow<Value extends string>(props: ChipRowProps<Value>) {
  const { icon, label, options, value, onChange, supporting } = props;
  const { onSurfaceVariant } = useTheme();
  // `useRowSurface` is a hook called within the markup, so no early return may be put before this
  // one.
  return (
    <View className={`flex-row gap-4 rounded-sm px-4 py-3 ${useRowSurface()}`}>
      <View className="pt-0.5">
        <MaterialIcon name={icon} color={onSurfaceVariant} />
      </View>
      <View className="flex-1 gap-2">
        <Text className="type-body-sm text-on-surface-variant">{label}</Text>
        <View role="radiogroup" aria-label={label} className="flex-row flex-wrap gap-2">
          {options.map((option) => (
            <Chip
              role="radio"
              key={option.value}
              label={option.label}
              selected={option.value === value}
              onPress={() => onChange(option.value)}
            />
          ))}
        </View>
        {!!supporting && <Text className="type-body-sm text-on-surface-variant">{typeset(supporting)}</Text>}
      </View>
    </View>
  );
}
