import { useLayoutEffect, useState } from 'react';

import { type DialogRequest, useDialogStore } from './dialogStore';

let layersMade = 0;
const newLayerId = () => `dialog-layer-${++layersMade}`;

/** Registers a layer; gives the alert that this layer has to show, if it is the newest one. */
export function useShownDialog(): DialogRequest | null {
  const [id] = useState(newLayerId);

  useLayoutEffect(() => {
    const { addLayer, removeLayer } = useDialogStore.getState();
    addLayer(id);
    return () => removeLayer(id);
  }, [id]);

  return useDialogStore(({ current, layers }) => (layers.at(-1) === id ? current : null));
}
