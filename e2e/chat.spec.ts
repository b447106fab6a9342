/*
 * Opens the chat of a seeded booking, sends a photo with a misspelt reply, and corrects the reply.
 * The unread count is in the button's name at the start and must be gone at the end.
 */
import { CHATS } from '../service/chat/chatSeeds';
import { expect, test } from './app';
import { controlsOf } from './controls';

test('a customer is answered with a photo, the answer is edited, and the badge has gone', async ({ page, signIn }) => {
  const { button, field } = controlsOf(page);
  await signIn();
  await page.goto(`/bookings/${CHATS.varied}`);
  await button('Chat, 2 unread messages').tap();

  await button('Attach files').tap();
  // The listener has to exist before the tap that opens the chooser.
  const chooser = page.waitForEvent('filechooser');
  await button('Gallery').tap();
  await (await chooser).setFiles('assets/splash.png');
  await expect(button(/^Remove /)).toBeVisible();
  await field('Your reply').fill('This is the veiw');
  await button('Send').tap();
  await expect(field('Your reply')).toBeEmpty();

  // Held for 700 ms, the click counts as a long press, which brings up the message's actions.
  await page.getByText('This is the veiw').click({ delay: 700 });
  await button('Edit').tap();
  await page.getByRole('textbox').last().fill('This is the view');
  await button('Save edit').tap();
  await expect(field('Your reply')).toBeEmpty();
  await expect(page.getByText('This is the view')).toBeVisible();
  await button('Close').tap();
  // Names match whole, so a button still called "Chat, 2 unread messages" would not do.
  await expect(button('Chat')).toBeVisible();
});
