import { type ReactNode, useId, useLayoutEffect } from 'react';

import { useOverlayStore } from './overlayStore';

/**
 * Draws its children at the root of the window, above every screen, and nothing where it stands. They see only what
 * the root provides: what else they need must come through their properties.
 */
export function Overlay({ children }: { children: ReactNode }) {
  const id = useId();
  const { put, remove } = useOverlayStore.getState();

  useLayoutEffect(() => put(id, children));
  useLayoutEffect(() => () => remove(id), [id, remove]);

  return null;
}
