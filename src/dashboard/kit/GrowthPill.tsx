import { Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Icon } from '@/ui/icons/Icon';

import type { GrowthReading } from '../figures';
import { CARD_TONES } from './cardTones';

export const DIRECTION_ICONS = { up: 'arrow-up', down: 'arrow-down', flat: 'remove' } as const;

const TONES = { up: CARD_TONES.success, down: CARD_TONES.danger, flat: CARD_TONES.neutral };

export function GrowthPill({ direction, label }: GrowthReading) {
  const theme = useTheme();
  if (direction === 'none') return <Text className="type-body-sm text-caption">{label}</Text>;
  const { pill, text, icon } = TONES[direction];
  return (
    <View className={`min-h-6 max-w-full flex-row items-center gap-1 self-start rounded-xl px-2 py-0.5 ${pill}`}>
      <Icon name={DIRECTION_ICONS[direction]} size={12} color={theme[icon]} />
      <Text className={`type-label-md shrink ${text}`}>{label}</Text>
    </View>
  );
}
