import { type Fault, newWorld, type World } from '@service/World';
import { QueryClientProvider } from '@tanstack/react-query';
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import type { PropsWithChildren, ReactElement } from 'react';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import type { ReactTestInstance } from 'react-test-renderer';

import { wipeLocalData } from '@/core/session/wipeLocalData';
import { SnackbarHost } from '@/core/snackbar/SnackbarHost';
import { useSnackbar } from '@/core/snackbar/snackbar';
import { DialogLayer } from '@/ui/dialog/DialogLayer';
import { dialog } from '@/ui/dialog/dialog';
import { useDialogStore } from '@/ui/dialog/dialogStore';
import { OverlayHost } from '@/ui/overlay/OverlayHost';
import { useOverlayStore } from '@/ui/overlay/overlayStore';

import { cache, signIn } from './hookSession';
import { router, useLocalSearchParams } from './router';

/** The first name of the agency's member of staff in each role. */
export const STAFF = {
  owner: 'meera',
  admin: 'arjun',
  consultant: 'priya',
  viewer: 'rohan',
  accountant: 'fatima',
  auditor: 'david',
} as const;

/** What the app's root lays around and over every screen. */
export const AppRoot = ({ children }: PropsWithChildren) => (
  <GestureHandlerRootView>
    <QueryClientProvider client={cache}>
      <DialogLayer>{children}</DialogLayer>
      <OverlayHost />
      <SnackbarHost />
    </QueryClientProvider>
  </GestureHandlerRootView>
);

interface Opening {
  as?: keyof typeof STAFF;
  /** Of the route. */
  params?: Record<string, string>;
  /** An agency whose records the test has read or changed beforehand. */
  world?: World;
  /** What the screen's first calls meet; later ones are pushed onto `world.faults`. */
  faults?: Fault[];
}

/** Signs in at the local service and shows the screen as the app would. */
export async function openScreen(element: ReactElement, { as = 'consultant', params = {}, ...given }: Opening = {}) {
  const world = await signIn(STAFF[as], given.world ?? newWorld());
  world.faults.push(...(given.faults ?? []));
  useLocalSearchParams.mockReturnValue(params);
  render(element, { wrapper: AppRoot });
  return world;
}

/** A list that was drawn anew since its row was found would miss the press: then the row is looked for again. */
async function pressFound(find: () => Promise<ReactTestInstance | undefined>): Promise<void> {
  const rootOf = (found: ReactTestInstance | null): unknown => (found?.parent ? rootOf(found.parent) : found);
  let control = await find();
  while (rootOf(control ?? null) !== screen.UNSAFE_root) control = await find();
  fireEvent.press(control as ReactTestInstance);
}

/** Waits for a control by its spoken name and presses it. */
export const press = (name: string | RegExp, role = 'button') => pressFound(() => screen.findByRole(role, { name }));

/** The same for the last button of that name: a sheet or an alert lies above a screen that may have one too. */
export const pressLast = (name: string | RegExp) =>
  pressFound(async () => (await screen.findAllByRole('button', { name })).at(-1));

/** Waits for the alert with this title, presses one of its buttons and waits until it has gone. */
export async function answerAlert(title: string | RegExp, button: string): Promise<void> {
  await waitFor(() => expect(useDialogStore.getState().current?.title).toMatch(title));
  const asked = useDialogStore.getState().current;
  await pressLast(button);
  await waitFor(() => expect(useDialogStore.getState().current).not.toBe(asked));
}

export const expectSnackbar = (text: string | RegExp) =>
  waitFor(() => expect(useSnackbar.getState().message).toMatch(text));

afterEach(() => {
  cache.clear();
  wipeLocalData();
  dialog.clear();
  useSnackbar.getState().hide();
  useOverlayStore.setState({ layers: [] });
  for (const call of Object.values(router)) if (jest.isMockFunction(call)) call.mockClear();
});
