import { Pressable, Text } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { MaterialIcon } from '@/ui/icons/MaterialIcon';

export interface FilterChipProps {
  label: string;
  selected: boolean;
  onPress: () => void;
}

/** One option of a single choice. Pressing the chosen one reports it again: only the caller can clear a choice. */
export function FilterChip({ label, selected, onPress }: FilterChipProps) {
  const { onPrimaryContainer } = useTheme();
  return (
    <Pressable
      role="radio"
      aria-label={label}
      aria-checked={selected}
      hitSlop={6}
      className={`min-h-8 max-w-full flex-row items-center gap-1 rounded-lg px-3 py-1.5 ${selected ? 'bg-primary-container' : 'bg-surface-container-high active:opacity-80'}`}
      onPress={onPress}
    >
      {selected && <MaterialIcon name="check" size={16} color={onPrimaryContainer} />}
      <Text className={`type-label-lg shrink ${selected ? 'text-on-primary-container' : 'text-on-surface-variant'}`}>
        {label}
      </Text>
    </Pressable>
  );
}
