import { View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { MaterialIcon, type MaterialIconName } from '@/ui/icons/MaterialIcon';

export interface RowLeadingIconProps {
  /** Left out: an empty slot, so that the text lines up with the rows that have one. */
  icon?: MaterialIconName;
  tone?: 'error' | 'brand';
}

export function RowLeadingIcon({ icon, tone }: RowLeadingIconProps) {
  const { error, primaryStrong, onSurfaceVariant } = useTheme();
  if (!icon) return <View className="w-6" />;
  return <MaterialIcon name={icon} color={tone ? { error, brand: primaryStrong }[tone] : onSurfaceVariant} />;
}
