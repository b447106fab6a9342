/*
 * Draws a value next to a small close button. The chip itself can't be pressed and doesn't hide
 * itself: `onRemove` tells the caller, who must stop rendering it.
 */
import { Pressable, Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { MaterialIcon, type MaterialIconName } from '@/ui/icons/MaterialIcon';

export interface InputChipProps {
  label: string;
  icon?: MaterialIconName;
  /** Spoken for the button. */
  removeLabel?: string;
  onRemove: () => void;
}

/** One entered value, with the button that takes it away. */
export function InputChip({ label, icon, removeLabel, onRemove }: InputChipProps) {
  const { onSurfaceVariant } = useTheme();
  // The close button measures 24 at Tailwind's default scale; its slop of 10 on both sides brings
  // the touch area to 44.
  return (
    <View className="min-h-8 max-w-full flex-row items-center gap-1.5 rounded-lg bg-surface-container-high py-1 pr-1 pl-3">
      {icon && <MaterialIcon name={icon} size={16} color={onSurfaceVariant} />}
      <Text className="type-label-lg shrink text-on-surface">{label}</Text>
      <Pressable
        role="button"
        aria-label={removeLabel ?? `Remove ${label}`}
        hitSlop={10}
        className="size-6 items-center justify-center rounded-full active:bg-surface-container"
        onPress={onRemove}
      >
        <MaterialIcon name="close" size={16} color={onSurfaceVariant} />
      </Pressable>
    </View>
  );
}
