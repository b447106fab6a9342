import { skipToken, useQuery, useQueryClient } from '@tanstack/react-query';

import { readData, readList } from '@/core/api/readData';
import { KEY_ROOTS, refresh } from '@/core/api/refresh';
import { bookingKeys } from '@/records/bookings/bookingQueries';

import type { PaymentTemplate, SupplierPaymentSchedule } from './SupplierPaymentPlan';
import type { SupplierContactEntry, SupplierWorkOrder } from './SupplierWorkOrder';
import { supplierApi, supplierPath } from './supplierApi';

export const supplierKeys = {
  list: bookingKeys.suppliers,
  /** Below the list, so that whatever refreshes the work orders reaches their plans too. */
  schedule: (bookingId: string) => [...bookingKeys.suppliers(bookingId), 'schedule'],
  log: (workOrderId: string) => ['suppliers', 'log', workOrderId],
  templates: (supplierType: string) => ['suppliers', 'templates', supplierType],
  planPreview: (workOrderId: string, template?: string) => ['suppliers', 'plan-preview', workOrderId, template],
};

const ordersPath = (bookingId: string) => `/suppliers/booking/${encodeURIComponent(bookingId)}`;

export const readSupplierSchedule = async (bookingId: string) =>
  (await readData<SupplierPaymentSchedule | undefined>(`${ordersPath(bookingId)}/payment-schedule`)) ?? null;

export const readWorkOrders = (bookingId: string) => readList<SupplierWorkOrder>(ordersPath(bookingId));

export const useWorkOrders = (bookingId: string) =>
  useQuery({ queryKey: supplierKeys.list(bookingId), queryFn: () => readWorkOrders(bookingId) });

export const useSupplierSchedule = (bookingId: string) =>
  useQuery({
    queryKey: supplierKeys.schedule(bookingId),
    queryFn: () => readSupplierSchedule(bookingId),
    retry: false,
  });

export const useContactLog = (workOrderId: string) =>
  useQuery({
    queryKey: supplierKeys.log(workOrderId),
    queryFn: () =>
      readList<SupplierContactEntry>(supplierPath(workOrderId, '/communications'), {
        limit: 50,
        sortBy: 'communicationDate',
        sortOrder: 'desc',
      }),
    retry: false,
  });

export const useTemplates = (supplierType: string) =>
  useQuery({
    queryKey: supplierKeys.templates(supplierType),
    queryFn: () => readList<PaymentTemplate>('/suppliers/payment-schedule/templates', { supplierType }),
    staleTime: Number.POSITIVE_INFINITY,
  });

export const usePlanPreview = (workOrderId: string, template: string | undefined) =>
  useQuery({
    queryKey: supplierKeys.planPreview(workOrderId, template),
    queryFn: template ? () => supplierApi.previewPlan(workOrderId, template) : skipToken,
    retry: false,
  });

/** Reads the desk again, and after it what the booking shows of its suppliers. */
export function useAfterSupplierWrite(bookingId: string) {
  const client = useQueryClient();
  return async (workOrderId: string): Promise<void> => {
    const own = [supplierKeys.list(bookingId), supplierKeys.log(workOrderId)];
    await Promise.all(own.map((queryKey) => client.invalidateQueries({ queryKey })));
    const { detail, readiness, lists } = bookingKeys;
    refresh(client, detail(bookingId), readiness(bookingId), lists(), KEY_ROOTS.dashboard);
  };
}
