import type { ReactNode } from 'react';
import { create } from 'zustand';

interface OverlayLayer {
  id: string;
  node: ReactNode;
}

interface OverlayStore {
  /** In the order in which they first came: a later layer lies above an earlier one. */
  layers: readonly OverlayLayer[];
  put: (id: string, node: ReactNode) => void;
  remove: (id: string) => void;
}

export const useOverlayStore = create<OverlayStore>((set) => ({
  layers: [],
  put: (id, node) =>
    set(({ layers }) => ({
      layers: layers.some((layer) => layer.id === id)
        ? layers.map((layer) => (layer.id === id ? { id, node } : layer))
        : [...layers, { id, node }],
    })),
  remove: (id) => set(({ layers }) => ({ layers: layers.filter((layer) => layer.id !== id) })),
}));
