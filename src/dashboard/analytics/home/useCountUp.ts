/*
 * Animates a number by frames, easing out: from 0 to 200 in 800 ms, it shows 175 after 400 ms.
 */
import { useEffect, useRef, useState } from 'react';
import { useReducedMotion } from 'react-native-reanimated';

/** Runs up to the target, and from wherever it stands to the next one. */
export function useCountUp(target: number | null | undefined, duration = 800): number | null {
  const reduced = useReducedMotion();
  const [shown, setShown] = useState(0);
  // A ref, so that a new target can start from the last number shown without the effect depending
  // on every frame.
  const reached = useRef(0);

  useEffect(() => {
    if (typeof target !== 'number' || reduced || target === reached.current) return;
    const from = reached.current;
    const began = Date.now();
    const step = () => {
      const t = Math.min(1, (Date.now() - began) / duration);
      reached.current = t === 1 ? target : from + (target - from) * (1 - (1 - t) ** 3);
      setShown(reached.current);
      // The last step lands on the target exactly, then no further frame is asked for.
      if (t < 1) frame = requestAnimationFrame(step);
    };
    let frame = requestAnimationFrame(step);
    return () => cancelAnimationFrame(frame);
  }, [target, duration, reduced]);

  if (typeof target !== 'number') return null;
  return reduced ? target : shown;
}
