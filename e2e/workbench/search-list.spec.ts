/*
 * Scrolls, filters and searches a long list of trips by touch. The place in the list is judged by
 * measuring the cards in the window, and the filters and the search by the number of trips shown.
 * Every test waits for the first card before it starts, so that no gesture meets an empty list.
 */
import type { Page } from '@playwright/test';

import { expect, test } from '../test';
import { scroll } from '../touch';

const down = (page: Page) => scroll(page, { from: [200, 850], to: [200, 100] });
/**
 * Only 200 pixels back, against 750 on the way down: a short way up has to be enough to bring the
 * filters.
 */
const up = (page: Page) => scroll(page, { from: [200, 300], to: [200, 500] });
const chip = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

/** The cards in the window from top to bottom. */
const cards = (page: Page) =>
  page.getByRole('link').evaluateAll((links) =>
    links
      .map((link) => ({ id: link.textContent?.match(/TR-\d+/)?.[0], box: link.getBoundingClientRect() }))
      .filter(({ box }) => box.height > 0 && box.bottom > 0 && box.top < innerHeight)
      .map(({ id, box }) => ({ id, top: Math.round(box.top), bottom: Math.round(box.bottom) }))
      .sort((a, b) => a.top - b.top),
  );

test.beforeEach(async ({ page }) => {
  await page.goto('/search-list');
  await expect(page.getByText('TR-1 ·')).toBeVisible();
});

test('uneven cards follow each other without holes, and a record leads back to the same place', async ({ page }) => {
  for (let i = 0; i < 6; i++) await down(page);
  // Gives the list time to come to rest, since the cards are measured once and compared to the
  // pixel later.
  await page.waitForTimeout(800);
  const before = await cards(page);
  // The window has to be filled to within one gap of 12 pixels at both ends; the last card must
  // reach below 903.
  expect(before[0]?.top).toBeLessThan(12);
  expect(before.at(-1)?.bottom).toBeGreaterThan(915 - 12);
  // The slice drops the first card, so index i points to the card just above: at 0, the second
  // card is measured against the first.
  for (const [i, card] of before.slice(1).entries()) expect(card.top - (before[i]?.bottom ?? 0)).toBe(12);

  // A tap on a bare point opens whichever card lies there and, unlike a tap on an element, never
  // scrolls the list first.
  await page.touchscreen.tap(200, 500);
  await expect(page.getByText('App lock')).toBeVisible();
  // Every record is read anew meanwhile.
  await page.waitForTimeout(800);
  await page.goBack();
  await expect(page.getByText('App lock')).toBeHidden();
  // Same cards, same tops and bottoms: a shift of one pixel fails.
  expect(await cards(page)).toEqual(before);
  // What the screen learnt meanwhile shows in the row.
  await expect(page.getByText('· Opened')).toBeVisible();
});

test('the filters come back on the way up, and the chosen one leads to the top again', async ({ page }) => {
  // The last of a row that is wider than the screen.
  const place = 'Singapore and Bali';
  await chip(page, place).tap();
  await expect(page.getByText('750 trips')).toBeVisible();
  await down(page);
  await down(page);
  await expect(chip(page, place)).not.toBeInViewport();
  await up(page);
  // The row's own chip may still be mounted further up, so the last match is taken for the one
  // that floats.
  const floating = chip(page, place).last();
  await expect(floating).toBeInViewport({ ratio: 1 });
  await floating.tap();
  await expect(page.getByText('750 trips')).toBeInViewport();
  // Back at the top the floating copy has to be gone, leaving the chip in the row.
  await expect(chip(page, place)).toHaveCount(1);
});

test('a search keeps what was typed; closing it empties the field and puts the keyboard away', async ({ page }) => {
  const field = page.getByRole('textbox', { name: 'Search trips' });
  await field.tap();
  await field.pressSequentially(' lee ');
  // The spaces around the word stay in the field, yet the search still finds trips.
  await expect(page.getByText('600 trips')).toBeVisible();
  await expect(field).toHaveValue(' lee ');

  await page.getByRole('button', { name: 'Clear search' }).tap();
  await expect(field).toBeFocused();
  // Typed without another tap, which works only because clearing left the focus in the field.
  await field.pressSequentially('nobody');
  await expect(page.getByText('Nothing found for “nobody”')).toBeVisible();
  await page.getByRole('button', { name: 'Close search' }).tap();
  await expect(field).toHaveValue('');
  await expect(field).not.toBeFocused();
});
