/*
 * Edits the seeded draft quotation on its Flights and Itinerary tabs. The first test enters a
 * round trip and watches the running total; the second starts a slow generation, leaves the tab,
 * and returns to the result. Neither saves the quotation.
 */
import { SEEDED_QUOTATIONS } from '../service/seeded';
import { expect, test } from './app';
import { controlsOf } from './controls';

const EDIT = `/quotation/edit/${SEEDED_QUOTATIONS.draft.id}`;

test('the total follows a return flight', async ({ page, signIn }) => {
  const { button, radio } = controlsOf(page);
  // A function and not a value, so that the poll at the end reads the label anew on each try.
  const total = () => button(/Open Pricing\.$/).getAttribute('aria-label');
  await signIn();
  await page.goto(`${EDIT}?tab=Flights`);
  const atFirst = await total();

  await button('Add another flight').click();
  await page.getByLabel('Airline code').fill('6e');
  await radio('Round Trip').click();
  await button(/^Sector 1, /).click();
  for (const [side, code] of [
    ['From', 'DEL'],
    ['To', 'GOI'],
  ] as const) {
    await button(new RegExp(`^${side}, `)).click();
    await page.getByLabel('Code, city or airport').fill(code);
    await radio(new RegExp(`^${code}, `)).click();
  }
  await button('Save sector').click();
  await button('Add the return, GOI → DEL').click();
  await expect(page.getByText('Add sector 2')).toBeVisible();
  await button('Add sector').click();
  await page.getByLabel('Cost per ticket (INR)').fill('5000');
  await button(/cost plus 20 percent/).click();
  await button('Add flight').click();

  // 5,000 plus 20 percent is 6,000 a ticket, so ₹18,000 is the price of three.
  await expect(button(/^IndiGo · DEL → GOI → DEL, .*₹18,000\. Edit$/)).toBeVisible();
  await expect.poll(total).not.toBe(atFirst);
});

test('a programme is generated and illustrated while the consultant is on another tab', async ({
  page,
  signIn,
  service,
}) => {
  const { button } = controlsOf(page);
  await signIn();
  await page.goto(`${EDIT}?tab=Itinerary`);
  // Set before the generation starts. The two seconds leave time to change tabs while it is still
  // running.
  await service('next', { path: '/generate-tour-package', delay: 2000 });

  await page.getByRole('switch', { name: 'Illustrate each day' }).click();
  // Listening begins before the click but is awaited on the other tab, so the pictures must be
  // asked for while the itinerary is out of sight.
  const drawn = page.waitForResponse(/itinerary\/images/);
  await button('Regenerate').click();
  await button(/Open Pricing\.$/).click();
  await drawn;

  await page.getByRole('tab', { name: /^Itinerary/ }).click();
  // Only has to be in the page; it may be scrolled out of sight or hidden.
  await expect(page.getByText(/^6 days written by /)).toBeAttached();
  await button(/^Day 2 · .*The old quarter/).click();
  await expect(page.getByText('AI artwork')).toBeVisible();
});
