import type { PropsWithChildren } from 'react';
import { Pressable, Text, View } from 'react-native';

import { useLargeText } from '@/ui/rows/useLargeText';

import { CARD_TONES, type CardTone } from './cardTones';

interface CountTileProps {
  value: number | undefined;
  label: string;
  /** While there is something to count. */
  tone: CardTone;
  onPress?: () => void;
}

export function CountTile({ value = 0, label, tone, onPress }: CountTileProps) {
  const { pill, text } = CARD_TONES[value > 0 ? tone : 'neutral'];
  const shape = useLargeText() ? 'flex-row items-center gap-3 px-4 py-2' : 'min-h-18 flex-1 py-3 pr-1 pl-3';
  const Tile = onPress ? Pressable : View;
  return (
    <Tile
      accessible
      role={onPress && 'button'}
      aria-label={`${value} ${label}`}
      className={`rounded-2xl ${shape} ${pill} ${onPress ? 'active:opacity-80' : ''}`}
      {...(onPress && { onPress })}
    >
      <Text className={`type-title-lg font-semibold ${text}`}>{value}</Text>
      <Text numberOfLines={2} className={`type-label-md shrink ${text}`}>
        {label}
      </Text>
    </Tile>
  );
}

/** Side by side; in large letters one under the other. */
export function CountTiles({ children }: PropsWithChildren) {
  const isLarge = useLargeText();
  return <View className={`gap-2 ${isLarge ? '' : 'flex-row'}`}>{children}</View>;
}
