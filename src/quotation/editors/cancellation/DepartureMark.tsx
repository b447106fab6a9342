/*
 * Draws a round badge with a small aeroplane, which closes the strip of bars at the departure end.
 */
import { View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Icon } from '@/ui/icons/Icon';

export function DepartureMark() {
  const { onSurfaceVariant } = useTheme();
  return (
    <View className="size-8 items-center justify-center rounded-full bg-surface-container-high">
      <Icon name="airplane-outline" size={16} color={onSurfaceVariant} />
    </View>
  );
}
