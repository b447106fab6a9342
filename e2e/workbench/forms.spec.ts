import { expect, test } from '@playwright/test';

test('a currency is found by its name and picked in one tap', async ({ page }) => {
  await page.goto('/forms');
  await page.getByRole('button', { name: 'Currency, USD' }).tap();
  await expect(page.getByRole('radio', { name: 'USD, US dollar' })).toBeChecked();
  await page.getByLabel('Search currencies').fill('rufi');
  await page.getByRole('radio', { name: 'MVR, Maldivian rufiyaa' }).tap();
  await expect(page.getByRole('button', { name: 'Currency, MVR' })).toBeVisible();
});
