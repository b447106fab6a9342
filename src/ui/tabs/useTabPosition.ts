import { useEffect } from 'react';
import { Easing, type SharedValue, useSharedValue, withTiming } from 'react-native-reanimated';

const EASING = Easing.bezier(0.2, 0, 0, 1);

/** The pager's position, or without a pager one that moves to the selected tab by itself. */
export function useTabPosition(
  selected: number,
  duration: number,
  pager: SharedValue<number> | undefined,
): SharedValue<number> {
  const own = useSharedValue(selected);
  useEffect(() => {
    if (!pager) own.set(withTiming(selected, { duration, easing: EASING }));
  }, [selected, duration, pager, own]);
  return pager ?? own;
}
