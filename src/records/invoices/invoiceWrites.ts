import { type QueryClient, useMutation, useQueryClient } from '@tanstack/react-query';

import { api } from '@/core/api/api';
import { KEY_ROOTS, refresh, useWrite } from '@/core/api/refresh';
import type { CalendarDayKey } from '@/core/dates/dayKey';

import type { Stored } from '../bookings/Stored';
import { type CreditNote, type Invoice, refId } from './Invoice';
import { invoiceEditorKeys, invoiceKeys } from './invoiceKeys';
import { invoicePath } from './invoiceQueries';

export type InvoiceSendRequest = {
  recipientEmail: string;
  /** Joined by ", "; sent even when empty. */
  ccEmails: string;
  subject: string;
  message: string;
  attachPdf: boolean;
  includeBankDetails: boolean;
};

export type InvoiceStatusChange = { status: 'sent' } | { status: 'cancelled'; cancellationReason: string };

export type CreditNoteRequest = { amount: number; reason: string; note?: string };

export type CreditNoteVoidRequest = { reason: string };

export type InvoicePaymentRequest = {
  paymentDate: CalendarDayKey;
  amount: number;
  method: string;
  reference?: string;
  notes?: string;
};

export type InvoiceAnswer<Data = unknown> = { message?: string; data?: Data | null };

type Written = Pick<Invoice, '_id' | 'bookingId' | 'parentInvoiceId'>;

const SEND_TIMEOUT = 90_000;

/** Who awaits it finds the document as it is after the write. It does not fail when that cannot be read. */
export async function afterInvoiceWrite(client: QueryClient, invoice: Written): Promise<void> {
  const id = invoice._id ?? '';
  refresh(client, invoiceKeys.lists(), invoiceKeys.payments(id), invoiceKeys.pdfs(id));
  refresh(client, KEY_ROOTS.dashboard, KEY_ROOTS.customers, invoiceEditorKeys.bookings());
  if (refId(invoice.bookingId)) refresh(client, KEY_ROOTS.bookings);
  // What becomes of a credit note moves the balance of the invoice that it credits.
  if (invoice.parentInvoiceId) refresh(client, invoiceKeys.detail(invoice.parentInvoiceId));
  await client.refetchQueries({ queryKey: invoiceKeys.detail(id) });
}

function useInvoiceWrite<Body, Data = unknown>(
  invoice: Written,
  send: (id: string, body: Body) => Promise<{ data: InvoiceAnswer<Data> }>,
) {
  const client = useQueryClient();
  return useMutation({
    mutationFn: async (body: Body) => (await send(invoice._id ?? '', body)).data,
    onSuccess: () => afterInvoiceWrite(client, invoice),
  });
}

export const useSendInvoice = (invoice: Written) =>
  useInvoiceWrite(invoice, (id, mail: InvoiceSendRequest) =>
    api.post(invoicePath(id, '/send'), { ...mail, markAsSent: true }, { timeout: SEND_TIMEOUT }),
  );

export const useInvoiceStatus = (invoice: Written) =>
  useInvoiceWrite(invoice, (id, change: InvoiceStatusChange) => api.post(invoicePath(id, '/status'), change));

export const useCreditNote = (invoice: Written) =>
  useInvoiceWrite<CreditNoteRequest, Stored<{ creditNote: CreditNote }>>(invoice, (id, credit) =>
    api.post(invoicePath(id, '/credit-notes'), credit),
  );

export const useVoidCreditNote = (creditNote: Written) =>
  useInvoiceWrite(creditNote, (id, reason: string) =>
    api.post(`/invoices/credit-notes/${encodeURIComponent(id)}/void`, { reason } satisfies CreditNoteVoidRequest),
  );

export const useAddInvoicePayment = (invoice: Written) =>
  useInvoiceWrite(invoice, (id, payment: InvoicePaymentRequest) => api.post(invoicePath(id, '/payments'), payment));

export const useDeleteInvoice = () =>
  useWrite(
    async (id: string): Promise<InvoiceAnswer> => (await api.delete(invoicePath(id))).data,
    [invoiceKeys.lists(), KEY_ROOTS.bookings, KEY_ROOTS.dashboard, invoiceEditorKeys.bookings()],
  );

/** Creates the invoice when there is no id. */
export function useSaveInvoice(id?: string) {
  const client = useQueryClient();
  return useMutation({
    mutationFn: async (payload: object): Promise<Invoice | undefined> =>
      (await (id ? api.patch(invoicePath(id), payload) : api.post('/invoices', payload))).data.data,
    onSuccess: (saved) => {
      refresh(client, KEY_ROOTS.invoices, invoiceEditorKeys.bookings());
      if (refId(saved?.bookingId)) refresh(client, KEY_ROOTS.bookings);
      if (saved?._id) client.setQueryData(invoiceKeys.detail(saved._id), saved);
    },
  });
}
