import { useLayoutEffect } from 'react';
import { create } from 'zustand';

/** Counts what has come up over a screen, and what has gone again. */
export const useTouchPause = create<{ count: number }>(() => ({ count: 0 }));

export const pauseTouches = () => useTouchPause.setState(({ count }) => ({ count: count + 1 }));

/** For whatever covers a screen: neither it nor what it uncovers takes the second tap of a double tap. */
export function usePausesTouches(isUp: boolean): void {
  useLayoutEffect(() => {
    if (!isUp) return;
    pauseTouches();
    return pauseTouches;
  }, [isUp]);
}
