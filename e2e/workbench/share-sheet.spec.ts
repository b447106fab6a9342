/*
 * Scrolls one page of a sheet far down, then swipes to its neighbour, which must not take over
 * that scroll position.
 */
import type { Page } from '@playwright/test';

import { expect, test } from '../test';
import { drag } from '../touch';

const tab = (page: Page, name: string) => page.getByRole('tab', { name });

test('a page reached by a swipe shows from its top, however far the last one was scrolled', async ({ page }) => {
  await page.goto('/share-sheet');
  await tab(page, 'Documents').tap();
  await expect(page.getByText('Version 12')).toBeVisible();
  await page.getByText('Version 1', { exact: true }).scrollIntoViewIfNeeded();
  // Makes sure that the page really is scrolled; otherwise the last check would prove nothing.
  await expect(page.getByRole('heading', { name: 'Documents' })).not.toBeInViewport();
  // A drag to the right leads back to the page before.
  await drag(page, { from: [100, 600], to: [360, 600] });
  await expect(tab(page, 'Email')).toHaveAttribute('aria-selected', 'true');
  await expect(page.getByRole('textbox', { name: 'To' })).toBeInViewport();
});
