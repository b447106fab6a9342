import type { PropsWithChildren, ReactNode } from 'react';
import { Pressable, Text, View } from 'react-native';
import Animated, { FadeInDown } from 'react-native-reanimated';

import { useTheme } from '@/core/theme/useTheme';
import { Icon } from '@/ui/icons/Icon';

export interface CardProps extends PropsWithChildren {
  title?: string;
  /** Empty while it is not known yet: its line is kept free. */
  caption?: string;
  leading?: ReactNode;
  /** Makes the header a link; `label` is what a screen reader says after the title. */
  link?: { label: string; onPress: () => void };
  /** Milliseconds before it slides into place. */
  delay?: number;
}

/** The frame of every card of the dashboard and of analytics. */
export function Card({ title, caption, leading, link, delay = 0, children }: CardProps) {
  const { onSurfaceVariant } = useTheme();
  const header = (
    <View className="flex-row items-center gap-3 px-4 pt-4 pb-3">
      {leading}
      <View className="min-w-0 flex-1">
        <Text role="heading" className="type-title-md font-semibold text-on-surface">
          {title}
        </Text>
        {caption !== undefined && <Text className="type-body-sm text-caption">{caption || '\u00a0'}</Text>}
      </View>
      {link && <Icon name="arrow-forward" size={20} color={onSurfaceVariant} />}
    </View>
  );
  return (
    <Animated.View entering={FadeInDown.delay(delay).duration(320)} className="overflow-hidden rounded-3xl bg-surface">
      {link ? (
        <Pressable
          role="link"
          aria-label={`${title}. ${link.label}`}
          className="active:bg-surface-container"
          onPress={link.onPress}
        >
          {header}
        </Pressable>
      ) : (
        !!title && header
      )}
      <View className={`gap-4 px-4 pb-4 ${title ? 'pt-1' : 'pt-4'}`}>{children}</View>
    </Animated.View>
  );
}
