import { api } from '@/core/api/api';
import { deskError } from '@/core/api/deskError';

import type { PlanPreview } from './SupplierPaymentPlan';
import type { SupplierContactEntry, SupplierWorkOrder } from './SupplierWorkOrder';

/** What the service says of a write. */
export type SupplierAnswer = { message?: string; warning?: string } | null | undefined;

type SupplierPayment = { amount: number; paymentMethod: string; paymentDate: string; transactionRef: string };

export const supplierPath = (id: string, more = '') => `/suppliers/${encodeURIComponent(id)}${more}`;

const post = async (id: string, more: string, body: object): Promise<SupplierAnswer> =>
  (await api.post(supplierPath(id, more), body)).data;

const filled = (fields: object) => Object.fromEntries(Object.entries(fields).filter(([, value]) => value !== ''));

export const supplierApi = {
  request: (id: string, fields: { supplierResponseDeadline?: string; notes?: string }) =>
    post(id, '/mark-requested', filled(fields)),
  confirm: (id: string, fields: { confirmationNumber?: string; voucherNumber?: string; pnr?: string }) =>
    post(id, '/mark-confirmed', filled(fields)),
  reject: (id: string, reason: string) => post(id, '/mark-rejected', { reason }),
  hold: (id: string, reason: string) => post(id, '/mark-on-hold', { reason }),
  cancel: (id: string, reason: string) => post(id, '/cancel', { reason }),
  reconfirm: (id: string, notes: string) => post(id, '/reconfirm', filled({ notes })),
  update: async (id: string, changes: Partial<SupplierWorkOrder>): Promise<SupplierAnswer> =>
    (await api.put(supplierPath(id), changes)).data,
  log: ({ _id, supplierName, supplierType, primaryContact }: SupplierWorkOrder, entry: SupplierContactEntry) =>
    post(_id, '/communications', {
      ...entry,
      party: 'supplier',
      supplierId: _id,
      supplierName,
      supplierType,
      contactPerson: primaryContact?.name || undefined,
    }),
  pay: (id: string, installmentId: string, payment: SupplierPayment) =>
    post(id, `/payment-schedule/instalments/${encodeURIComponent(installmentId)}/pay`, filled(payment)),
  previewPlan: async (id: string, template: string): Promise<PlanPreview> =>
    (await api.post(supplierPath(id, '/payment-schedule/preview'), { template })).data.data,
  createPlan: (id: string, template: string) => post(id, '/payment-schedule', { template }),
};

export const supplierError = deskError<{ message?: string; assessment?: { blockers?: { message?: string }[] } }>(
  ({ message, assessment }) => assessment?.blockers?.[0]?.message || message,
);
