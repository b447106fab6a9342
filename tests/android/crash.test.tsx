/*
 * Renders the real routes with one screen replaced by a component that throws, then checks that
 * the crash is reported, that a retry recovers and that going back still works. The flag
 * `isBroken` decides whether the component throws.
 */
import { signIn } from '@tests/hookSession';
import { router } from 'expo-router';
import { act, fireEvent, renderRouter, screen } from 'expo-router/testing-library';
import { Text } from 'react-native';

import { reportCrash } from '@/frame/monitoring/monitoring';
import { Overlay } from '@/ui/overlay/Overlay';

jest.mock('@/frame/monitoring/monitoring');

const failure = new Error('A record that nobody expected');
let isBroken: boolean;

/**
 * The directive keeps React Compiler from memoizing the output, since a change of `isBroken` is
 * invisible to it.
 */
function Fragile() {
  'use no memo';
  if (isBroken) throw failure;
  return <Text>Mended</Text>;
}

const InSheet = () => (
  <Overlay>
    <Fragile />
  </Overlay>
);

test.each([
  ['a screen inside a tab', '(app)/more/hotels/index', '/more/hotels', Fragile],
  ['a screen over the tabs', 'settings/index', '/settings', Fragile],
  ['a sheet', 'settings/index', '/settings', InSheet],
] as const)(
  'a throw in %s is reported and can be tried again, with the way back kept',
  async (_, file, path, Screen) => {
    jest.spyOn(console, 'error').mockImplementation(() => {});
    // Calls from the case before would otherwise satisfy the check below.
    jest.mocked(reportCrash).mockClear();
    isBroken = true;
    await signIn('priya');
    const app = renderRouter({ appDir: './src/routes', overrides: { [file]: Screen } }, { initialUrl: '/more' });
    await screen.findByRole('tab', { name: 'More' });
    act(() => router.push(path));

    const retry = await screen.findByRole('button', { name: 'Try again' });
    expect(reportCrash).toHaveBeenCalledWith(failure);
    // Must come before the press, because the retry renders the component again.
    isBroken = false;
    fireEvent.press(retry);
    expect(await screen.findByText('Mended')).toBeOnTheScreen();
    act(() => router.back());
    expect(app.getPathname()).toBe('/more');
  },
);
