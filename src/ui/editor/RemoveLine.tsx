import { Pressable, Text } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { DELETE_ICON } from '@/ui/fields/deleteIcon';
import { Icon } from '@/ui/icons/Icon';

export interface RemoveLineProps {
  label: string;
  /** Runs at once: whoever wants to ask first, asks there. */
  onPress: () => void;
}

/** Removes the line that a sheet edits; stands at the sheet's foot. */
export function RemoveLine({ label, onPress }: RemoveLineProps) {
  const { error } = useTheme();
  return (
    <Pressable
      role="button"
      aria-label={label}
      className="min-h-12 flex-row items-center gap-2 self-center rounded-full px-6 py-2 active:bg-error-container"
      onPress={onPress}
    >
      <Icon name={DELETE_ICON} size={18} color={error} />
      <Text className="type-label-lg shrink font-semibold text-error">{label}</Text>
    </Pressable>
  );
}
