/*
 * Tests useFontFace with the web request and the font loader replaced by mocks. One QueryClient
 * serves all renders of a test and is emptied afterwards, so a face can be remembered within a
 * test but not beyond it.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { renderHook, waitFor } from '@testing-library/react-native';
import axios from 'axios';
import { isLoaded, loadAsync } from 'expo-font';
import type { PropsWithChildren } from 'react';

import { pdfKeys } from './pdfQueries';
import { useFontFace } from './useFontFace';

jest.mock('expo-font');

const get = jest.spyOn(axios, 'get');
const client = new QueryClient({ defaultOptions: { queries: { notifyOnChangeProps: 'all' } } });
const wrapper = ({ children }: PropsWithChildren) => (
  <QueryClientProvider client={client}>{children}</QueryClientProvider>
);
const open = (name?: string) => renderHook(() => useFontFace(name), { wrapper });

beforeEach(() => {
  // This strips the mocks of their behaviour too, so the font loader's answers are set again after
  // it.
  jest.resetAllMocks();
  jest.mocked(isLoaded).mockReturnValue(false);
  jest.mocked(loadAsync).mockResolvedValue();
});
afterEach(() => client.clear());

test('a font is fetched once, by its name', async () => {
  // The woff2 file comes first, so the pattern has to pass over it to the ttf.
  get.mockResolvedValue({
    data: 'src: url(https://f.example/a.woff2), url(https://f.example/a.ttf) format("truetype")',
  });
  const { result } = open('EB Garamond');
  await waitFor(() => expect(result.current).toBe('pdf-EB Garamond'));
  expect(get.mock.calls[0]?.[0]).toMatch(/\/css2\?family=EB\+Garamond:wght@400$/);
  expect(loadAsync).toHaveBeenCalledWith('pdf-EB Garamond', 'https://f.example/a.ttf');
  // `isLoaded` still says false, so the alias on the first render can only come from the query
  // cache.
  expect(open('EB Garamond').result.current).toBe('pdf-EB Garamond');
  expect(open().result.current).toBeNull();
  expect(get).toHaveBeenCalledTimes(1);
});

test('a refused stylesheet is not taken for a font without a file', async () => {
  get.mockRejectedValueOnce(new Error('503')).mockResolvedValue({ data: 'url(https://f.example/l.ttf)' });
  const first = open('Lora');
  // The hook gives null both while loading and after a failure, so the query's own state is
  // awaited.
  await waitFor(() => expect(client.getQueryState(pdfKeys.face('Lora'))?.status).toBe('error'));
  expect(first.result.current).toBeNull();
  first.unmount();

  // A failed query holds no data and is fetched again on mounting; a remembered null would have
  // stayed.
  const second = open('Lora');
  await waitFor(() => expect(second.result.current).toBe('pdf-Lora'));
});
