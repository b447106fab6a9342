import { type QueryClient, type QueryKey, useMutation, useQueryClient } from '@tanstack/react-query';

import { rereadIfLost } from './rereadIfLost';

/** Where the keys of each kind of record begin: a write names another kind's whole data by these. */
export const KEY_ROOTS = {
  analytics: ['analytics'],
  bookings: ['bookings'],
  customers: ['customers'],
  dashboard: ['dashboard'],
  hotels: ['hotels'],
  invoices: ['invoices'],
  leads: ['leads'],
  quotations: ['quotations'],
  vehicles: ['vehicles'],
} as const;

/** Reads again all that is cached below the keys. Not waited for: a write is done, whatever becomes of these reads. */
export function refresh(client: QueryClient, ...keys: readonly QueryKey[]): void {
  for (const queryKey of keys) void client.invalidateQueries({ queryKey });
  // The reports count what the dashboard counts.
  if (keys.includes(KEY_ROOTS.dashboard)) refresh(client, KEY_ROOTS.analytics);
}

/** A write, after which all that is cached below the keys is read again; so too when its answer is lost. */
export function useWrite<Argument = void, Answer = unknown>(
  send: (argument: Argument) => Promise<Answer>,
  keys: readonly QueryKey[],
) {
  const client = useQueryClient();
  const reread = () => refresh(client, ...keys);
  return useMutation({
    mutationFn: (argument: Argument) => send(argument).catch(rereadIfLost(reread)),
    onSuccess: reread,
  });
}
