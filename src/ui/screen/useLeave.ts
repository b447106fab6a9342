import { type Href, router, useNavigation } from 'expo-router';

import { pauseTouches } from '../overlay/touchPause';
import { useIsMounted } from './useIsMounted';

/** Back to the screen before this one; to `parent` when a link opened this one and there is none. */
export function leave(parent: Href): void {
  pauseTouches();
  if (router.canGoBack()) router.back();
  else router.replace(parent);
}

/** Leaves after a write, unless the user has left or changed tab meanwhile: that would close what they see now. */
export function useLeave(parent: Href): () => void {
  const isHere = useIsMounted();
  const navigation = useNavigation();
  return () => {
    if (isHere() && navigation.isFocused()) leave(parent);
  };
}
