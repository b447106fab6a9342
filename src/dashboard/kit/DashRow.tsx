import type { ReactNode } from 'react';
import { Pressable, Text, View } from 'react-native';

import { useLargeText } from '@/ui/rows/useLargeText';

interface DashRowProps {
  leading: ReactNode;
  title: string;
  supporting?: string;
  isLate?: boolean;
  trailing?: string;
  a11yLabel: string;
  onPress?: () => void;
}

export function DashRow({ leading, title, supporting, isLate, trailing, a11yLabel, onPress }: DashRowProps) {
  const isLarge = useLargeText();
  const lines = isLarge ? undefined : 1;
  return (
    <Pressable
      role={onPress && 'button'}
      aria-label={a11yLabel}
      disabled={!onPress}
      className={`-mx-2 min-h-16 flex-row items-center gap-3 rounded-2xl px-2 py-2 ${onPress ? 'active:bg-surface-container' : ''}`}
      onPress={onPress}
    >
      {leading}
      <View className="min-w-0 flex-1">
        <View className={isLarge ? '' : 'flex-row items-baseline justify-between gap-2'}>
          <Text numberOfLines={lines} className="type-body-lg shrink text-on-surface">
            {title}
          </Text>
          {!!trailing && <Text className="type-title-sm font-semibold text-on-surface tabular-nums">{trailing}</Text>}
        </View>
        {!!supporting && (
          <Text numberOfLines={lines} className={`type-body-md ${isLate ? 'text-error' : 'text-caption'}`}>
            {supporting}
          </Text>
        )}
      </View>
    </Pressable>
  );
}
