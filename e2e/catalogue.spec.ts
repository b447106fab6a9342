/*
 * Looks up a hotel and a vehicle from the More tab, reads their rates, and takes back a change of
 * status through Undo. Each test defines its own button helper, which does not pick among several
 * matches: a name that fits two buttons makes the tap fail. The second test ends by archiving
 * another vehicle from the list.
 */
import { expect, test } from './app';

test('a hotel is found, its Christmas rates compared, and it is deactivated by mistake', async ({ page, signIn }) => {
  // The exact option concerns names given as text; patterns are matched as they are written.
  const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true });
  await signIn();
  await page.getByRole('tab', { name: 'More' }).tap();
  await button(/^Hotels/).tap();
  await page.getByPlaceholder('Search hotels').fill('kabini');
  await expect(page.getByText('1 hotel', { exact: true })).toBeVisible();
  await button(/^Kabini Forest Lodge/).tap();

  await page.getByRole('tab', { name: 'Rate Plan' }).tap();
  await expect(page.getByText('A night, before any seasonal rate')).toBeInViewport();
  await button('Christmas and New Year').tap();
  await expect(page.getByText('₹12,900', { exact: true })).toBeVisible();
  // An exact match, so longer texts that contain the word are not counted among the six.
  await expect(page.getByText('Base', { exact: true })).toHaveCount(6);

  await button('More actions').tap();
  await button('Deactivate').tap();
  // The new status is awaited before Undo, so that its disappearance afterwards means something.
  await expect(page.getByLabel('Inactive', { exact: true })).toBeVisible();
  await button('Undo').tap();
  await expect(page.getByLabel('Inactive', { exact: true })).toBeHidden();
});

test('a vehicle is checked and marked unavailable by mistake; another is archived', async ({ page, signIn }) => {
  const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true });
  await signIn();
  await page.getByRole('tab', { name: 'More' }).tap();
  await button(/^Vehicles/).tap();
  await page.getByPlaceholder('Search vehicles').fill('kochi');
  await expect(page.getByText('2 vehicles · 2 own, 0 supplier')).toBeVisible();
  await button(/^Toyota Innova Crysta/).tap();

  await expect(button(/^Booking · BK-1004/)).toBeVisible();
  await page.getByRole('tab', { name: 'Pricing & Rates' }).tap();
  await expect(page.getByText('Cost ₹14 · 21% markup')).toBeVisible();
  await button('More actions').tap();
  await button('Mark unavailable').tap();
  await expect(page.getByLabel('Unavailable', { exact: true })).toBeVisible();
  await button('Undo').tap();
  // Exact matters here: a partial match ignores case and would also find "Available" inside
  // "Unavailable".
  await expect(page.getByLabel('Available', { exact: true })).toBeVisible();

  await button('Back').tap();
  await button('More actions for Maruti Suzuki Dzire').tap();
  await page.getByRole('menuitem', { name: 'Archive vehicle' }).tap();
  await button('Archive').tap();
  // The search for "kochi" still holds after going back, so the two vehicles found before become
  // one.
  await expect(page.getByText('1 vehicle · 1 own, 0 supplier')).toBeVisible();
});
