import { type QueryClient, useMutation, useQueryClient } from '@tanstack/react-query';

import { api } from '@/core/api/api';
import { KEY_ROOTS, refresh } from '@/core/api/refresh';

import type { ArchiveOutcome, Customer } from './Customer';
import { customerKeys, customerPath } from './customerQueries';

function refreshCustomer(client: QueryClient, customerId: string | null | undefined): void {
  const own = customerId ? [customerKeys.detail(customerId), customerKeys.summary(customerId)] : [];
  refresh(client, customerKeys.lists(), ...own, KEY_ROOTS.dashboard);
}

/** Takes the customer as the editor writes it, and gives the new record. */
export function useCreateCustomer() {
  const client = useQueryClient();
  return useMutation({
    mutationFn: async (body: object): Promise<Customer | undefined> =>
      (await api.post('/customers/create-customer', body)).data.data,
    onSuccess: (customer) => refreshCustomer(client, customer?._id),
  });
}

export function useUpdateCustomer(customerId: string) {
  const client = useQueryClient();
  return useMutation({
    mutationFn: async (body: object): Promise<Customer | undefined> =>
      (await api.patch(customerPath(customerId), body)).data.data,
    onSuccess: (customer) => {
      if (customer) client.setQueryData<Customer>(customerKeys.detail(customerId), customer);
      refreshCustomer(client, customerId);
    },
  });
}

/** The service may answer and still have kept the customer: see `blocked`. */
export function useArchiveCustomer() {
  const client = useQueryClient();
  return useMutation({
    mutationFn: async (customerId: string): Promise<ArchiveOutcome | undefined> =>
      (await api.delete('/customers/delete', { data: { ids: [customerId] } })).data.data,
    onSuccess: (_, customerId) => refreshCustomer(client, customerId),
  });
}

export function useRestoreCustomer() {
  const client = useQueryClient();
  return useMutation({
    mutationFn: async (customerId: string): Promise<void> => {
      await api.post(customerPath(customerId, '/restore'));
    },
    onSuccess: (_, customerId) => refreshCustomer(client, customerId),
  });
}
