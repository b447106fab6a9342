import type { Href } from 'expo-router';
import type { PropsWithChildren, ReactNode } from 'react';
import { Pressable, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Icon } from '@/ui/icons/Icon';
import { BAR_TEXT_SCALE } from '@/ui/rows/barTextScale';

import { BusyLine } from './BusyLine';
import { leave } from './useLeave';

export interface PlainScreenProps extends PropsWithChildren {
  title: string;
  /** Where "Back" leads when a link opened this screen and there is none before it. */
  parent: Href;
  /** At the end of the title bar, say a menu. */
  trailing?: ReactNode;
  busy?: boolean;
}

/** A title bar with the way back, over a `PlainScroll` or a list. */
export function PlainScreen({ title, parent, trailing, busy = false, children }: PlainScreenProps) {
  const { top } = useSafeAreaInsets();
  return (
    <View className="flex-1 bg-canvas" style={{ paddingTop: top }}>
      <View className="min-h-14 flex-row items-center gap-2 px-2">
        <Pressable
          role="button"
          aria-label="Back"
          className="size-12 items-center justify-center rounded-full active:bg-surface-container-high"
          onPress={() => leave(parent)}
        >
          <Icon name="arrow-back" />
        </Pressable>
        <Text
          role="heading"
          numberOfLines={1}
          adjustsFontSizeToFit
          maxFontSizeMultiplier={BAR_TEXT_SCALE}
          className="type-title-lg flex-1 text-on-surface"
        >
          {title}
        </Text>
        {trailing}
      </View>
      <BusyLine active={busy} />
      <View className="flex-1">{children}</View>
    </View>
  );
}
