import { useLayoutEffect, useState } from 'react';

import { type DialogRequest, useDialogStore } from './dialogStore';

let layersMade = 0;

/** Registers a layer; gives the alert that this layer has to show, if it is the newest one. */
export function useShownDialog(): DialogRequest | null {
  const [id] = useState(() => `dialog-layer-${++layersMade}`);

  useLayoutEffect(() => {
    const { addLayer, removeLayer } = useDialogStore.getState();
    addLayer(id);
    return () => removeLayer(id);
  }, [id]);

  return useDialogStore(({ current, layers }) => (layers.at(-1) === id ? current : null));
}
