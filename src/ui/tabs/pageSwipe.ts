/** Faster than this (px per second), a release goes on to the next page, however short the drag. */
const FLING = 400;
/** Beyond the pages in reach the finger moves the pages this much less, and never further than `GIVE` pages. */
const RESISTANCE = 0.3;
const GIVE = 0.08;
/** Pages this close to their place stand on it. */
export const AT_REST = 0.001;

export function clamp(value: number, low: number, high: number): number {
  'worklet';
  return Math.min(high, Math.max(low, value));
}

/** One drag reaches the next page on either side and never leaves the first or the last. */
export function withinReach(position: number, from: number, count: number): number {
  'worklet';
  return clamp(position, Math.max(0, from - 1), Math.min(count - 1, from + 1));
}

export interface PageDrag {
  /** The position, in pages, when the drag began. */
  start: number;
  /** The page nearest to it. */
  from: number;
  translation: number;
  width: number;
  count: number;
}

/** Where the pages lie under the finger. */
export function draggedPages({ start, from, translation, width, count }: PageDrag): number {
  'worklet';
  const wanted = start - translation / width;
  const reached = withinReach(wanted, from, count);
  return reached + clamp((wanted - reached) * RESISTANCE, -GIVE, GIVE);
}

export interface PageRelease {
  position: number;
  from: number;
  velocity: number;
  cancelled: boolean;
  count: number;
}

/** The page on which released pages come to rest. */
export function landingPage({ position, from, velocity, cancelled, count }: PageRelease): number {
  'worklet';
  let page = Math.round(position);
  if (cancelled) page = from;
  else if (velocity < -FLING) page = Math.ceil(position - AT_REST);
  else if (velocity > FLING) page = Math.floor(position + AT_REST);
  return withinReach(page, from, count);
}

export type KeepPages = 'visited' | 'neighbours';

/** The pages that stay mounted once those around `index` are made ready. */
export function keptPages(
  kept: readonly string[],
  pages: readonly string[],
  index: number,
  keep: KeepPages,
): readonly string[] {
  const near = pages.slice(Math.max(0, index - 1), index + 2);
  return keep === 'neighbours' ? near : [...new Set([...kept, ...near])];
}
