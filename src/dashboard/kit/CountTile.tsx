import { Pressable, Text, View } from 'react-native';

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
  const Tile = onPress ? Pressable : View;
  return (
    <Tile
      accessible
      role={onPress && 'button'}
      aria-label={`${value} ${label}`}
      className={`min-h-18 flex-1 rounded-2xl py-3 pr-1 pl-3 ${pill} ${onPress ? 'active:opacity-80' : ''}`}
      {...(onPress && { onPress })}
    >
      <Text className={`type-title-lg font-semibold ${text}`}>{value}</Text>
      <Text numberOfLines={2} className={`type-label-md ${text}`}>
        {label}
      </Text>
    </Tile>
  );
}
