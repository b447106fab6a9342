import { createContext, useContext } from 'react';

import { useOverlayStore } from './overlayStore';

/** How many overlays lie at or under this place: none under a screen, all of them under a window of its own. */
export const OverlayLevel = createContext(0);

/** Whether an overlay lies above this place, so that a screen reader must not enter it. */
export function useIsCovered(): boolean {
  const level = useContext(OverlayLevel);
  return useOverlayStore(({ layers }) => layers.length > level);
}
