import { PASSWORD } from '@service/agency/staff';
import { createService } from '@service/createService';
import { newWorld } from '@service/World';
import { focusManager } from '@tanstack/react-query';
import { reloadAppAsync } from 'expo';
import { act, fireEvent, renderRouter, screen } from 'expo-router/testing-library';
import { AppState, type AppStateStatus } from 'react-native';

import { api } from '@/core/api/api';
import { useAppLock } from '@/core/lock/useAppLock';
import { useAuth } from '@/core/session/useAuth';
import { deviceOwner } from '@/platform/deviceOwner';
import { callService } from '../support/callService';

jest.mock('expo', () =>
  Object.create(jest.requireActual('expo'), { reloadAppAsync: { value: jest.fn(async () => {}) } }),
);
jest.mock('@/platform/deviceOwner', () => ({
  deviceOwner: { hasScreenLock: async () => true, confirm: jest.fn(async () => false) },
}));

const NOTICE = /^Your phone’s time zone has changed/;

const listeners = new Set<(state: AppStateStatus) => void>();
const go = (state: AppStateStatus) =>
  act(async () => {
    AppState.currentState = state;
    for (const tell of [...listeners]) tell(state);
  });

const world = newWorld();

beforeAll(() => {
  callService(createService({ world }), api);
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, tell) => {
    listeners.add(tell as never);
    return { remove: () => listeners.delete(tell as never) } as never;
  });
});

async function open() {
  AppState.currentState = 'active';
  await useAuth.getState().signIn('priya@bluelagoon.example', PASSWORD);
  renderRouter('./src/routes');
  await screen.findByRole('tab', { name: 'Dashboard' });
}

test.each([
  [10_000, false],
  [6 * 3_600_000, true],
])('%i ms away, with the screen ended by Android meanwhile, asks for the owner: %s', async (away, asks) => {
  await open();
  await go('background');
  screen.unmount();
  jest.setSystemTime(Date.now() + away);
  // Nobody is there to hear of the return.
  await go('active');
  world.faults = [{ path: '/users/me', status: 500, times: 9 }];
  renderRouter('./src/routes');
  await screen.findByRole('tab', { name: 'Dashboard' });
  await act(() => jest.advanceTimersByTimeAsync(1000));
  world.faults = [];
  expect(useAuth.getState().user).not.toBeNull();
  expect(!!screen.queryByText('Kesmora is locked')).toBe(asks);
  expect(focusManager.isFocused()).toBe(true);
  act(() => useAppLock.getState().unlock());
});

test('after a flight it says that a restart is due, behind the lock only once that is open, and never restarts by itself', async () => {
  await open();
  await go('background');
  await go('active');
  expect(screen.queryByText(NOTICE)).toBeNull();

  const resolved = new Intl.DateTimeFormat().resolvedOptions();
  jest.spyOn(Intl.DateTimeFormat.prototype, 'resolvedOptions').mockReturnValue({ ...resolved, timeZone: 'Asia/Tokyo' });
  await go('background');
  await go('active');
  expect(screen.getByText(NOTICE)).toBeOnTheScreen();

  fireEvent.press(screen.getByRole('button', { name: 'Restart' }));
  expect(screen.queryByText(NOTICE)).toBeNull();
  // What is typed goes with it.
  expect(reloadAppAsync).not.toHaveBeenCalled();
  fireEvent.press(await screen.findByRole('button', { name: 'Restart' }));
  expect(reloadAppAsync).toHaveBeenCalledTimes(1);

  await act(() => useAppLock.getState().lock());
  await go('active');
  jest.mocked(deviceOwner.confirm).mockResolvedValueOnce(true);
  expect(screen.queryByText(NOTICE)).toBeNull();
  fireEvent.press(await screen.findByRole('button', { name: 'Unlock' }));
  expect(await screen.findByText(NOTICE)).toBeOnTheScreen();
});
