/*
 * Works through a booking's desks as meera, by touch: vouchers, the confirmation e-mail, the
 * dealings with a hotel, and a change of dates. The shared hook signs in before each test, and the
 * test then opens its own seeded booking by id, so the four can run in any order. Inside a test
 * the order is fixed, because one step brings up the buttons of the next. Results are read from
 * what the page shows, never from the service directly.
 */
import { SEEDED_BOOKINGS } from '../service/seeded';
import { expect, test } from './app';
import { controlsOf } from './controls';

const { vouchered, readyToConfirm, withSuppliers, domestic } = SEEDED_BOOKINGS;

test.beforeEach(({ signIn }) => signIn('/', 'meera'));

test('vouchers are issued, e-mailed, and found in the register', async ({ page }) => {
  const { button, tab, field } = controlsOf(page);
  await page.goto(`/bookings/${vouchered.id}`);
  await button(/^Vouchers — /).tap();
  // The first tap issues nothing yet: a reason is asked for, and the button of the same name has
  // to be tapped again once it is filled in.
  await button('Issue 4 vouchers').tap();
  await field('Why issue it anyway').fill('Confirmed by phone');
  await button('Issue 4 vouchers').tap();
  await button('Send these 4').tap();
  await button('Send email').tap();
  // The count is not limited to this batch: four are sent here, yet it reads five.
  await expect(page.getByText('5 of 7 sent')).toBeVisible();
  await tab(/^History/).tap();
  // The reason may stand on several entries, and an assertion on more than one match would fail.
  await expect(page.getByText('Issued with override: Confirmed by phone').first()).toBeVisible();
});

test('a provisional booking is confirmed by sending its confirmation', async ({ page }) => {
  const { button } = controlsOf(page);
  await page.goto(`/bookings/${readyToConfirm.id}`);
  await button('Share').tap();
  await button('Send email').tap();
  await expect(page.getByLabel('Status: Confirmed')).toBeVisible();
});

test('a hotel is asked, confirms and is paid, and the booking’s readiness follows', async ({ page }) => {
  const { button, field } = controlsOf(page);
  await page.goto(`/bookings/${withSuppliers.id}`);
  const readiness = button(/^Suppliers — \d+ of/);
  // Read before anything changes, as the baseline for the last line. A label of "Suppliers — 2 of
  // 5" gives 2, the first run of digits.
  const confirmed = Number((await readiness.getAttribute('aria-label'))?.match(/\d+/));
  await readiness.tap();
  await button('Ask: Ask Tea Ridge Bungalows to confirm').tap();
  await button(/^Reservation request/).tap();
  await field('To').fill('desk@hotel.example');
  await button('Send request').tap();
  await expect(button('Send amendment')).toBeVisible();
  await button('Close').tap();

  await button('Reply: Waiting on Tea Ridge Bungalows').tap();
  await field('Confirmation number').fill('TR-77');
  await button('Save reply').tap();
  await button('Plan: Plan payments to Tea Ridge Bungalows').tap();
  await button('All in advance').tap();
  // The \s also accepts a no-break space between number and word.
  await expect(page.getByText(/^1\sinstalments, /)).toBeVisible();
  await button('Save plan').tap();
  await button(/^Pay: Pay Tea Ridge Bungalows/).tap();
  await field('Amount paid (INR)').fill('1000');
  await button('Record payment').tap();
  await expect(page.getByText('₹1,000 paid to Tea Ridge Bungalows').last()).toBeVisible();
  await button('Close suppliers').tap();
  // The locator is looked up afresh and the assertion retries, so the label has time to follow.
  // From a baseline of 2 it has to begin "Suppliers — 3 of".
  await expect(readiness).toHaveAccessibleName(new RegExp(`^Suppliers — ${confirmed + 1} of`));
});

test('a change of dates is raised and approved, and the customer’s answer recorded', async ({ page }) => {
  const { button, field, radio, toggle } = controlsOf(page);
  await page.goto(`/bookings/${domestic.id}`);
  await button('More actions').tap();
  await button('Manage changes').tap();
  await button('New change').tap();
  await button(/^Travel dates/).tap();
  await field('What changed').fill('They leave today');
  await field('Why').fill('They asked for it');
  await button(/^New start/).tap();
  await button('Today').tap();
  await button('OK').tap();
  // This switch and the radio below it set up the rest of the test: an approval and then the
  // customer's answer are both expected after the change is confirmed.
  await toggle('Needs a manager’s approval').tap();
  await radio('Ask them to accept').tap();
  await button('Review the change').tap();
  await button('Confirm change').tap();

  await button('Approve').tap();
  await button('Record their answer').tap();
  await button('Save answer').tap();
  await expect(page.getByText('Recorded: the customer agreed').last()).toBeVisible();
});
