/** Scrolled further than this in one direction, the bar and the button go or come back. */
const DISTANCE = 8;

export interface ScrollTrack {
  offset: number;
  /** How far the list moved since it last turned round; negative on the way up. */
  travelled: number;
}

export const AT_TOP: ScrollTrack = { offset: 0, travelled: 0 };

export interface ScrollPosition {
  offset: number;
  contentHeight: number;
  visibleHeight: number;
}

/** What a scroll event means for what floats over the list. `rest`: the list is as good as at its top. */
export type ScrollVerdict = 'rest' | 'hide' | 'show' | null;

export function followScroll(
  last: ScrollTrack,
  { offset: at, contentHeight, visibleHeight }: ScrollPosition,
  restOffset: number,
): [ScrollTrack, ScrollVerdict] {
  // A stretch past either end is no scrolling.
  const offset = Math.min(Math.max(0, at), Math.max(0, contentHeight - visibleHeight));
  const moved = offset - last.offset;
  if (moved === 0) return [last, null];
  if (offset <= restOffset) return [{ offset, travelled: 0 }, 'rest'];

  const travelled = moved * last.travelled > 0 ? last.travelled + moved : moved;
  const verdict = travelled > DISTANCE ? 'hide' : travelled < -DISTANCE ? 'show' : null;
  return [{ offset, travelled }, verdict];
}
