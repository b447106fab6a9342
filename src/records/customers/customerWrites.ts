/*
 * Offers the mutations that create, change, archive and restore a customer and keep the cached
 * queries in step. Each sends its request and on success refreshes the lists, the dashboard and,
 * where the id is known, the customer's own queries. A failed request goes through
 * `rereadCustomer`, which can run the same refresh. Archiving and restoring also change the cached
 * lists directly before that refresh.
 */
import { type QueryClient, useMutation, useQueryClient } from '@tanstack/react-query';
import { api } from '@/core/api/api';
import { findCreated } from '@/core/api/findCreated';
import { changeInLists } from '@/core/api/pagedLists';
import { readList } from '@/core/api/readData';
import { KEY_ROOTS, refresh } from '@/core/api/refresh';
import { rereadIfLost } from '@/core/api/rereadIfLost';
import { useSendOnce } from '@/core/api/useSendOnce';
import { joined } from '@/core/text/joined';

import type { Stored } from '@/core/values/Stored';
import type { ArchiveOutcome, Customer } from './Customer';
import { customerKeys, customerPath } from './customerQueries';

/**
 * Without an id only the lists and the dashboard are refreshed, since there is no detail or
 * summary to name.
 */
function refreshCustomer(client: QueryClient, customerId?: string | null): void {
  const own = customerId ? [customerKeys.detail(customerId), customerKeys.summary(customerId)] : [];
  refresh(client, customerKeys.lists(), ...own, KEY_ROOTS.dashboard);
}

/**
 * Gives a handler for `catch`. The refresh is passed as a function, so it doesn't run merely
 * because the handler is built.
 */
const rereadCustomer = (client: QueryClient, customerId?: string) =>
  rereadIfLost(() => refreshCustomer(client, customerId));

type Named = { customerDetails?: Stored<Record<'firstName' | 'lastName' | 'companyName' | 'mobile', string>> | null };

/**
 * What tells whether a stored customer is the one being created: both names, the company and the
 * mobile must all agree.
 */
const identity = ({ customerDetails: who }: Named) =>
  joined([who?.firstName, who?.lastName, who?.companyName, who?.mobile]);

/**
 * Narrows the search for a stored copy by mobile; only the first 20 hits are compared.
 */
const customersWithMobile = ({ customerDetails }: Named) =>
  readList<Customer>('/customers/all-customers', { search: customerDetails?.mobile, page: 1, limit: 20 });

/** Takes the customer as an editor writes it, and gives the new record. */
export function useCreateCustomer() {
  const client = useQueryClient();
  const sendOnce = useSendOnce<Customer | undefined>();
  return useMutation({
    mutationFn: (body: Named) =>
      sendOnce({
        body,
        // The outer `data` is the response body, the inner one the record within it.
        send: async () => (await api.post('/customers/create-customer', body)).data.data,
        findStored: findCreated(
          () => customersWithMobile(body),
          (stored) => identity(stored) === identity(body),
        ),
      }).catch(rereadCustomer(client)),
    // The reply may lack a record; then just the lists and the dashboard are refreshed.
    onSuccess: (customer) => refreshCustomer(client, customer?._id),
  });
}

export function useUpdateCustomer(customerId: string) {
  const client = useQueryClient();
  return useMutation({
    mutationFn: async (body: object): Promise<Customer | undefined> =>
      (await api.patch(customerPath(customerId), body).catch(rereadCustomer(client, customerId))).data.data,
    onSuccess: (customer) => {
      // Puts the saved record into the cache first, so the new values needn't wait for the
      // refresh. An empty reply leaves the cached one in place.
      if (customer) client.setQueryData<Customer>(customerKeys.detail(customerId), customer);
      refreshCustomer(client, customerId);
    },
  });
}

/** The service may answer and still have kept the customer: see `blocked`. */
export function useArchiveCustomer() {
  const client = useQueryClient();
  return useMutation({
    // The endpoint takes a list of ids, so a single customer is sent as a list of one, in the body
    // of the DELETE request.
    mutationFn: async (customerId: string): Promise<ArchiveOutcome | undefined> =>
      (await api.delete('/customers/delete', { data: { ids: [customerId] } }).catch(rereadCustomer(client, customerId)))
        .data.data,
    onSuccess: (outcome, customerId) => {
      // A refused customer stays in the cached lists. A reply without `blocked` counts as
      // archived. The refresh below runs in either case.
      if (!outcome?.blocked?.some(({ id }) => id === customerId)) {
        changeInLists(client, customerKeys.lists(), customerId);
      }
      refreshCustomer(client, customerId);
    },
  });
}

export function useRestoreCustomer() {
  const client = useQueryClient();
  return useMutation({
    mutationFn: async (customerId: string): Promise<void> => {
      await api.post(customerPath(customerId, '/restore')).catch(rereadCustomer(client, customerId));
    },
    // The id comes from the call, not from the hook, so one hook can restore different customers.
    onSuccess: (_, customerId) => {
      changeInLists(client, customerKeys.lists(), customerId);
      refreshCustomer(client, customerId);
    },
  });
}
