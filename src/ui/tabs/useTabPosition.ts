import { useEffect } from 'react';
import { type SharedValue, useSharedValue, withTiming } from 'react-native-reanimated';

import { STANDARD_CURVE } from '@/ui/motion/curves';

/** The pager's position, or without a pager one that moves to the selected tab by itself. */
export function useTabPosition(
  selected: number,
  duration: number,
  pager: SharedValue<number> | undefined,
): SharedValue<number> {
  const own = useSharedValue(selected);
  useEffect(() => {
    if (!pager) own.set(withTiming(selected, { duration, easing: STANDARD_CURVE }));
  }, [selected, duration, pager, own]);
  return pager ?? own;
}
