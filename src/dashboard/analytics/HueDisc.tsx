/*
 * Draws an icon on a round tinted disc, taking both colours as a pair from the theme's chart
 * palette.
 */
import { View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Icon, type IconName } from '@/ui/icons/Icon';

import type { Hue } from './AnalyticsReport';

export function HueDisc({ hue, icon, size = 40 }: { hue: Hue; icon: IconName; size?: number }) {
  const { soft, onSoft } = useTheme().chart[hue];
  // The icon is half the disc, so the default of 40 gives an icon of 20.
  return (
    <View
      className="items-center justify-center rounded-full"
      style={{ width: size, height: size, backgroundColor: soft }}
    >
      <Icon name={icon} size={size / 2} color={onSoft} />
    </View>
  );
}
