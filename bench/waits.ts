/*
 * Times two waits by the clock: how long an archived card stays after the service's answer, and
 * how long the first screen takes while one call gets no reply. Faults are pushed into the world
 * only after the undisturbed part is done, as they last for the rest of the trial.
 */
import type { Browser } from '@playwright/test';
import { newWorld } from '@service/World';

import { crowd } from './crowd';
import { LIST_ADDRESSES, ROW } from './lists';
import { Phone } from './Phone';
import { FLING, fling } from './scrolling';
import { ms, type Trial } from './Trial';

/** What each call takes on a slow network. */
const CALL = 300;
const GOING = 300;
const START = 6_000;

/** How long an archived lead stands there after the service has said that it is gone. */
function archivedCardStays(browser: Browser, read: number): Promise<number> {
  const world = newWorld();
  crowd(world, 'leads');
  return Phone.use(browser, world, async (phone) => {
    const { page } = phone;
    await phone.open(LIST_ADDRESSES.leads);
    await page.locator(ROW).first().waitFor();
    // A `read` of 20 stays at the top of the list; 600 flings on until that many rows have been
    // seen.
    if (read > 20) await page.evaluate(fling, { row: ROW, step: FLING, last: read });
    await phone.rest();
    world.faults.push({ path: '/api/', delay: CALL, times: Number.POSITIVE_INFINITY });

    const boxes = page.locator(ROW);
    // Boxes can be empty or lie too high, so the first filled one more than 120 points down is
    // taken.
    const inView = await boxes.evaluateAll((rows) =>
      rows.findIndex((row) => row.firstChild && row.getBoundingClientRect().top > 120),
    );
    const more = boxes.nth(inView).getByRole('button', { name: /^More actions/ });
    // Holds on to this very element: the locator could find another card's button once the rows
    // move up.
    const card = await more.elementHandle();
    await more.tap();
    await page.getByRole('menuitem', { name: 'Archive lead' }).tap();
    // Listens before the tap, or a quick answer could slip by.
    const answer = page.waitForResponse((response) => response.request().method() === 'DELETE');
    await page.getByRole('button', { name: 'Archive', exact: true }).tap();
    await answer;
    const answered = performance.now();
    await page.waitForFunction((one) => !one?.isConnected, card);
    return performance.now() - answered;
  });
}

export const waits: Trial[] = [
  {
    what: 'wait: an archived lead’s card, 600 read',
    target: `under ${GOING} ms by the clock`,
    run: async (browser) => {
      const few = await archivedCardStays(browser, 20);
      const many = await archivedCardStays(browser, 600);
      return { measured: `${ms(many)}; with 20 read ${ms(few)}`, isReached: many < GOING };
    },
  },
  {
    what: 'wait: the first screen, /users/me hangs',
    target: `under ${START} ms by the clock`,
    run: (browser) => {
      const world = newWorld();
      return Phone.use(browser, world, async ({ page }) => {
        const start = async () => {
          const began = performance.now();
          // `commit` returns once the new document begins, so that the tab's appearance, not the
          // page's load event, ends the timing.
          await page.reload({ waitUntil: 'commit' });
          await page.getByRole('tab', { name: 'Dashboard' }).waitFor();
          return performance.now() - began;
        };
        // Must come before the fault, which never lifts.
        const usual = await start();
        world.faults.push({ path: '/users/me', until: new Promise(() => {}), times: Number.POSITIVE_INFINITY });
        const waited = await start();
        return { measured: `${ms(waited)}; with its answer ${ms(usual)}`, isReached: waited < START };
      });
    },
  },
];
