/*
 * Chooses a currency from the options that a form field opens. The first test searches and picks
 * one; the second taps twice on the same point and makes sure that the second tap doesn't fall
 * through to an option that has come up under it.
 */
import { expect, test } from '../test';

test('a currency is found by its name and picked in one tap', async ({ page }) => {
  await page.goto('/forms');
  await page.getByRole('button', { name: 'Currency, USD' }).tap();
  await expect(page.getByRole('radio', { name: 'USD, US dollar' })).toBeChecked();
  await page.getByLabel('Search currencies').fill('rufi');
  await page.getByRole('radio', { name: 'MVR, Maldivian rufiyaa' }).tap();
  await expect(page.getByRole('button', { name: 'Currency, MVR' })).toBeVisible();
});

test('a double tap on a field opens its options and picks none of them', async ({ page }) => {
  await page.clock.install();
  await page.goto('/forms');
  const currency = page.getByRole('button', { name: 'Currency, USD' });
  await expect(currency).toBeVisible();
  // The place is read once and tapped by coordinates, so the second tap hits the same point even
  // when the options cover the field.
  const { x, y } = (await currency.boundingBox()) ?? { x: 0, y: 0 };
  // Stopped, the page takes the second tap for a quick one, though the options have come up in full by then.
  await page.clock.pauseAt(Date.now() + 10_000);
  await page.touchscreen.tap(x + 100, y + 30);
  // Each try moves the page's clock on by only 20 ms, so the options appear with as little page
  // time as possible between the taps.
  await expect(async () => {
    await page.clock.runFor(20);
    expect(await page.getByRole('radio', { name: 'USD, US dollar' }).isVisible()).toBe(true);
  }).toPass();
  // Real time passes here while the page's clock stands still.
  await page.waitForTimeout(500);
  await page.touchscreen.tap(x + 100, y + 30);
  await page.clock.resume();
  await page.getByRole('button', { name: 'Cancel' }).tap();
  await expect(page.getByLabel('Search currencies')).toBeHidden();
  await expect(currency).toBeVisible();
});
