import { onReturn } from '@/platform/onReturn';

import { nextMinute } from './DrawWatch';

/** So many texts are drawn again at a time: all at once would hold up whoever is scrolling or typing. */
const AT_A_TIME = 50;

const listeners = new Set<() => void>();
let timer: ReturnType<typeof setTimeout> | undefined;
let stopListeningForReturn: (() => void) | undefined;

/** Has every date text checked now, ahead of the next minute. */
export function tick(): void {
  for (const listener of [...listeners]) listener();
}

function tickByTurns(waiting: readonly (() => void)[]): void {
  for (const listener of waiting.slice(0, AT_A_TIME)) if (listeners.has(listener)) listener();
  if (waiting.length > AT_A_TIME) setTimeout(() => tickByTurns(waiting.slice(AT_A_TIME)));
}

function awaitMinute(): void {
  const now = Date.now();
  timer = setTimeout(() => {
    awaitMinute();
    tickByTurns([...listeners]);
  }, nextMinute(now) - now);
}

/** Listens, on one timer for all, for each full minute and for the app's return; gives the way to stop. */
export function onTick(listener: () => void): () => void {
  if (listeners.size === 0) {
    awaitMinute();
    stopListeningForReturn = onReturn(tick);
  }
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
    if (listeners.size > 0) return;
    clearTimeout(timer);
    stopListeningForReturn?.();
  };
}
