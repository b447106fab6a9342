import { clamp, withinReach } from '@/ui/tabs/pageSwipe';

/** Faster than this (px per second), a release moves one tab on, however short the drag. */
const FLING = 500;

export interface Drag {
  /** The position, in pages, when the drag began. */
  start: number;
  translation: number;
  width: number;
  current: number;
  count: number;
}

/** Where the pages lie under the finger: at most a neighbour away, never past the ends. */
export function draggedPosition({ start, translation, width, current, count }: Drag): number {
  'worklet';
  return withinReach(start - translation / width, current, count);
}

export interface Release {
  position: number;
  velocity: number;
  cancelled: boolean;
  width: number;
  current: number;
  count: number;
}

/** The tab a released drag settles on, and how long that takes. */
export function settle({ position, velocity, cancelled, width, current, count }: Release): {
  target: number;
  duration: number;
} {
  'worklet';
  let target = Math.floor(position + 0.5);
  if (Math.abs(velocity) > FLING) target = velocity < 0 ? current + 1 : current - 1;
  if (cancelled) target = current;
  target = withinReach(target, current, count);
  const distance = Math.abs(target - position) * width;
  const duration = (distance / Math.max(Math.abs(velocity), 1)) * 1000 * 2.2;
  return { target, duration: clamp(duration, 160, 320) };
}
