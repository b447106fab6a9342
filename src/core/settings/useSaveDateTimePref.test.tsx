import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';

import { api } from '@/core/api/api';
import { displayPrefs } from './displayPrefs';
import { useApplyDisplayPrefs } from './useApplyDisplayPrefs';
import { MY_SETTINGS_KEY, useBaseCurrency } from './useMySettings';
import { useSaveDateTimePref } from './useSaveDateTimePref';

jest.mock('@/core/api/api', () => ({ api: { get: jest.fn(), patch: jest.fn() } }));
const get = jest.mocked(api.get);
const patch = jest.mocked(api.patch);

const stored = { currency: 'USD', dateFormat: 'DD/MM/YYYY', timeFormat: '24h' } as const;
const cache = new QueryClient({
  defaultOptions: { queries: { retry: false, notifyOnChangeProps: 'all', gcTime: 0 }, mutations: { gcTime: 0 } },
});

function open() {
  const wrapper = ({ children }: PropsWithChildren) => (
    <QueryClientProvider client={cache}>{children}</QueryClientProvider>
  );
  return renderHook(
    () => {
      useApplyDisplayPrefs();
      return { currency: useBaseCurrency(), save: useSaveDateTimePref() };
    },
    { wrapper },
  ).result;
}

/** An answer that the test gives when it likes. */
function heldAnswer() {
  let refuse = () => {};
  patch.mockReturnValueOnce(
    new Promise((_resolve, reject) => {
      refuse = () => reject(new Error('refused'));
    }),
  );
  return () => refuse();
}

beforeEach(() => cache.clear());

test('a preference shows at once and goes back when the service refuses it', async () => {
  get.mockResolvedValue({ data: { data: stored } });
  const result = open();
  expect(result.current.currency).toBe('INR');
  await waitFor(() => expect(result.current.currency).toBe('USD'));

  const refuse = heldAnswer();
  act(() => result.current.save.mutate({ timeFormat: '12h' }));
  await waitFor(() => expect(displayPrefs().hour12).toBe(true));
  expect(patch).toHaveBeenCalledWith('/me/settings', { timeFormat: '12h' });

  refuse();
  await waitFor(() => expect(result.current.save.isError).toBe(true));
  expect(displayPrefs().hour12).toBe(false);
  expect(cache.getQueryData(MY_SETTINGS_KEY)).toEqual(stored);

  patch.mockResolvedValueOnce({ data: { data: { ...stored, dateFormat: 'MM/DD/YYYY' } } });
  act(() => result.current.save.mutate({ dateFormat: 'MM/DD/YYYY' }));
  await waitFor(() => expect(result.current.save.isSuccess).toBe(true));
  expect(displayPrefs()).toEqual({ monthFirst: true, hour12: false });
});

test('a refused save leaves no half record where none was loaded', async () => {
  get.mockRejectedValueOnce(new Error('offline'));
  const result = open();
  await waitFor(() => expect(cache.getQueryState(MY_SETTINGS_KEY)?.status).toBe('error'));

  get.mockResolvedValue({ data: { data: stored } });
  const refuse = heldAnswer();
  act(() => result.current.save.mutate({ timeFormat: '12h' }));
  await waitFor(() => expect(displayPrefs().hour12).toBe(true));
  refuse();
  await waitFor(() => expect(result.current.currency).toBe('USD'));
  expect(cache.getQueryData(MY_SETTINGS_KEY)).toEqual(stored);
});
