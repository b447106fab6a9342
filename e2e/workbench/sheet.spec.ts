/*
 * Pulls a panel down by its title and closes a second one by its button. The title's distance from
 * the top of the window shows whether a panel is open and at rest; opening waits for that, so a
 * gesture never starts while the panel is still coming up.
 */
import type { Page } from '@playwright/test';

import { expect, test } from '../test';
import { hold } from '../touch';

const TOPS = { panel: 36, 'guarded panel': 300 };

const titleTop = async (page: Page) => (await page.getByRole('heading', { name: /Honeymoon/ }).boundingBox())?.y;
/**
 * At rest the title lies above 64 pixels for the plain panel and above 328 for the guarded one.
 */
const atRest = (page: Page, kind: keyof typeof TOPS) => expect.poll(() => titleTop(page)).toBeLessThan(TOPS[kind] + 28);

async function open(page: Page, kind: keyof typeof TOPS) {
  await page.goto('/sheet');
  await page.getByRole('button', { name: `Open ${kind}`, exact: true }).click();
  await atRest(page, kind);
}

/** Pulls the panel down by its title; gives the way to let go. */
function pull(page: Page, distance: number) {
  // 36 + 28 = 64, a height that suits the plain panel only; the guarded one starts far lower.
  const y = TOPS.panel + 28;
  return hold(page, { from: [200, y], to: [200, y + distance] });
}

test('a panel follows the finger, springs back from a short pull and closes on a long one', async ({ page }) => {
  await open(page, 'panel');
  const release = await pull(page, 150);
  // The finger is still down here, so the panel has to be held at its pulled place.
  await expect.poll(() => titleTop(page)).toBeGreaterThan(TOPS.panel + 130);
  await release();
  await atRest(page, 'panel');

  // The outer await lifts the finger as soon as the pull is done.
  await (await pull(page, 350))();
  await expect(page.getByText('Nothing open')).toBeVisible();
});

test('a panel whose owner asks first comes back and can be closed again', async ({ page }) => {
  await open(page, 'guarded panel');
  const close = page.getByRole('button', { name: 'Close' }).last();
  await close.click();
  await page.getByRole('button', { name: 'Keep editing' }).click();
  // The panel has to be back in place before its button is tried a second time.
  await atRest(page, 'guarded panel');
  await close.click();
  await page.getByRole('button', { name: 'Discard' }).click();
  await expect(page.getByText('Nothing open')).toBeVisible();
});
