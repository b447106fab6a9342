import { queryClient } from '@/core/api/queryClient';
import { clearStoreExcept } from '@/core/store/kv';

import { deleteSharedFiles } from './sharedFiles';

const SURVIVING_KEYS = ['auth.lastEmail', 'kesmora.appearance.theme', 'kesmora.appLock', 'push.privateChannels'];

const wipers = new Set<() => void>();

/** Registers what else a sign-out must clear: stores that live on a higher floor than the session. */
export function onWipe(wipe: () => void): void {
  wipers.add(wipe);
}

/** Leaves nothing of the signed-in user's work on the phone. Every step is tried, whichever fails. */
export function wipeLocalData(): void {
  const steps = [() => queryClient.clear(), ...wipers, () => clearStoreExcept(SURVIVING_KEYS), deleteSharedFiles];
  for (const step of steps) {
    try {
      step();
    } catch {
      // Whoever signs out is signed out, even when the phone refuses to delete something.
    }
  }
}
