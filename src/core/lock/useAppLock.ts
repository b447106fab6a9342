import { create } from 'zustand';

import { kv, remember } from '@/core/store/kv';
import { deviceOwner } from '@/platform/deviceOwner';

export const APP_LOCK_PREF = 'kesmora.appLock';

/** Away from the app this long or longer, it locks on return. */
export const RELOCK_AFTER_MS = 300_000;

/** "unsupported": the phone can't say whether it has a screen lock. */
export type LockSupport = 'ready' | 'noScreenLock' | 'unsupported';

export interface AppLock {
  /** On unless the user turned it off. */
  enabled: boolean;
  locked: boolean;
  /** Null until the first check. */
  support: LockSupport | null;
  lock: () => Promise<void>;
  unlock: () => void;
  setEnabled: (enabled: boolean) => void;
  checkSupport: () => Promise<LockSupport>;
}

async function lockSupport(): Promise<LockSupport> {
  try {
    return (await deviceOwner.hasScreenLock()) ? 'ready' : 'noScreenLock';
  } catch {
    return 'unsupported';
  }
}

/** Asks the owner for fingerprint, face or screen lock. Anything but a clear yes is a no. */
export async function authenticate(prompt = 'Unlock Kesmora'): Promise<boolean> {
  try {
    return await deviceOwner.confirm(prompt);
  } catch {
    return false;
  }
}

export const useAppLock = create<AppLock>((set, get) => ({
  enabled: kv.getString(APP_LOCK_PREF) !== 'off',
  locked: false,
  support: null,
  lock: async () => {
    if (!get().enabled) return;
    // Covered first: the check takes a moment in which nothing may show.
    set({ locked: true });
    const support = await get().checkSupport();
    if (support !== 'ready') set({ locked: false });
  },
  unlock: () => set({ locked: false }),
  setEnabled: (enabled) => {
    if (enabled) kv.remove(APP_LOCK_PREF);
    else remember(APP_LOCK_PREF, 'off');
    set(enabled ? { enabled } : { enabled, locked: false });
  },
  checkSupport: async () => {
    const support = await lockSupport();
    set({ support });
    return support;
  },
}));
