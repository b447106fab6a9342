import { act, renderHook } from '@testing-library/react-native';
import { allowScreenCaptureAsync, preventScreenCaptureAsync } from 'expo-screen-capture';

import { useScreenGuard } from './screenGuard';

jest.unmock('./screenGuard');
jest.mock('expo-screen-capture', () => ({
  preventScreenCaptureAsync: jest.fn(),
  allowScreenCaptureAsync: jest.fn(async () => {}),
}));

test.each([
  ['blocks screenshots', () => Promise.resolve()],
  ['cannot', () => Promise.reject(new Error('No activity'))],
])('a sheet waits until the phone %s, and lifts the block when it goes', async (_, answer) => {
  jest.mocked(preventScreenCaptureAsync).mockImplementation(answer);
  jest.mocked(allowScreenCaptureAsync).mockClear();
  const { result, unmount } = renderHook(() => useScreenGuard('passport'));
  expect(result.current).toBe(false);
  await act(async () => {});
  expect(result.current).toBe(true);
  unmount();
  expect(allowScreenCaptureAsync).toHaveBeenCalledWith('passport');
});
