import { useEffect, useState } from 'react';

/** As long as the phone takes to slide a window away. */
const SLIDE_MS = 200;

/**
 * The one window that is open over a sheet: `first` as soon as the sheet itself is up. Of two windows that the phone
 * makes in one step, the inner one would lie under the outer.
 */
export function useInnerSheet<Inner>(first: Inner | null) {
  const [inner, setInner] = useState<Inner | null>(null);
  useEffect(() => {
    if (first === null) return;
    const timer = setTimeout(() => setInner(first));
    return () => clearTimeout(timer);
  }, [first]);
  return {
    inner,
    openInner: (next: Inner) => setInner(next),
    /** After the one that is closing. */
    openNext: (next: Inner) => void setTimeout(() => setInner(next), SLIDE_MS),
    closeInner: () => setInner(null),
  };
}
