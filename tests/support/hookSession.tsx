import { PASSWORD } from '@service/agency/staff';
import { createService } from '@service/createService';
import { newWorld, type World } from '@service/World';
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { configure, renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { api } from '@/core/api/api';
import { useAuth } from '@/core/session/useAuth';
import { callService } from './callService';

// The first call of a test makes all the agency's records, which a busy machine takes its time for.
configure({ asyncUtilTimeout: 10_000 });

/** The server data of the phone under test. */
export const cache = new QueryClient({
  defaultOptions: {
    queries: { retry: false, notifyOnChangeProps: 'all', gcTime: Number.POSITIVE_INFINITY },
    mutations: { gcTime: 0 },
  },
});

const wrapper = ({ children }: PropsWithChildren) => (
  <QueryClientProvider client={cache}>{children}</QueryClientProvider>
);

export const openHook = <Result,>(hook: () => Result) => renderHook(hook, { wrapper }).result;

/** Signs the phone in at an agency, a new one unless it is given, as the member of its staff with this first name. */
export async function signIn(firstName: string, world: World = newWorld()): Promise<World> {
  cache.clear();
  callService(createService({ world }), api);
  await useAuth.getState().signIn(`${firstName}@bluelagoon.example`, PASSWORD);
  return world;
}
