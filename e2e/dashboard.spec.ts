/*
 * Goes from the dashboard to an overdue booking, and through analytics by touch. The second test
 * changes the date range twice, first on the analytics page and then inside a report, and each
 * page has to show the range chosen on the other.
 */
import { expect, test } from './app';
import { scroll } from './touch';

test('what is overdue leads to its booking', async ({ page, signIn }) => {
  await signIn();
  await expect(page.getByText('overdue from customers right now')).toBeVisible();
  await page
    .getByRole('button', { name: /to collect\. Overdue by/ })
    .first()
    .tap();
  await expect(page).toHaveURL(/\/bookings\/\w{24}/);
});

test('the chart is scrubbed, and a range chosen in a report holds for all of analytics', async ({ page, signIn }) => {
  await signIn();
  await page.getByRole('tab', { name: 'More' }).tap();
  await page.getByRole('button', { name: 'Analytics' }).tap();
  await page.getByRole('button', { name: /^Date range, Year to date/ }).tap();
  await page.getByRole('radio', { name: /^Last 6 months/ }).tap();

  const chart = page.getByRole('img', { name: /^Revenue chart.* in Week \d+/ });
  // Hovering scrolls the chart into view. The box has to be measured after that, since its
  // coordinates are those of the window.
  await chart.hover();
  const { x = 0, y = 0 } = (await chart.boundingBox()) ?? {};
  // The finger moves 150 pixels sideways at one height, inside the chart.
  await scroll(page, { from: [x + 30, y + 140], to: [x + 180, y + 140] });
  await expect(chart.getByText(/^Before: ₹.* · Week \d+$/)).toBeVisible();

  await page.getByRole('link', { name: /Open revenue by destination$/ }).tap();
  await expect(page.getByRole('heading', { name: 'Breakdown' })).toBeVisible();
  // The name already carries the six months, so the report has taken over the earlier choice.
  await page.getByRole('button', { name: /^Date range, Last 6 months/ }).tap();
  await page.getByRole('radio', { name: /^Last 12 months/ }).tap();
  await page.getByRole('button', { name: 'Back' }).tap();
  await expect(page.getByText('in revenue in the last 12 months')).toBeVisible();
});
