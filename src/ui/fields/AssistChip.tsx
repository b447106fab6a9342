/*
 * Draws an outlined button with an icon before its label, as wide as its content up to the width
 * of its parent. `disabled` blocks the press and fades the chip.
 */
import { Pressable, Text } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Icon, type IconName } from '@/ui/icons/Icon';

export interface AssistChipProps {
  icon: IconName;
  label: string;
  onPress: () => void;
  disabled?: boolean;
}

/** A secondary action inside a form: upload, pick from a library, reset. */
export function AssistChip({ icon, label, onPress, disabled = false }: AssistChipProps) {
  const { primaryStrong } = useTheme();
  // The chip is low, so `hitSlop` lets a touch land up to 6 outside its edge on each side.
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-disabled={disabled}
      disabled={disabled}
      hitSlop={6}
      className={`min-h-8 max-w-full flex-row items-center gap-1.5 self-start rounded-lg border border-outline px-3 py-1 active:bg-surface-container ${disabled ? 'opacity-50' : ''}`}
      onPress={onPress}
    >
      <Icon name={icon} size={16} color={primaryStrong} />
      <Text className="type-label-lg shrink text-on-surface">{label}</Text>
    </Pressable>
  );
}
