import { useIsFocused } from 'expo-router';
import { useEffect, useRef } from 'react';

import { isScreenCovered } from './touchPause';

/**
 * Asked when slow work is done: whether its screen is still what the user looks at. Nothing opens over other work. Work
 * on a sheet, which itself covers the screen, says what covers that sheet.
 */
export function useStillInFront(isCovered = isScreenCovered): () => boolean {
  const isFocused = useIsFocused();
  const isInFront = useRef(false);
  useEffect(() => {
    isInFront.current = isFocused;
    return () => {
      isInFront.current = false;
    };
  }, [isFocused]);
  return () => isInFront.current && !isCovered();
}
