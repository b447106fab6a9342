/*
 * Draws a selectable card that acts as a radio button, and exports the look of its border and
 * ground for other cards. The tile keeps no state: the caller passes `selected` and changes it in
 * `onPress`.
 */
import { Pressable, Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Icon, type IconName } from '@/ui/icons/Icon';
import { useLargeText } from '@/ui/rows/useLargeText';

export interface ChoiceTileProps {
  iconName: IconName;
  label: string;
  /**
   * Also spoken after the label, because the tile's `aria-label` stands in for the texts inside
   * it.
   */
  support: string;
  selected: boolean;
  onPress: () => void;
}

/** The edge and ground of a card that can be chosen. */
export const choiceLook = (selected: boolean) =>
  `rounded-xl border-2 ${selected ? 'border-primary bg-primary/10' : 'border-outline-variant active:bg-surface-container'}`;

/** One of a few choices, two to a row; in large letters one. */
export function ChoiceTile({ iconName, label, support, selected, onPress }: ChoiceTileProps) {
  const { primaryStrong, onSurfaceVariant } = useTheme();
  // In a wrapping row, two bases of 40% leave room for a gap and a third would need 120%, so it
  // wraps; `grow` then fills the width.
  const isLarge = useLargeText();
  return (
    <Pressable
      role="radio"
      aria-label={`${label}. ${support}`}
      aria-checked={selected}
      className={`grow p-3 ${isLarge ? 'basis-full' : 'basis-2/5'} ${choiceLook(selected)}`}
      onPress={onPress}
    >
      <View className="flex-row items-start justify-between pb-1.5">
        <Icon name={iconName} size={22} color={selected ? primaryStrong : onSurfaceVariant} />
        {selected && <Icon name="checkmark-circle" size={20} color={primaryStrong} />}
      </View>
      <Text className="type-title-sm text-on-surface">{label}</Text>
      <Text className="type-body-sm text-caption">{support}</Text>
    </Pressable>
  );
}
