/*
 * Tries a desk that opens over its page: swiping between its tabs, pulling it down to close it,
 * and an act whose write can fail. Each test opens it anew through one helper, which waits for the
 * desk's content before a finger touches it. The place of the tab list tells whether the desk is
 * at rest, and its absence that the desk has gone.
 */
import type { Page } from '@playwright/test';

import { expect, test } from '../test';
import { drag, scroll } from '../touch';

/**
 * The last match is the one latest in the document, should several buttons carry the same name.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last();
const tab = (page: Page, name: string) => page.getByRole('tab', { name });

async function open(page: Page, opener: string) {
  await page.goto('/desk');
  await button(page, opener).tap();
  await expect(page.getByText('3 of 6 confirmed')).toBeVisible();
}

test('the pages of a desk are swiped through, and each keeps its own place', async ({ page }) => {
  await open(page, 'Open the desk');
  await drag(page, { from: [360, 700], to: [60, 700] });
  await expect(tab(page, 'Drivers · 20')).toHaveAttribute('aria-selected', 'true');
  await scroll(page, { from: [200, 800], to: [200, 300] });
  await expect(page.getByText('Day by day')).not.toBeInViewport();

  await tab(page, 'To do · 2').tap();
  await expect(page.getByText('3 of 6 confirmed')).toBeInViewport();
  await tab(page, 'Drivers · 20').tap();
  // The drivers were scrolled by 500 pixels before the change of tab; coming back must not put
  // them at their top.
  await expect(page.getByText('Day 12')).toBeInViewport();
  await expect(page.getByText('Day by day')).not.toBeInViewport();
});

test('a busy desk springs back from a pull, and leaves once its work has ended', async ({ page }) => {
  const pull = () => drag(page, { from: [200, 45], to: [200, 700] });
  const top = async () => (await page.getByRole('tablist').boundingBox())?.y;
  await open(page, 'A busy desk');
  // Taken before the first pull, as the mark to which the desk has to spring back.
  const atRest = await top();
  await pull();
  await expect.poll(top).toBe(atRest);
  await button(page, 'End the work').tap();
  // Waits until the work has really ended; a pull made earlier would still meet a busy desk and
  // spring back.
  await expect(button(page, 'End the work')).toHaveCount(0);
  await pull();
  await expect(page.getByRole('tablist')).toHaveCount(0);
});

test('an act stays through its write, and keeps the reason after a failure', async ({ page }) => {
  await open(page, 'Open the desk');
  await button(page, 'Cancel: Coral Atoll Resort declined').tap();
  const reason = page.getByRole('textbox', { name: 'Reason' });
  await reason.fill('This will fail');
  await button(page, 'Cancel supplier').tap();
  // Tapped right after the act was started: it must not close the form, or the failure and the
  // typed reason would have nowhere to show.
  await button(page, 'Keep it').tap();
  await expect(page.getByText('The supplier could not be cancelled.')).toBeVisible();
  await expect(reason).toHaveValue('This will fail');

  await reason.fill('Customer changed hotels');
  await button(page, 'Cancel supplier').tap();
  await expect(page.getByText('Coral Atoll Resort cancelled').last()).toBeVisible();
  await expect(reason).toHaveCount(0);
});
