import { clamp } from './pageSwipe';

/** Free space before the first tab of a scrolling strip and after the last. */
const STRIP_INSET = 8;
/** Free space on either side of a scrolling tab's content. */
const TAB_INSET = 16;

/** What the indicator covers under each tab. Empty until the tabs are measured. */
export interface TabSpans {
  lefts: readonly number[];
  widths: readonly number[];
}

/** A value known for each tab, at a position that may lie between two of them. */
export function valueAt(values: readonly number[], position: number): number {
  'worklet';
  const within = clamp(position, 0, values.length - 1);
  const index = Math.floor(within);
  const here = values[index] ?? 0;
  const next = values[index + 1] ?? here;
  return here + (next - here) * (within - index);
}

export interface StripGeometry extends TabSpans {
  /** How far the strip is scrolled to hold each tab in the middle. */
  scrolls: readonly number[];
}

export function stripGeometry(tabWidths: readonly number[], viewport: number): StripGeometry {
  let end = STRIP_INSET;
  const tabs = tabWidths.map((width) => {
    const left = end;
    end += width;
    return { left, width };
  });
  const furthest = Math.max(0, end + STRIP_INSET - viewport);
  return {
    lefts: tabs.map(({ left }) => left + TAB_INSET),
    widths: tabs.map(({ width }) => width - 2 * TAB_INSET),
    scrolls: tabs.map(({ left, width }) => clamp(left + width / 2 - viewport / 2, 0, furthest)),
  };
}

/** Tabs of equal width, each with its content in the middle. */
export function fixedSpans(contentWidths: readonly number[], barWidth: number): TabSpans {
  const share = barWidth / contentWidths.length;
  return {
    lefts: contentWidths.map((width, index) => (index + 0.5) * share - width / 2),
    widths: contentWidths,
  };
}
