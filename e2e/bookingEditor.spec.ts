/*
 * Changes a seeded, partly paid booking in the editor, saves it, and opens it again to see that
 * the change was kept. One test lengthens a stay and follows the price; the other adds a traveller
 * and goes through a failed save first. Both end with a fresh page load, so what they check last
 * comes from the saved booking and not from the form's memory.
 */
import { SEEDED_BOOKINGS } from '../service/seeded';
import { expect, test } from './app';
import { controlsOf } from './controls';

const { id, number } = SEEDED_BOOKINGS.partlyPaid;
const EDITOR = `/booking/edit/${id}`;
const FIRST_STAY = /^Fort Lantern House, /;

test('a stay made a night longer has its new total on Pricing, also when opened again', async ({ page, signIn }) => {
  const { button, tab } = controlsOf(page);
  const total = page.getByLabel(/^Package total .*cost/);
  await signIn();
  await page.goto(`${EDITOR}?tab=accommodations`);
  await button(FIRST_STAY).click();
  await button(/^Check-out, /).click();
  // The stay has one night: the calendar offers its check-out day first, and the day after it may lie in the next month.
  const days = page.getByRole('button', { name: /^\d+ \w+ \d{4}$/, disabled: false });
  // count() does not wait, so the calendar has to be drawn before its days are counted.
  await expect(days.first()).toBeVisible();
  // With a check-out on the 31st, that day is the one enabled button: the count is 1, and the
  // first day of the next month is taken. With a check-out on the 12th, index 1 is the 13th.
  const isMonthEnd = (await days.count()) === 1;
  if (isMonthEnd) await button('Next month').click();
  await days.nth(isMonthEnd ? 0 : 1).click();
  await button('OK').click();
  await button('Save hotel').click();

  await tab('Pricing').click();
  await expect(page.getByText(/^Was ₹/)).toBeVisible();
  // The match must end in a digit, so "₹45,200, cost" gives "₹45,200" without the trailing comma.
  // If no amount is found, "none" makes the later comparison fail.
  const amount = (await total.getAttribute('aria-label'))?.match(/₹[\d,.]*\d/)?.[0] ?? 'none';
  await button('Update booking').click();
  await expect(page.getByText(`Booking ${number} updated.`)).toBeVisible();

  await page.goto(`${EDITOR}?tab=pricing`);
  await expect(total).toContainText(amount);
  await expect(page.getByText(/^Was ₹/)).toBeHidden();
});

test('a new traveller in a room outlasts a failed update and the way back', async ({ page, signIn, service }) => {
  const { button, tab, field } = controlsOf(page);
  const inRoom = page.getByRole('checkbox', { name: 'Tia Rao' });
  // Used before the save and again after the reload. The room is the first button in the dialog
  // with a price in its name.
  const openRoom = async () => {
    await tab('Accommodations').click();
    await button(FIRST_STAY).click();
    await page.getByRole('dialog').getByRole('button', { name: /₹/ }).first().click();
  };
  await signIn();
  await page.goto(EDITOR);
  await button('Add a traveller').click();
  await field('Full name, as per passport').fill('Tia Rao');
  await field('Passport number').fill('z1234567');
  await button('Add traveller').click();
  await openRoom();
  await inRoom.click();
  await button('Done').click();
  await button('Save hotel').click();

  // Has to be set before the tap. It spends itself on one PUT, so the second update below gets
  // through.
  await service('next', { path: `/bookings/${id}`, method: 'PUT', status: 500 });
  await button('Update booking').click();
  await expect(page.getByText(/^No answer came. It may have been saved/)).toBeVisible();
  await button('Close').click();
  await button('Keep editing').click();
  await button('Update booking').click();
  await expect(page.getByText(`Booking ${number} updated.`)).toBeVisible();

  await page.goto(EDITOR);
  await expect(button(/^Traveller \d, Tia Rao\. .*Passport on file/)).toBeVisible();
  await openRoom();
  await expect(inRoom).toBeChecked();
});
