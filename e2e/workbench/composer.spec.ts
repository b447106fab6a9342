/*
 * Drives the form for a new enquiry by touch: swipes between its pages, leaving with typed work,
 * and saving. Each test starts from the link on the start page with a name already typed, so there
 * is always something to lose. That link also serves as the sign that the form has closed.
 */
import type { Page } from '@playwright/test';

import { expect, test } from '../test';
import { drag, scroll } from '../touch';

/**
 * Retries until the tab is selected, so it also waits for a swipe to settle. Callers have to await
 * the promise it gives.
 */
const isSelected = (page: Page, name: string) =>
  expect(page.getByRole('tab', { name })).toHaveAttribute('aria-selected', 'true');

test.beforeEach(async ({ page }) => {
  await page.goto('/');
  await page.getByRole('link', { name: 'composer' }).click();
  await page.getByLabel('Name').fill('Asha Menon');
});

test('a swipe brings a page that knows what was typed; the header makes room and comes back', async ({ page }) => {
  const title = page.getByRole('heading', { name: 'New enquiry' });
  await drag(page, { from: [380, 600], to: [60, 600] });
  await isSelected(page, 'Route');
  await expect(page.getByText('A room with a view for Asha Menon').first()).toBeInViewport();

  // 400 pixels up, with a rest before the finger lifts, so the page isn't still gliding when the
  // next swipe starts.
  await scroll(page, { from: [200, 750], to: [200, 350] });
  await expect(title).not.toBeInViewport();
  await drag(page, { from: [380, 600], to: [60, 600] });
  await isSelected(page, 'Budget');
  await expect(title).toBeInViewport();
  await expect(page.getByText('What they can spend')).toBeInViewport({ ratio: 1 });
});

test('the close button and the way back both ask before typed work is lost', async ({ page }) => {
  await page.getByRole('button', { name: 'Close' }).tap();
  await page.getByRole('button', { name: 'Keep editing' }).click();
  await expect(page.getByText('Discard this enquiry?')).toBeHidden();
  await expect(page.getByLabel('Name')).toHaveValue('Asha Menon');
  // The same question has to come up for the browser's way back as for the close button; this time
  // it is answered with the discard.
  await page.evaluate('history.back()');
  await page.getByRole('button', { name: 'Discard' }).click();
  await expect(page.getByRole('link', { name: 'composer' })).toBeVisible();
});

test('a refused save stays and says why; a good one leaves unasked', async ({ page }) => {
  await page.getByRole('button', { name: 'Save' }).tap();
  await expect(page.getByText('• The budget is below the cheapest package.')).toBeVisible();
  await page.getByRole('tab', { name: 'Budget' }).click();
  await page.getByLabel('Amount').fill('85,000');
  await page.getByRole('button', { name: 'Save' }).tap();
  // No question is answered between the save and this check, so one that still came up would keep
  // the form open and fail the test.
  await expect(page.getByRole('link', { name: 'composer' })).toBeVisible();
});
