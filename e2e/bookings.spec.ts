/*
 * Follows a booking's money through two roles: fatima collects what is owed on one booking, and
 * meera reads the figures of another. The first test goes from the list to the booking and back,
 * since the card in the list has to change as well.
 */
import { SEEDED_BOOKINGS } from '../service/seeded';
import { expect, test } from './app';
import { controlsOf } from './controls';

const { partlyPaid, amended } = SEEDED_BOOKINGS;

test('an accountant records a payment: summary, readiness and card follow', async ({ page, signIn }) => {
  const { button, tab, radio } = controlsOf(page);
  await signIn('/', 'fatima');
  await tab('Bookings').tap();
  await page.getByPlaceholder('Search bookings').fill(partlyPaid.number);
  await expect(page.getByText('1 booking', { exact: true })).toBeVisible();
  await button(/^Kerala hills and backwaters, Confirmed, .* overdue/).tap();

  await button('Record payment').tap();
  // No amount is typed. The sum the form proposes is recorded, and it clears the whole balance, as
  // the checks below show.
  await radio('Cash').tap();
  await button('Record payment').tap();
  // The form stays open after recording, so the count in its History choice is checked before it
  // is cancelled.
  await expect(radio('History (3)')).toBeVisible();
  await button('Cancel').tap();

  await expect(page.getByText('Nothing left to collect')).toBeVisible();
  await expect(button('Payments — Paid in full')).toBeVisible();
  await button('Back').tap();
  await expect(page.getByText('Fully paid')).toBeVisible();
});

test('an owner reads a booking’s figures, and jumps from its stays to a hotel’s photos', async ({ page, signIn }) => {
  const { button, tab } = controlsOf(page);
  await signIn('/', 'meera');
  await page.goto(`/bookings/${amended.id}`);
  await tab('Pricing').tap();
  for (const text of ['Amendment charges', 'Gross profit', 'Collection']) {
    await expect(page.getByText(text, { exact: true }).first()).toBeVisible();
  }

  await tab('Accommodations').tap();
  await button(/^Stay 2 · /).tap();
  // Being visible is not enough here: the tap on the stay must have scrolled the hotel's photos
  // onto the screen.
  await expect(button(/^Photo 1 of 4, Yamuna/)).toBeInViewport();
  await button(/^Photo 1 of 4, Yamuna/).tap();
  await button('Close photos').tap();
  await expect(button('Close photos')).toBeHidden();
});
