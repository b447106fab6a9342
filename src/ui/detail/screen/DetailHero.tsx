import { useIsFocused } from 'expo-router';
import { StatusBar } from 'expo-status-bar';
import { type ReactNode, useState } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { type SharedValue, useAnimatedReaction } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { scheduleOnRN } from 'react-native-worklets';

import { useScheme } from '@/core/theme/useTheme';
import { HeroBackdrop } from '@/ui/media/HeroBackdrop';
import { HeroCarousel } from '@/ui/media/HeroCarousel';

import { type Hero, PIN_LEAD } from './detailHead';

export interface DetailHeroProps {
  hero: Hero;
  y: SharedValue<number>;
  stickAt: number;
  /** A menu, a sheet or the photo viewer is open. */
  paused: boolean;
  /** The error state stands in front. */
  hidden: boolean;
  back: ReactNode;
  badges: ReactNode;
  buttons: ReactNode;
  children: ReactNode;
}

/** The picture at the head of a record. It alone knows whether the tabs are pinned, so scrolling redraws no page. */
export function DetailHero({ hero, y, stickAt, paused, hidden, back, badges, buttons, children }: DetailHeroProps) {
  const { width } = useWindowDimensions();
  const { top } = useSafeAreaInsets();
  const isShown = useIsFocused() && !hidden;
  const isDark = useScheme() === 'dark';
  const [isPinned, setPinned] = useState(false);
  useAnimatedReaction(
    () => y.get() > stickAt - PIN_LEAD,
    (now, before) => {
      if (now !== before) scheduleOnRN(setPinned, now);
    },
    [y, stickAt],
  );

  const height = stickAt + top;
  const topRow = (
    <View pointerEvents="box-none" className="flex-row items-start gap-2 px-3 pt-2">
      {back}
      <View pointerEvents="none" className="flex-1 flex-row flex-wrap justify-end gap-1.5 pt-1">
        {badges}
      </View>
      {buttons}
    </View>
  );
  // A swipe that starts on the title moves the photos under it.
  const heading = <View pointerEvents="none">{children}</View>;

  return (
    <>
      {isShown && <StatusBar animated style={isPinned && !isDark ? 'dark' : 'light'} />}
      {'emblem' in hero ? (
        <View className="justify-between overflow-hidden" style={{ height, paddingTop: top }}>
          <HeroBackdrop kind={{ material: hero.emblem }} />
          {topRow}
          <View className="px-4 pb-5">{heading}</View>
        </View>
      ) : (
        <HeroCarousel {...hero} width={width} height={height} paused={paused || isPinned || !isShown} top={topRow}>
          {heading}
        </HeroCarousel>
      )}
    </>
  );
}
