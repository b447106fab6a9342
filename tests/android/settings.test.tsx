/*
 * Opens the settings, waits for the 24-hour sample, then turns the switch off and expects the same
 * time as 4:30 PM.
 */
import { signIn } from '@tests/hookSession';
import { fireEvent, renderRouter, screen } from 'expo-router/testing-library';

test('the sample in the settings follows the chosen clock', async () => {
  await signIn('priya');
  renderRouter('./src/routes', { initialUrl: '/settings' });
  await screen.findByText('16:30');
  fireEvent.press(screen.getByRole('switch', { name: 'Use 24-hour format' }));
  expect(await screen.findByText('4:30 PM')).toBeOnTheScreen();
});
