import { createContext, type RefObject, use, useEffect, useRef } from 'react';
import type { Text } from 'react-native';

import { PageInFront } from '../screen/PageInFront';

export type ErrorSpot = RefObject<Text | null>;

/** The texts in which the form around shows its errors, on the page in front. */
export const ErrorSpots = createContext<Set<ErrorSpot> | null>(null);

/** Goes to the text of an error, so that a refused save can lead there. */
export function useErrorSpot(isError: boolean): ErrorSpot {
  const text = useRef<Text>(null);
  const spots = use(ErrorSpots);
  const isInFront = use(PageInFront);
  useEffect(() => {
    if (!isError || !isInFront || !spots) return;
    spots.add(text);
    return () => void spots.delete(text);
  }, [isError, isInFront, spots]);
  return text;
}

/** How far down the window the first error stands; null while none is drawn. */
export async function firstErrorTop(spots: ReadonlySet<ErrorSpot>): Promise<number | null> {
  const tops = await Promise.all(
    [...spots].map(
      ({ current }) =>
        new Promise<number>((resolve) => {
          if (current) current.measureInWindow((_x, top) => resolve(top));
          else resolve(Number.POSITIVE_INFINITY);
        }),
    ),
  );
  const first = Math.min(...tops);
  return Number.isFinite(first) ? first : null;
}
