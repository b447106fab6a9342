import { type Href, router } from 'expo-router';
import { useEffect, useRef } from 'react';

/** Back to the screen before this one; to `parent` when a link opened this one and there is none. */
export function leave(parent: Href): void {
  if (router.canGoBack()) router.back();
  else router.replace(parent);
}

/** Leaves after a write, unless the user has left meanwhile: they would be sent back from where they are now. */
export function useLeave(parent: Href): () => void {
  const isHere = useRef(false);
  useEffect(() => {
    isHere.current = true;
    return () => {
      isHere.current = false;
    };
  }, []);
  return () => {
    if (isHere.current) leave(parent);
  };
}
