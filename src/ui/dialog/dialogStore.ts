import { create } from 'zustand';

import type { IconName } from '@/ui/icons/Icon';

export interface DialogButton {
  /** Unique within one alert. */
  text: string;
  style?: 'cancel' | 'destructive';
  onPress?: () => void;
}

export interface DialogRequest {
  key: number;
  title: string;
  message?: string;
  buttons: readonly DialogButton[];
  icon?: IconName;
}

interface DialogStore {
  /** On screen, or waiting for a layer to show it. */
  current: DialogRequest | null;
  queue: readonly DialogRequest[];
  /** The mounted layers; the last one shows the alert. */
  layers: readonly string[];
  /** The last key given. Never reused, so that an old timer can't hit a new request. */
  seq: number;
  /** The key of the request whose button was pressed last: it is fading, here and on any other layer. */
  answered: number;
  open: (request: Omit<DialogRequest, 'key'>) => void;
  settle: (key: number) => void;
  clear: () => void;
  addLayer: (id: string) => void;
  removeLayer: (id: string) => void;
}

export const useDialogStore = create<DialogStore>((set) => ({
  current: null,
  queue: [],
  layers: [],
  seq: 0,
  answered: 0,
  open: (request) =>
    set(({ current, queue, seq }) => {
      const next = { ...request, key: seq + 1 };
      return current ? { queue: [...queue, next], seq: next.key } : { current: next, seq: next.key };
    }),
  settle: (key) =>
    set(({ current, queue }) => (current?.key === key ? { current: queue[0] ?? null, queue: queue.slice(1) } : {})),
  clear: () => set({ current: null, queue: [] }),
  addLayer: (id) => set(({ layers }) => ({ layers: [...layers.filter((layer) => layer !== id), id] })),
  removeLayer: (id) => set(({ layers }) => ({ layers: layers.filter((layer) => layer !== id) })),
}));
