/*
 * Picks dates by touch in the calendar that a date field opens. A picked day reaches the field
 * only through OK: the first test confirms its choice, the second leaves by a tap outside and
 * finds the old date.
 */
import { expect, test } from '../test';

test('a birthday is picked by its year, month and day', async ({ page }) => {
  await page.goto('/date');
  await page.getByRole('button', { name: 'Born, 30 Sept 1958' }).tap();
  await page.getByRole('button', { name: 'September 1958. Choose a year.' }).tap();

  // The list opens at the shown year, so its neighbours are a tap away.
  await expect(page.getByRole('button', { name: '1961', exact: true })).toBeInViewport({ ratio: 1 });
  await page.getByRole('button', { name: '1961', exact: true }).tap();

  // The arrows stay under the thumb, however many weeks a month has.
  const next = page.getByRole('button', { name: 'Next month' });
  const place = await next.boundingBox();
  // Five taps lead from September 1961 over October, November, December and January to February
  // 1962.
  for (let month = 0; month < 5; month++) await next.tap();
  expect(await next.boundingBox()).toEqual(place);

  await page.getByRole('button', { name: '28 Feb 1962' }).tap();
  await page.getByRole('button', { name: 'OK' }).tap();
  await expect(page.getByRole('button', { name: 'Born, 28 Feb 1962' })).toBeVisible();
});

test('a tap beside the calendar keeps the day, a tap on it does not close it', async ({ page }) => {
  await page.goto('/date');
  await page.getByRole('button', { name: 'Due, 15 Mar 2026' }).tap();
  await page.getByRole('button', { name: '20 Mar 2026' }).tap();
  // This tap lands within the calendar, on the date just picked, and must leave it open.
  await page.getByText('20 Mar 2026').tap();
  await expect(page.getByRole('button', { name: 'OK' })).toBeVisible();
  // A bare point near the top of the window, outside the calendar, closes it without OK.
  await page.touchscreen.tap(200, 20);
  await expect(page.getByRole('button', { name: 'OK' })).toBeHidden();
  await expect(page.getByRole('button', { name: 'Due, 15 Mar 2026' })).toBeVisible();
});
