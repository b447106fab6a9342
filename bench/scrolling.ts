import { newWorld } from '@service/World';

import { CROWD, crowd, type ListName } from './crowd';
import { LIST_ADDRESSES, ROW } from './lists';
import { Phone } from './Phone';
import type { Trial } from './Trial';

/** The fastest fling that Android allows, in points a frame. */
export const FLING = 133;

/** Runs in the page: scrolls on frame by frame, and notes for each what is mounted and whether a gap shows. */
export async function fling({ row, step, last }: { row: string; step: number; last: number }) {
  let scroller = document.querySelector(row);
  while (scroller && !/auto|scroll/.test(getComputedStyle(scroller).overflowY)) scroller = scroller.parentElement;
  if (!scroller) throw new Error('The screen shows no list.');
  const view = scroller.getBoundingClientRect();
  const seen = new WeakSet<Node>();
  const frames: { reached: number; mounted: number; isBlank: boolean }[] = [];

  for (let reached = 0, waited = 0; reached < last && waited < 600; ) {
    const from = scroller.scrollTop;
    scroller.scrollTop += step;
    await new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));
    waited = scroller.scrollTop === from ? waited + 1 : 0;

    const rows = [...scroller.querySelectorAll<HTMLElement>(row)].filter((one) => one.firstChild);
    const boxes = rows.map((one) => one.getBoundingClientRect()).sort((a, b) => a.top - b.top);
    // Above the first row stands the head of the list, under the last its foot.
    const list = rows[0]?.parentElement?.getBoundingClientRect() ?? view;
    let covered = Math.max(view.top, list.top);
    // A card that shrinks leaves a chink until the browser has reported its new size: no row is missing there.
    const chink = Math.max(16, Math.min(...boxes.map(({ height }) => height)) / 2);
    for (const box of boxes) if (box.top <= covered + chink) covered = Math.max(covered, box.bottom);
    // The boxes pass from row to row; what they hold is made anew.
    for (const { firstChild } of rows) {
      if (firstChild && !seen.has(firstChild)) reached++;
      if (firstChild) seen.add(firstChild);
    }
    frames.push({ reached, mounted: rows.length, isBlank: covered < Math.min(view.bottom, list.bottom) - 16 });
  }
  return frames;
}

export const scrollings: Trial[] = Object.entries(LIST_ADDRESSES).map(([list, address]) => ({
  what: `scrolling through 1,000 ${list}`,
  target: 'no blank, cards do not grow',
  run: (browser) => {
    const world = newWorld();
    crowd(world, list as ListName);
    return Phone.use(browser, world, async (phone) => {
      await phone.open(address);
      await phone.page.locator(ROW).first().waitFor();
      const frames = await phone.page.evaluate(fling, { row: ROW, step: FLING, last: CROWD });
      const reached = frames.at(-1)?.reached ?? 0;
      if (reached < CROWD) throw new Error(`The list ended after ${reached} rows.`);
      const mostMounted = (some: typeof frames) => Math.max(...some.map(({ mounted }) => mounted));
      const early = mostMounted(frames.filter((frame) => frame.reached <= CROWD / 2));
      const late = mostMounted(frames.filter((frame) => frame.reached > CROWD / 2));
      const blanks = frames.filter(({ isBlank }) => isBlank).length;
      return {
        measured: `${blanks} blank of ${frames.length} frames; up to ${early} cards, later ${late}`,
        // Lower cards may happen to stand together further down.
        isReached: blanks === 0 && late <= early * 1.25,
      };
    });
  },
}));
