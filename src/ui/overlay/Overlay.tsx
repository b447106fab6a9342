import { type ReactNode, useId, useLayoutEffect, useState } from 'react';

import { CrashRelay } from './CrashRelay';
import { useOverlayStore } from './overlayStore';

/**
 * Draws its children at the root of the window, above every screen, and nothing where it stands. They see only what
 * the root provides: what else they need must come through their properties.
 */
export function Overlay({ children }: { children: ReactNode }) {
  const id = useId();
  const [crash, setCrash] = useState<Error>();

  const layer = <CrashRelay onCrash={setCrash}>{children}</CrashRelay>;
  useLayoutEffect(() => useOverlayStore.getState().put(id, layer));
  useLayoutEffect(() => () => useOverlayStore.getState().remove(id), [id]);

  // Thrown where it stands, it takes down the screen that it belongs to instead of the whole app.
  if (crash) throw crash;
  return null;
}
