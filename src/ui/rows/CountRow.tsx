import { Pressable, Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { MaterialIcon, type MaterialIconName } from '@/ui/icons/MaterialIcon';

import { RowLeadingIcon } from './RowLeadingIcon';
import { ROW_FRAME } from './rowFrame';
import { useRowSurface } from './useRowSurface';

export interface CountRowProps {
  icon?: MaterialIconName;
  label: string;
  supporting?: string | null;
  value: number;
  onChange: (value: number) => void;
  min?: number;
  max?: number;
  format?: (value: number) => string;
}

/** A whole number stepped between its bounds. A screen reader meets one element and adjusts it. */
export function CountRow({ icon, label, supporting, value, onChange, min = 0, max = 99, format }: CountRowProps) {
  const surface = useRowSurface();
  const ask = (wanted: number) => onChange(Math.min(Math.max(wanted, min), max));
  const shown = format ? format(value) : String(value);
  const subject = label.toLowerCase();
  return (
    <View
      accessible
      accessibilityRole="adjustable"
      aria-label={label}
      aria-valuetext={shown}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent }) => ask(nativeEvent.actionName === 'increment' ? value + 1 : value - 1)}
      className={`${ROW_FRAME} min-h-18 py-3 ${surface}`}
    >
      <RowLeadingIcon icon={icon} />
      <View className="flex-1">
        <Text className="type-body-lg text-on-surface">{label}</Text>
        {!!supporting && <Text className="type-body-sm text-on-surface-variant">{supporting}</Text>}
      </View>
      <View className="flex-row items-center gap-2">
        <StepButton
          icon="remove"
          label={`Decrease ${subject}`}
          disabled={value <= min}
          onPress={() => ask(value - 1)}
        />
        <Text className="type-title-md min-w-8 text-center text-on-surface">{shown}</Text>
        <StepButton icon="add" label={`Increase ${subject}`} disabled={value >= max} onPress={() => ask(value + 1)} />
      </View>
    </View>
  );
}

interface StepButtonProps {
  icon: MaterialIconName;
  label: string;
  disabled: boolean;
  onPress: () => void;
}

function StepButton({ icon, label, disabled, onPress }: StepButtonProps) {
  const { onSurface } = useTheme();
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-disabled={disabled}
      disabled={disabled}
      importantForAccessibility="no"
      hitSlop={4}
      className={`size-9 items-center justify-center rounded-full bg-surface-container-high active:bg-primary-container ${disabled ? 'opacity-40' : ''}`}
      onPress={onPress}
    >
      <MaterialIcon name={icon} size={20} color={onSurface} />
    </Pressable>
  );
}
