import { useEffect } from 'react';
import { View } from 'react-native';
import Animated, {
  Easing,
  useAnimatedStyle,
  useReducedMotion,
  useSharedValue,
  withDelay,
  withTiming,
} from 'react-native-reanimated';

import type { Palette } from '@/core/theme/palette';
import { useTheme } from '@/core/theme/useTheme';

export interface ShareBarProps {
  /** From 0 to 1. More fills the bar, less leaves it empty. */
  ratio: number;
  hue: keyof Palette['chart'];
  /** Its place in a list, whose bars grow one after the other. */
  index?: number;
  height?: number;
}

const GROWTH = { duration: 600, easing: Easing.out(Easing.cubic) };
const SMALLEST_PERCENT = 2;

/** One row's share in a chart colour. It grows to its length, and the smallest share still shows. */
export function ShareBar({ ratio: given, hue, index = 0, height = 6 }: ShareBarProps) {
  const ratio = Math.min(1, Math.max(0, given || 0));
  const { chart } = useTheme();
  const reduced = useReducedMotion();
  const grow = useSharedValue(reduced ? ratio : 0);

  useEffect(() => {
    grow.set(reduced ? ratio : withDelay(120 + 60 * index, withTiming(ratio, GROWTH)));
  }, [grow, ratio, index, reduced]);

  const length = useAnimatedStyle(() => ({
    width: `${Math.max(grow.get() * 100, ratio > 0 ? SMALLEST_PERCENT : 0)}%`,
  }));

  return (
    <View className="overflow-hidden rounded-full bg-surface-container-high" style={{ height }}>
      <Animated.View className="rounded-full" style={[{ height, backgroundColor: chart[hue].line }, length]} />
    </View>
  );
}
