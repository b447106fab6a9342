import { relative } from 'node:path';

import { callService } from '@tests/callService';
import { router } from 'expo-router';
import { act, renderRouter, screen } from 'expo-router/testing-library';

import { api } from '@/core/api/api';
import { useAuth } from '@/core/session/useAuth';

/** What costs time to evaluate and is not needed until someone asks for it. */
const HEAVY = /\/(builder|editors?|composer|detail|emoji|airports|richtext)\//;
/** The kit's small blocks, which cards draw too, and the few lines that tell an editor of a touch. */
const LIGHT = /^src\/ui\/(detail\/\w+|richtext\/lastWords)\.tsx?$/;

const heavyModules = () =>
  Object.keys(require.cache)
    .map((file) => relative(process.cwd(), file).replaceAll('\\', '/'))
    .filter((file) => file.startsWith('src/') && HEAVY.test(file) && !LIGHT.test(file));

test('up to the sign-in screen and the dashboard no editor, detail or large table is evaluated', async () => {
  let password = '';
  // Apart from the app's modules: the service prices its seeds with some of the same.
  jest.isolateModules(() => {
    callService(require('@service/createService').createService(), api);
    password = require('@service/agency/staff').PASSWORD;
  });

  renderRouter('./src/routes');
  await screen.findByRole('button', { name: 'Sign in' }, { timeout: 10_000 });
  expect(heavyModules()).toEqual([]);

  await act(() => useAuth.getState().signIn('meera@bluelagoon.example', password));
  await screen.findByRole('tab', { name: 'Dashboard' });
  // Its cards arrive, and the list on the next tab is made ready.
  for (let round = 0; round < 3; round++) await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(heavyModules()).toEqual([]);

  // The count does see a module that is evaluated.
  act(() => router.push('/lead/new'));
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(heavyModules()).toContain('src/ui/composer/EditorScreen.tsx');
});
