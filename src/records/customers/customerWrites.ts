import { type QueryClient, useMutation, useQueryClient } from '@tanstack/react-query';

import { api } from '@/core/api/api';

import type { ArchiveOutcome, Customer } from './Customer';
import { customerKeys, customerPath } from './customerQueries';

// Not waited for: the write is done, whatever becomes of the reads after it.
function refresh(client: QueryClient, customerId: string | null | undefined): void {
  const own = customerId ? [customerKeys.detail(customerId), customerKeys.summary(customerId)] : [];
  for (const queryKey of [customerKeys.lists(), ...own, ['dashboard']]) void client.invalidateQueries({ queryKey });
}

/** Takes the customer as the editor writes it, and gives the new record. */
export function useCreateCustomer() {
  const client = useQueryClient();
  return useMutation({
    mutationFn: async (body: object): Promise<Customer | undefined> =>
      (await api.post('/customers/create-customer', body)).data.data,
    onSuccess: (customer) => refresh(client, customer?._id),
  });
}

export function useUpdateCustomer(customerId: string) {
  const client = useQueryClient();
  return useMutation({
    mutationFn: async (body: object): Promise<Customer | undefined> =>
      (await api.patch(customerPath(customerId), body)).data.data,
    onSuccess: (customer) => {
      if (customer) client.setQueryData<Customer>(customerKeys.detail(customerId), customer);
      refresh(client, customerId);
    },
  });
}

/** The service may answer and still have kept the customer: see `blocked`. */
export function useArchiveCustomer() {
  const client = useQueryClient();
  return useMutation({
    mutationFn: async (customerId: string): Promise<ArchiveOutcome | undefined> =>
      (await api.delete('/customers/delete', { data: { ids: [customerId] } })).data.data,
    onSuccess: (_, customerId) => refresh(client, customerId),
  });
}

export function useRestoreCustomer() {
  const client = useQueryClient();
  return useMutation({
    mutationFn: async (customerId: string): Promise<void> => {
      await api.post(customerPath(customerId, '/restore'));
    },
    onSuccess: (_, customerId) => refresh(client, customerId),
  });
}
