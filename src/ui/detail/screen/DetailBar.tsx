import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import type { SharedValue } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { BAR_TEXT_SCALE } from '@/ui/rows/barTextScale';

import { FadeIn } from './FadeIn';

export const BAR_HEIGHT = 64;
const SURFACE_AT = 24;

export interface DetailBarProps {
  title: string;
  y: SharedValue<number>;
  /** The height of the heading that scrolls away under the bar. */
  stickAt: number;
  back: ReactNode;
  buttons: ReactNode;
}

/** The fixed top of a record without a hero. It takes over the title as the heading scrolls away. */
export function DetailBar({ title, y, stickAt, back, buttons }: DetailBarProps) {
  const { top } = useSafeAreaInsets();
  return (
    <View className="flex-row items-center gap-2 px-2" style={{ paddingTop: top, height: top + BAR_HEIGHT }}>
      <FadeIn y={y} from={0} to={SURFACE_AT} className="absolute inset-0 bg-surface" />
      {back}
      <FadeIn aria-hidden y={y} from={0.35 * stickAt} to={0.6 * stickAt} className="flex-1">
        <Text numberOfLines={1} maxFontSizeMultiplier={BAR_TEXT_SCALE} className="type-title-lg text-on-surface">
          {title}
        </Text>
      </FadeIn>
      {buttons}
    </View>
  );
}
