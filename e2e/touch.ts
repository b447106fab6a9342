import { expect, type Page } from '@playwright/test';

type Point = readonly [x: number, y: number];
type Finger = { from: Point; to: Point };

/** Moves one or more fingers in a straight line each, as a hand would, and lifts them. */
export async function drag(page: Page, ...fingers: readonly Finger[]) {
  const letGo = await hold(page, ...fingers);
  await letGo();
}

/** Rests before the finger lifts: what it moved doesn't glide on, and takes the next tap. */
export async function scroll(page: Page, finger: Finger) {
  const letGo = await hold(page, finger);
  await page.waitForTimeout(150);
  await letGo();
}

/** The same movement with the fingers left down; gives the way to lift them. */
export async function hold(page: Page, ...fingers: readonly Finger[]) {
  await expect(page.getByTestId('touch-guard')).toHaveCount(0);
  const touch = await page.context().newCDPSession(page);
  const at = (part: number) =>
    fingers.map(({ from, to }, id) => ({
      id,
      x: from[0] + (to[0] - from[0]) * part,
      y: from[1] + (to[1] - from[1]) * part,
    }));
  await touch.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: at(0) });
  for (let step = 1; step <= 15; step++) {
    await touch.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: at(step / 15) });
    await page.waitForTimeout(16);
  }
  return () => touch.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}
