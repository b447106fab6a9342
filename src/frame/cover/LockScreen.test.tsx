import { act, render, screen } from '@testing-library/react-native';
import { AppState, type AppStateStatus } from 'react-native';

import { useAppLock } from '@/core/lock/useAppLock';
import { deviceOwner } from '@/platform/deviceOwner';

import { LockScreen } from './LockScreen';

test('locked while the app is out of sight, it asks on the return and not before', async () => {
  const confirm = jest.spyOn(deviceOwner, 'confirm').mockResolvedValue(true);
  const listen = jest.spyOn(AppState, 'addEventListener');
  const go = (state: AppStateStatus) => {
    AppState.currentState = state;
    for (const [, tell] of listen.mock.calls) tell(state);
  };
  go('background');
  useAppLock.setState({ locked: true, support: 'ready' });
  render(<LockScreen />);
  expect(await screen.findByRole('button', { name: 'Unlock' })).toBeEnabled();
  expect(confirm).not.toHaveBeenCalled();

  await act(async () => go('active'));
  expect(confirm).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('Kesmora is locked')).toBeNull();
});
