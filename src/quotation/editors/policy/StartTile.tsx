/*
 * Draws one large button with a picture, two lines of text and an arrow. It holds no state and
 * does not know what it starts; the press is left to the caller.
 */
import type { ReactNode } from 'react';
import { Pressable, Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Icon } from '@/ui/icons/Icon';

export interface StartTileProps {
  /** What it starts with, in miniature. */
  picture: ReactNode;
  label: string;
  detail: string;
  /**
   * Needed only when the visible words do not read well aloud. Without it, a label “Two steps”
   * with the detail “Half now” is spoken as “Two steps: Half now”.
   */
  accessibilityLabel?: string;
  onPress: () => void;
}

/** A common shape to begin an empty ladder or schedule with. */
export function StartTile({ picture, label, detail, accessibilityLabel, onPress }: StartTileProps) {
  const { onSurfaceVariant } = useTheme();
  return (
    <Pressable
      role="button"
      aria-label={accessibilityLabel ?? `${label}: ${detail}`}
      className="min-h-16 flex-row items-center gap-3 rounded-xl bg-surface-container p-3 active:bg-surface-container-high"
      onPress={onPress}
    >
      {picture}
      <View className="flex-1">
        <Text className="type-title-sm text-on-surface">{label}</Text>
        <Text className="type-body-sm text-on-surface-variant">{detail}</Text>
      </View>
      <Icon name="arrow-forward" size={18} color={onSurfaceVariant} />
    </Pressable>
  );
}
