import type { ViewProps } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';

export interface FadeInProps extends ViewProps {
  y: SharedValue<number>;
  /** The scroll offsets between which it appears. */
  from: number;
  to: number;
}

/** Comes into sight as the screen is scrolled, and takes no touches. */
export function FadeIn({ y, from, to, style, ...view }: FadeInProps) {
  const fade = useAnimatedStyle(() => ({ opacity: Math.min(1, Math.max(0, (y.get() - from) / (to - from || 1))) }));
  return <Animated.View pointerEvents="none" {...view} style={[style, fade]} />;
}
