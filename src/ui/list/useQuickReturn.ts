import { useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { type SharedValue, useReducedMotion, useSharedValue, withTiming } from 'react-native-reanimated';
import { ENTER_CURVE, EXIT_CURVE } from '@/ui/motion/curves';

import { AT_TOP, followScroll } from './quickReturn';

const SHOW = { duration: 250, easing: ENTER_CURVE };
const HIDE = { duration: 200, easing: EXIT_CURVE };

export interface QuickReturn {
  /** 0 hidden to 1 shown: what slides in from the top. */
  bar: SharedValue<number>;
  /** 0 hidden to 1 shown: the button at the bottom, always there while the list rests. */
  fab: SharedValue<number>;
  onScroll: (event: NativeSyntheticEvent<NativeScrollEvent>) => void;
  /** The list is back at its top without having been scrolled there. */
  reset: (animated?: boolean) => void;
  isAtTop: () => boolean;
}

/** Hides what floats over a list while it is scrolled down, and brings it back on the way up. */
export function useQuickReturn(restOffset: number, { shownAtRest = false } = {}): QuickReturn {
  const reducedMotion = useReducedMotion();
  const bar = useSharedValue(shownAtRest ? 1 : 0);
  const fab = useSharedValue(1);
  const track = useRef(AT_TOP);
  const shown = useRef({ bar: shownAtRest, fab: true });

  const show = (part: 'bar' | 'fab', isShown: boolean, animated = true) => {
    // Left alone, a running animation is not started again.
    if (shown.current[part] === isShown) return;
    shown.current[part] = isShown;
    const target = isShown ? 1 : 0;
    (part === 'bar' ? bar : fab).set(animated && !reducedMotion ? withTiming(target, isShown ? SHOW : HIDE) : target);
  };

  return {
    bar,
    fab,
    onScroll: ({ nativeEvent: { contentOffset, contentSize, layoutMeasurement } }) => {
      const position = {
        offset: contentOffset.y,
        contentHeight: contentSize.height,
        visibleHeight: layoutMeasurement.height,
      };
      const [next, verdict] = followScroll(track.current, position, restOffset);
      track.current = next;
      if (verdict === 'rest') {
        // Where the bar takes the place of what scrolls with the list, it must be gone at once.
        show('bar', shownAtRest, shownAtRest);
        show('fab', true);
      } else if (verdict) {
        show('bar', verdict === 'show');
        show('fab', verdict === 'show');
      }
    },
    reset: (animated = false) => {
      track.current = AT_TOP;
      show('bar', shownAtRest, animated);
      show('fab', true);
    },
    isAtTop: () => track.current.offset === 0,
  };
}
