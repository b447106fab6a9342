import { Uniwind } from 'uniwind';
import { create } from 'zustand';

import { kv, remember } from '@/core/store/kv';

export type Appearance = 'system' | 'light' | 'dark';

const KEY = 'kesmora.appearance.theme';

const stored = (): Appearance => {
  const value = kv.getString(KEY);
  return value === 'light' || value === 'dark' ? value : 'system';
};

function tellPlatform(theme: Appearance) {
  try {
    Uniwind.setTheme(theme);
  } catch {
    // The palette of `useTheme` still follows the choice.
  }
}

interface AppearanceStore {
  theme: Appearance;
  setTheme: (theme: Appearance) => void;
}

export const useAppearance = create<AppearanceStore>((set) => ({
  theme: stored(),
  setTheme: (theme) => {
    if (theme === 'system') kv.remove(KEY);
    else remember(KEY, theme);
    tellPlatform(theme);
    set({ theme });
  },
}));

const atStart = useAppearance.getState().theme;
if (atStart !== 'system') tellPlatform(atStart);
