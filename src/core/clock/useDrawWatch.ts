import { useState, useSyncExternalStore } from 'react';

import { DrawWatch } from './DrawWatch';
import { onTick } from './onTick';

/** What React Compiler finds in a place of its cache that it has yet to fill. */
const UNFILLED = Symbol.for('react.memo_cache_sentinel');

const newWatch = () => new DrawWatch();

/** The last place of the cache is ours: it names the edition that the others were worked out for. */
function dropOutdated(cache: unknown[], edition: number): void {
  const last = cache.length - 1;
  if (cache[last] !== edition) cache.fill(UNFILLED)[last] = edition;
}

/** Called by compiled code only. Draws its caller again, past the compiler's cache, when what it read has changed. */
export function useDrawWatch(cache?: unknown[]): DrawWatch {
  const [watch] = useState(newWatch);
  const edition = useSyncExternalStore(onTick, watch.currentEdition);
  if (cache) dropOutdated(cache, edition);
  return watch;
}
