import { View } from 'react-native';

import { dark } from '@/core/theme/palette';
import { useTheme } from '@/core/theme/useTheme';
import { Icon } from '@/ui/icons/Icon';

const ICONS = ['star-outline', 'star-half', 'star'] as const;

export interface StarsProps {
  /** Up to 5; shown in half stars. */
  rating: number;
  size?: number;
  /** The shade over a photo is dark in both themes. */
  onPhoto?: boolean;
}

/** Only decorates: the rating is told beside it. */
export function Stars({ rating, size = 14, onPhoto = false }: StarsProps) {
  const { warning } = useTheme();
  const halves = Math.round(rating * 2);
  return (
    <View className="flex-row" aria-hidden importantForAccessibility="no-hide-descendants">
      {[0, 1, 2, 3, 4].map((star) => {
        const left = Math.min(2, Math.max(0, halves - 2 * star)) as 0 | 1 | 2;
        return <Icon key={star} name={ICONS[left]} size={size} color={onPhoto ? dark.warning : warning} />;
      })}
    </View>
  );
}
