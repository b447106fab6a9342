import { type QueryClient, type QueryKey, useMutation, useQueryClient } from '@tanstack/react-query';

/** Where the keys of each kind of record begin: a write names another kind's whole data by these. */
export const KEY_ROOTS = {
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
}

/** A write, after which all that is cached below the keys is read again. */
export function useWrite<Argument = void, Answer = unknown>(
  send: (argument: Argument) => Promise<Answer>,
  keys: readonly QueryKey[],
) {
  const client = useQueryClient();
  return useMutation({ mutationFn: send, onSuccess: () => refresh(client, ...keys) });
}
