/*
 * Draws a small rounded chip with a label and, for the icon names it knows, a glyph in front.
 */
import { Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Icon, type IconName } from '@/ui/icons/Icon';

/**
 * Keys are the icon names that specChips hands out; a new one there needs an entry here to be
 * drawn.
 */
const GLYPHS: Readonly<Record<string, IconName>> = {
  group: 'people-outline',
  luggage: 'briefcase-outline',
  ac_unit: 'snow-outline',
  mode_fan_off: 'sunny-outline',
};

export interface SpecChipProps {
  label: string;
  icon?: string;
}

/** One thing that a vehicle has. */
export function SpecChip({ label, icon = '' }: SpecChipProps) {
  const { onSurfaceVariant } = useTheme();
  // Undefined for a missing or unlisted name, though the type does not say so. The chip then shows
  // its label alone.
  const glyph = GLYPHS[icon];
  return (
    <View className="min-h-7 max-w-full flex-row items-center gap-1 rounded-lg bg-surface-container px-2.5">
      {glyph && <Icon name={glyph} size={14} color={onSurfaceVariant} />}
      <Text className="type-label-md shrink text-on-surface-variant">{label}</Text>
    </View>
  );
}
