import type { PropsWithChildren } from 'react';
import { Pressable, Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Icon, type IconName } from '@/ui/icons/Icon';

import { CARD_TONES, type CardTone } from './cardTones';

interface CardNoticeProps extends PropsWithChildren {
  icon: IconName;
  tone: CardTone;
  /** Large, above the text. */
  figure?: string;
  text: string;
  onPress?: () => void;
}

/** A toned strip across a card. Its children stand at its end. */
export function CardNotice({ icon, tone, figure, text, onPress, children }: CardNoticeProps) {
  const look = CARD_TONES[tone];
  const colour = useTheme()[look.icon];
  const strip = (
    <View className={`min-h-12 flex-row items-center gap-3 rounded-2xl px-4 py-3 ${look.pill}`}>
      <Icon name={icon} size={figure ? 28 : 20} color={colour} />
      <View className="min-w-0 flex-1">
        {!!figure && (
          <Text numberOfLines={1} adjustsFontSizeToFit className={`type-title-lg font-semibold ${look.text}`}>
            {figure}
          </Text>
        )}
        <Text className={`type-body-md ${look.text}`}>{text}</Text>
      </View>
      {onPress && <Icon name="arrow-forward" size={18} color={colour} />}
      {children}
    </View>
  );
  if (!onPress) return strip;
  return (
    <Pressable role="button" aria-label={text} className="active:opacity-80" onPress={onPress}>
      {strip}
    </Pressable>
  );
}
