/*
 * Opens a notification to reach its booking, then hides another one and brings it back with Undo.
 */
import { expect, test } from './app';

test('a notification leads to its record, and a hidden one comes back', async ({ page, signIn }) => {
  await signIn();
  await page.getByRole('button', { name: 'Notifications, 4 new' }).tap();
  await page.getByRole('button', { name: /^Unread\. Payment received/ }).tap();
  await expect(page).toHaveURL(/\/bookings\/\w{24}/);

  await page.getByRole('tab', { name: 'Dashboard' }).tap();
  // The exact name shows that the count has gone from the button, although the enquiry below is
  // still unread.
  await page.getByRole('button', { name: 'Notifications', exact: true }).tap();
  await expect(page.getByRole('button', { name: /^Payment received.*BK-1001/ })).toBeVisible();

  const enquiry = page.getByRole('button', { name: /^Unread\. New enquiry/ });
  // The options button is not inside the notification's own button, so it is looked up from their
  // common parent.
  await enquiry.locator('..').getByRole('button', { name: 'Notification options' }).tap();
  await page.getByRole('menuitem', { name: 'Hide notification' }).tap();
  await expect(enquiry).toBeHidden();
  await page.getByRole('button', { name: 'Undo' }).tap();
  await expect(enquiry).toBeVisible();
});
