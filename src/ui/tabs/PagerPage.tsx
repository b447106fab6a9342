import type { ReactNode } from 'react';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';

import { outOfReach } from '@/ui/overlay/outOfReach';

export interface PagerPageProps {
  index: number;
  width: number;
  /** Where the pages lie, in pages. */
  position: SharedValue<number>;
  /** Opacity of the focused page. */
  fade: SharedValue<number>;
  isFocused: boolean;
  /** Out of sight, a page keeps its state but costs no layout. */
  isVisible: boolean;
  /** How far the page is moved down. */
  drop?: SharedValue<number>;
  className: string;
  children: ReactNode;
}

/** One page of a row of pages. Only the focused one takes touches and speaks to a screen reader. */
export function PagerPage({
  index,
  width,
  position,
  fade,
  isFocused,
  isVisible,
  drop,
  className,
  children,
}: PagerPageProps) {
  const style = useAnimatedStyle(() => ({
    opacity: isFocused ? fade.get() : 1,
    transform: [{ translateX: (index - position.get()) * width }, { translateY: drop?.get() ?? 0 }],
  }));
  return (
    <Animated.View
      {...outOfReach(!isFocused)}
      pointerEvents={isFocused ? 'auto' : 'none'}
      className={className}
      style={[style, { width, display: isVisible ? 'flex' : 'none' }]}
    >
      {children}
    </Animated.View>
  );
}
