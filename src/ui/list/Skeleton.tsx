import { useEffect } from 'react';
import type { DimensionValue } from 'react-native';
import Animated, {
  Easing,
  useAnimatedStyle,
  useReducedMotion,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';

const FAINT = 0.55;
const PULSE = { duration: 800, easing: Easing.inOut(Easing.ease) };

export interface SkeletonProps {
  width?: DimensionValue;
  height?: number;
  radius?: number;
}

/** Stands in for a text, a number or a picture on its way. Several of them take the shape of what will come. */
export function Skeleton({ width, height = 12, radius = 6 }: SkeletonProps) {
  const reducedMotion = useReducedMotion();
  const opacity = useSharedValue(FAINT);
  useEffect(() => {
    if (!reducedMotion) opacity.set(withRepeat(withTiming(1, PULSE), -1, true));
  }, [reducedMotion, opacity]);
  const pulse = useAnimatedStyle(() => ({ opacity: opacity.get() }));
  return (
    <Animated.View
      accessible
      aria-label="Loading"
      className="bg-surface-container-high"
      style={[{ width, height, borderRadius: radius }, pulse]}
    />
  );
}
