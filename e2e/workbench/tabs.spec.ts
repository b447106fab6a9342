/*
 * Compares the pages of a tab strip with the finger that moves them, by measuring where a page's
 * first line stands. At rest that line is 16 pixels from the left. Tests that look at a page in
 * mid-swipe keep the finger down with `hold`, measure, and only then let go. Reads without a poll
 * are meant to be strict: the page has to be in place at that very moment.
 */
import type { Page } from '@playwright/test';

import { expect, test } from '../test';
import { drag, hold } from '../touch';

/**
 * The strip under test is the last tab list in the document.
 */
const pagerTabs = (page: Page) => page.getByRole('tablist').last();
const tab = (page: Page, name: string) => pagerTabs(page).getByRole('tab', { name });
const isSelected = (page: Page, name: string) => expect(tab(page, name)).toHaveAttribute('aria-selected', 'true');
/**
 * Gives 0 for a text without a box, which differs from the 16 of a page at rest.
 */
const left = async (page: Page, text: string) => (await page.getByText(text, { exact: true }).boundingBox())?.x ?? 0;
const indicatorLeft = async (page: Page) => (await pagerTabs(page).locator('.bg-primary-strong').boundingBox())?.x ?? 0;

test.beforeEach(async ({ page }) => {
  await page.goto('/tabs');
  await isSelected(page, 'Overview');
});

test('pages and indicator follow the finger; the tab changes once the pages rest', async ({ page }) => {
  const before = await indicatorLeft(page);
  const letGo = await hold(page, { from: [380, 500], to: [80, 500] });
  // On a screen 412 wide the next page waits at 16 + 412 = 428; 300 pixels of drag bring it to
  // about 128.
  expect(await left(page, 'Line 1 of itinerary')).toBeLessThan(200);
  expect(await indicatorLeft(page)).toBeGreaterThan(before + 40);
  await isSelected(page, 'Overview');
  await letGo();
  await isSelected(page, 'Itinerary');
  // One read is enough: the tab was selected a line earlier, and that must not happen before the
  // pages rest.
  expect(await left(page, 'Line 1 of itinerary')).toBe(16);
});

test('the first page gives way a little and comes back; the edge is left to the phone', async ({ page }) => {
  const letGo = await hold(page, { from: [60, 500], to: [360, 500] });
  // There is no page before the first, so 300 pixels of drag move it by only 0.08 × 412, to about
  // 49. With a precision of 0 the result may be off by less than half a pixel.
  expect(await left(page, 'Line 1 of overview')).toBeCloseTo(16 + 0.08 * 412, 0);
  await letGo();
  await expect.poll(() => left(page, 'Line 1 of overview')).toBe(16);

  await tab(page, 'Itinerary').click();
  await expect.poll(() => left(page, 'Line 1 of itinerary')).toBe(16);
  // Starts 10 pixels from the edge, where a drag must not turn the page however long it is.
  await drag(page, { from: [10, 500], to: [390, 500] });
  expect(await left(page, 'Line 1 of itinerary')).toBe(16);
});

test('a page scrolls under the finger, and the next one starts at its top', async ({ page }) => {
  await drag(page, { from: [200, 800], to: [200, 300] });
  const firstLine = page.getByText('Line 1 of overview', { exact: true });
  await expect(firstLine).not.toBeInViewport();
  await drag(page, { from: [380, 500], to: [80, 500] });
  await isSelected(page, 'Itinerary');
  // The page before was scrolled by 500 pixels, and the new one must not take that over.
  await expect(page.getByRole('button', { name: 'Add a note to itinerary' })).toBeInViewport({ ratio: 1 });
  expect((await pagerTabs(page).boundingBox())?.y).toBe(0);
});

test('a tab far away shows its page in place and comes into the middle of the strip', async ({ page }) => {
  await tab(page, 'Messages, 120 unread').click();
  // Read right after the click, so the far page may not slide in past the ones between.
  expect(await left(page, 'Line 1 of messages')).toBe(16);
  await expect.poll(async () => (await tab(page, 'Messages').boundingBox())?.x).toBeLessThan(250);
  await expect(page.getByRole('button', { name: 'Add a note to overview' })).toBeHidden();
});

test.describe('with reduced motion', () => {
  // The setting applies to the browser context of the tests in this group only.
  test.use({ contextOptions: { reducedMotion: 'reduce' } });

  test('pages still follow the finger, then jump', async ({ page }) => {
    const letGo = await hold(page, { from: [380, 500], to: [80, 500] });
    expect(await left(page, 'Line 1 of itinerary')).toBeLessThan(200);
    await letGo();
    await isSelected(page, 'Itinerary');
    await tab(page, 'Overview').click();
    // Unlike the click on a tab further up, this one isn't polled: with reduced motion the page
    // has to be there at once.
    expect(await left(page, 'Line 1 of overview')).toBe(16);
  });
});
