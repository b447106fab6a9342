import { Ionicons, type IoniconsIconName } from '@react-native-vector-icons/ionicons';
import type { ColorValue } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';

export type IconName = IoniconsIconName;

export interface IconProps {
  name: IconName;
  size?: number;
  /** Left out: the colour of ordinary text. */
  color?: ColorValue;
}

/** An icon only decorates: whatever it sits on speaks for it. */
export function Icon({ name, size = 24, color }: IconProps) {
  const { onSurface } = useTheme();
  return <Ionicons name={name} size={size} color={color ?? onSurface} aria-hidden importantForAccessibility="no" />;
}
