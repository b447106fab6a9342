/*
 * Draws a circle and picks its content by the runtime type of `mark`: a number becomes label text,
 * a string is taken as an icon name, and whatever else is rendered as it was passed.
 */
import type { ReactElement } from 'react';
import { Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { MaterialIcon, type MaterialIconName } from '@/ui/icons/MaterialIcon';

export interface RoundMarkProps {
  /** A number, the name of an icon, or a drawing. */
  mark: number | MaterialIconName | ReactElement;
  /**
   * Swaps the primary container for a plain surface and lowers the minimum size from 10 to 8 on
   * the class scale.
   */
  neutral?: boolean;
}

/** The circle that a row begins with. */
export function RoundMark({ mark, neutral = false }: RoundMarkProps) {
  // The icon takes its colour as a prop, where the number gets its own from a class.
  const { onPrimaryContainer } = useTheme();
  return (
    <View
      className={`items-center justify-center rounded-full ${neutral ? 'min-h-8 min-w-8 bg-surface-container-high' : 'min-h-10 min-w-10 bg-primary-container'}`}
    >
      {typeof mark === 'number' ? (
        <Text className={`type-label-lg ${neutral ? 'text-on-surface-variant' : 'text-on-primary-container'}`}>
          {mark}
        </Text>
      ) : typeof mark === 'string' ? (
        <MaterialIcon name={mark} size={20} color={onPrimaryContainer} />
      ) : (
        mark
      )}
    </View>
  );
}
