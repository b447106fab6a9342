import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';

import { type TabSpans, valueAt } from './tabGeometry';

export interface TabIndicatorProps {
  spans: TabSpans;
  position: SharedValue<number>;
}

/** The line under the selected tab. Between two tabs it moves and stretches with the position. */
export function TabIndicator({ spans: { lefts, widths }, position }: TabIndicatorProps) {
  const style = useAnimatedStyle(() => ({
    width: valueAt(widths, position.get()),
    transform: [{ translateX: valueAt(lefts, position.get()) }],
  }));
  return (
    <Animated.View
      className="pointer-events-none absolute bottom-0 left-0 h-[3px] rounded-t-[3px] bg-primary-strong"
      style={style}
    />
  );
}
