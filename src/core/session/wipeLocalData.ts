import { queryClient } from '@/core/api/queryClient';
import { clearStoreExcept } from '@/core/store/kv';

import { deleteSharedFiles } from './sharedFiles';

const SURVIVING_KEYS = ['auth.lastEmail', 'kesmora.appearance.theme', 'kesmora.appLock', 'push.privateChannels'];

/** The unfinished new quotation, whether it has been sent, and whose it is. */
const UNFINISHED_KEYS = ['quotation-builder.draft', 'quotation-builder.sent', 'auth.userId'];

interface Wipe {
  /** A session that ended by itself: what its user had not finished waits, out of sight, for the next sign-in. */
  keepsUnfinished: boolean;
}

const wipers = new Set<(wipe: Wipe) => void>();

/** Registers what else a sign-out must clear: stores that live on a higher floor than the session. */
export function onWipe(wipe: (wipe: Wipe) => void): void {
  wipers.add(wipe);
}

/** Leaves nothing of the signed-in user's work on the phone. Every step is tried, whichever fails. */
export function wipeLocalData(wipe: Wipe = { keepsUnfinished: false }): void {
  const kept = wipe.keepsUnfinished ? [...SURVIVING_KEYS, ...UNFINISHED_KEYS] : SURVIVING_KEYS;
  const steps = [() => queryClient.clear(), ...wipers, () => clearStoreExcept(kept), () => deleteSharedFiles()];
  for (const step of steps) {
    try {
      step(wipe);
    } catch {
      // Whoever signs out is signed out, even when the phone refuses to delete something.
    }
  }
}
