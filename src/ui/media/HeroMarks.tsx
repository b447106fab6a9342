import { View } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';

import { PAPER } from '@/core/theme/palette';

import { PhotoMark } from './PhotoMark';

const MOST_DOTS = 8;
const DOT = 6;

export interface HeroMarksProps {
  count: number;
  current: number;
  /** Where the strip lies, in pages. The page after the last is the first one again. */
  position: SharedValue<number>;
}

/** Which of the photos shows: dots, or a counter where there are too many for dots. */
export function HeroMarks({ count, current, position }: HeroMarksProps) {
  return (
    <View className="flex-row gap-1.5">
      {count > MOST_DOTS ? (
        <PhotoMark text={`${current + 1} / ${count}`} />
      ) : (
        Array.from({ length: count }, (_, index) => index).map((index) => (
          <Dot key={index} index={index} count={count} position={position} />
        ))
      )}
    </View>
  );
}

function Dot({ index, count, position }: { index: number } & Omit<HeroMarksProps, 'current'>) {
  const style = useAnimatedStyle(() => {
    const page = position.get();
    const distance = Math.min(Math.abs(page - index), index === 0 ? Math.abs(page - count) : count);
    const nearness = Math.max(0, 1 - distance);
    return { width: DOT + 2 * DOT * nearness, opacity: 0.55 + 0.45 * nearness };
  });
  return (
    <Animated.View
      aria-hidden
      style={[{ height: DOT, borderRadius: DOT / 2, backgroundColor: PAPER.onImage }, style]}
    />
  );
}
