import { Pressable, Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { MaterialIcon } from '@/ui/icons/MaterialIcon';
import { useRowSurface } from '@/ui/rows/useRowSurface';

import { COMPONENT_GLYPH, type PriceComponent } from './priceComponents';

export interface AbsentRowProps {
  component: PriceComponent;
  spoken: string;
  hint?: string;
  /** In a card with margins of its own, rather than in a group of rows. */
  inCard?: boolean;
  onPress: () => void;
}

/** A component without lines; it leads to the tab where they are added. */
export function AbsentRow({ component: { key, label, meta }, spoken, hint, inCard = false, onPress }: AbsentRowProps) {
  const { caption } = useTheme();
  const surface = useRowSurface();
  return (
    <Pressable
      role="button"
      aria-label={spoken}
      accessibilityHint={hint}
      className={`flex-row items-center gap-3 active:bg-surface-container-high ${inCard ? '-mx-2 rounded-xl p-2' : `rounded-sm px-4 py-3 ${surface}`}`}
      onPress={onPress}
    >
      <View className="size-10 items-center justify-center rounded-full bg-surface-container-high">
        <MaterialIcon name={COMPONENT_GLYPH[key]} size={20} color={caption} />
      </View>
      <View className="flex-1">
        <Text className="type-title-md text-on-surface-variant">{label}</Text>
        <Text className="type-body-md text-caption">{meta}</Text>
      </View>
      <MaterialIcon name="chevron-right" color={caption} />
    </Pressable>
  );
}
