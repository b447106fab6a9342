/*
 * Draws an icon and a short label in a rounded chip, coloured by whether the fact is missing or
 * highlighted.
 */
import { Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Icon, type IconName } from '@/ui/icons/Icon';

export interface FactChipProps {
  icon: IconName;
  label: string;
  /** The label says that the fact is not known. */
  missing?: boolean;
  highlighted?: boolean;
}

/** A fact to read, not to press. */
export function FactChip({ icon, label, missing = false, highlighted = false }: FactChipProps) {
  const { primaryStrong, placeholder } = useTheme();
  const ground = highlighted ? 'bg-primary-container' : 'bg-surface-container';
  // Applies only while the fact is known: `missing` replaces it with the caption colour, though
  // the ground still follows `highlighted`.
  const ink = highlighted ? 'text-on-primary-container' : 'text-on-surface';
  return (
    <View className={`max-w-full flex-row items-center gap-1.5 rounded-full px-3 py-1.5 ${ground}`}>
      <Icon name={icon} size={14} color={missing ? placeholder : primaryStrong} />
      <Text className={`type-label-md shrink ${missing ? 'text-caption' : ink}`}>{label}</Text>
    </View>
  );
}
