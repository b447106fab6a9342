/*
 * Draws one glyph of the Material font, in the theme's `onSurface` unless a colour is given. It is
 * hidden from screen readers, so the control around it has to carry the spoken label.
 */
import { MaterialIcons, type MaterialIconsIconName } from '@react-native-vector-icons/material-icons';
import type { ColorValue } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';

export type MaterialIconName = MaterialIconsIconName;

export interface MaterialIconProps {
  name: MaterialIconName;
  size?: number;
  /** Left out: the colour of ordinary text. */
  color?: ColorValue;
}

export function MaterialIcon({ name, size = 24, color }: MaterialIconProps) {
  const { onSurface } = useTheme();
  return (
    <MaterialIcons name={name} size={size} color={color ?? onSurface} aria-hidden importantForAccessibility="no" />
  );
}
