import { useLayoutEffect } from 'react';
import { create } from 'zustand';

/** Counts what has come up over a screen and what has gone again, and how much of it is `up` now. */
export const useTouchPause = create<{ count: number; up: number }>(() => ({ count: 0, up: 0 }));

/** Whether a window or a panel covers the screen in front. */
export const isScreenCovered = (): boolean => useTouchPause.getState().up > 0;

export const pauseTouches = () => useTouchPause.setState(({ count }) => ({ count: count + 1 }));

/** For whatever covers a screen: neither it nor what it uncovers takes the second tap of a double tap. */
export function usePausesTouches(isUp: boolean): void {
  useLayoutEffect(() => {
    if (!isUp) return;
    const step = (by: number) => useTouchPause.setState(({ count, up }) => ({ count: count + 1, up: up + by }));
    step(1);
    return () => step(-1);
  }, [isUp]);
}
