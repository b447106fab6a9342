/*
 * Follows the total of a seeded draft while transport and an add-on change it. The total is taken
 * from the label of the pricing button, and each step compares it with one kept earlier: the first
 * total, or the one with the cab. The order matters, since the undo has to lead back to exactly
 * the total read before the copy.
 */
import type { Page } from '@playwright/test';

import { SEEDED_QUOTATIONS } from '../service/seeded';
import { expect, test } from './app';
import { controlsOf } from './controls';

/**
 * Gives the label as it stands at that moment; callers that expect a change have to poll.
 */
const totalOf = (page: Page) =>
  controlsOf(page)
    .button(/Open Pricing\.$/)
    .getAttribute('aria-label');

test('the total follows a fleet cab, a copied day, its undo and an add-on from the library', async ({
  page,
  signIn,
}) => {
  const { button, radio } = controlsOf(page);
  await signIn();
  await page.goto(`/quotation/edit/${SEEDED_QUOTATIONS.draft.id}?tab=Transportation`);
  const atFirst = await totalOf(page);

  await button('Add transport to day 2').click();
  await button('A cab from your fleet').click();
  await button(/^Toyota Innova Crysta, /).click();
  await button('Service, Choose a service').click();
  await radio(/^Full-day sightseeing/).click();
  await button('Add transport').click();
  await expect.poll(() => totalOf(page)).not.toBe(atFirst);
  // Read only after the poll has seen a change, so it isn't the old total.
  const withCab = await totalOf(page);

  await button('Actions for day 2').click();
  await page.getByText('Copy to day 3').click();
  await expect(page.getByText('Transport · 3 lines')).toBeAttached();
  await expect.poll(() => totalOf(page)).not.toBe(withCab);
  await button('Undo').click();
  await expect.poll(() => totalOf(page)).toBe(withCab);

  await page.goto(`/quotation/edit/${SEEDED_QUOTATIONS.draft.id}?tab=Additional`);
  // Nothing was saved, so the page loaded anew has lost the cab and shows the first total again.
  await expect.poll(() => totalOf(page)).toBe(atFirst);
  await button('Add from library').click();
  await page.getByRole('checkbox', { name: /^Candlelight dinner/ }).click();
  await button('Add 1 item').click();
  await expect(button(/^Candlelight dinner, Meals/)).toBeVisible();
  await expect.poll(() => totalOf(page)).not.toBe(atFirst);
});
