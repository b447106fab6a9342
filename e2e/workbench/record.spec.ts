/*
 * Checks where a record's tabs come to rest, and that a list of cards stays light. The record test
 * runs once for each kind of head, as the tabs pin at a different height under each. It goes from
 * unscrolled to pinned, then changes pages by swipe and by tap: the pages change, but the pinned
 * tabs must stay where they are.
 */
import type { Page } from '@playwright/test';

import { expect, test } from '../test';
import { drag, scroll } from '../touch';

/**
 * Rounded, so that fractions of a pixel don't upset the comparisons; -1 stands for no tab list on
 * the page and matches neither pinned height.
 */
const tabsTop = async (page: Page) => Math.round((await page.getByRole('tablist').boundingBox())?.y ?? -1);
const tab = (page: Page, name: string) => page.getByRole('tab', { name });

for (const [head, pinnedAt] of [
  ['trip', 0],
  ['bar', 64],
] as const) {
  test(`under the ${head} the tabs pin, and a page that is swiped or tapped in starts at its top`, async ({ page }) => {
    await page.goto(`/record?head=${head}`);
    await expect(tab(page, 'Overview')).toBeVisible();
    const restsAt = await tabsTop(page);
    await tab(page, 'Itinerary').tap();
    await expect(page.getByRole('button', { name: 'Itinerary of Kumarakom' })).toBeInViewport({ ratio: 1 });
    // Nothing has been scrolled yet, so a change of page must not move the tabs.
    expect(await tabsTop(page)).toBe(restsAt);

    await scroll(page, { from: [200, 850], to: [200, 150] });
    await expect.poll(() => tabsTop(page)).toBe(pinnedAt);
    await drag(page, { from: [380, 500], to: [60, 500] });
    await expect(tab(page, 'Pricing')).toHaveAttribute('aria-selected', 'true');

    await page.getByRole('button', { name: 'Pricing of Kumarakom' }).tap();
    const target = page.getByRole('heading', { name: 'Pricing: Kumarakom' });
    // The heading has to end up close below the pinned tabs: above 72 pixels under the trip head,
    // above 136 under the bar.
    await expect.poll(async () => (await target.boundingBox())?.y).toBeLessThan(pinnedAt + 48 + 24);

    // Not `tap`, which scrolls the page by itself to reach a tab that is still settling.
    await tab(page, 'Overview').dispatchEvent('click');
    await expect(page.getByRole('button', { name: 'Call' })).toBeInViewport({ ratio: 1 });
    await expect.poll(() => tabsTop(page)).toBe(pinnedAt);
  });
}

test('of a thousand cards a screenful is mounted; the menu opens a sheet and not the record', async ({ page }) => {
  await page.goto('/cards');
  // Without `exact`, TR-20 and its like would match as well.
  await page.getByRole('button', { name: 'More actions for TR-2', exact: true }).tap();
  await page.getByRole('menuitem', { name: 'Share' }).tap();
  await expect(page.getByRole('heading', { name: 'Share TR-2' })).toBeVisible();
  expect(await page.getByLabel(/More actions for/).count()).toBeLessThan(25);
  // The address is still that of the list, so the tap on the menu didn't open the card beneath it.
  await expect(page).toHaveURL(/cards/);
});
