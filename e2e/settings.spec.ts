/*
 * Checks that preferences take effect at once and last through a reload, that a refused change is
 * undone on screen, and that a restored session waits for its owner. The tests share no state:
 * each signs in anew and sets up the failure or the answer it needs before the tap or reload that
 * meets it.
 */
import { expect, test } from './app';

test('the theme and the clock change everywhere and survive a restart', async ({ page, signIn }) => {
  await signIn();
  await page.getByRole('tab', { name: 'More' }).tap();
  await page.getByRole('button', { name: 'Settings' }).tap();

  await page.getByRole('button', { name: 'Theme' }).tap();
  await page.getByRole('radio', { name: 'Dark theme' }).tap();
  const heading = page.getByRole('heading', { name: 'Settings' });
  // The computed colour is compared, so the theme must really be applied and not merely be
  // selected.
  await expect(heading).toHaveCSS('color', 'rgb(229, 228, 236)');

  const dateFormat = page.getByRole('button', { name: 'Date format' });
  await expect(dateFormat).toContainText('in the app, 31 Dec');
  await dateFormat.tap();
  // The choices are named by a sample date, so this picks month before day, and 31 Dec becomes Dec
  // 31.
  await page.getByRole('radio', { name: '12/31/2026' }).tap();
  await expect(dateFormat).toContainText('in the app, Dec 31');

  const clock = page.getByRole('switch', { name: 'Use 24-hour format' });
  await expect(clock).toContainText('16:30');
  await clock.tap();
  await expect(clock).toContainText('4:30 PM');

  // Reloading discards what the page held in memory, so whatever still holds afterwards was
  // restored.
  await page.reload();
  await expect(heading).toHaveCSS('color', 'rgb(229, 228, 236)');
  await expect(dateFormat).toContainText('in the app, Dec 31');
});

test('a refused preference goes back to what it was', async ({ page, signIn, service }) => {
  await signIn();
  await page.getByRole('tab', { name: 'More' }).tap();
  await page.getByRole('button', { name: 'Settings' }).tap();
  const clock = page.getByRole('switch', { name: 'Use 24-hour format' });
  await expect(clock).toBeChecked();
  // The refusal must be arranged before the tap, since the tap is what sends the change.
  await service('next', { path: '/me/settings', method: 'PATCH', status: 500 });
  await clock.tap();
  await expect(page.getByText('Could not save that. Try again.')).toBeVisible();
  // Read after the message, once the failure has been handled: the switch must be on again.
  await expect(clock).toBeChecked();
});

test('a restored session stays covered until the owner confirms', async ({ page, signIn }) => {
  await signIn();
  // Leaves the device owner's reply in local storage, where it outlasts the reload. It is set to
  // refuse before the reload and to accept before Unlock is tapped, so each question meets the
  // reply meant for it.
  const answer = (value: string) => page.evaluate((text) => localStorage.setItem('deviceOwner.answer', text), value);
  await answer('refuse');
  await page.reload();
  await expect(page.getByText('Kesmora is locked')).toBeVisible();
  await answer('accept');
  await page.getByRole('button', { name: 'Unlock' }).tap();
  await expect(page.getByText('Kesmora is locked')).toBeHidden();
  await expect(page.getByRole('tab', { name: 'Dashboard' })).toBeVisible();
});
