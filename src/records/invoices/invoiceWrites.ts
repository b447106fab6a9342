import { type QueryClient, useMutation, useQueryClient } from '@tanstack/react-query';
import { api } from '@/core/api/api';
import { changeInLists } from '@/core/api/pagedLists';
import { KEY_ROOTS, refresh, useWrite } from '@/core/api/refresh';
import { rereadIfLost } from '@/core/api/rereadIfLost';
import { useSendOnce, watchedAttempt } from '@/core/api/useSendOnce';
import type { CalendarDayKey } from '@/core/dates/dayKey';

import type { Stored } from '@/core/values/Stored';
import { type CreditNote, type Invoice, refId } from './Invoice';
import { invoiceEditorKeys, invoiceKeys } from './invoiceKeys';
import { noteChange } from './invoicePdf';
import { invoicePath } from './invoiceQueries';
import { findDraft, watchCredit, watchPayment, watchSending } from './invoiceTraces';

export type InvoiceSendRequest = {
  recipientEmail: string;
  /** Joined by ", "; sent even when empty. */
  ccEmails: string;
  subject: string;
  message: string;
  attachPdf: boolean;
  includeBankDetails: boolean;
  markAsSent: true;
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
async function afterInvoiceWrite(client: QueryClient, invoice: Written): Promise<void> {
  const id = invoice._id ?? '';
  refresh(client, invoiceKeys.lists(), invoiceKeys.payments(id), invoiceKeys.pdfs(id));
  refresh(client, KEY_ROOTS.dashboard, KEY_ROOTS.customers, invoiceEditorKeys.bookings());
  // What becomes of a credit note moves the balance of the invoice that it credits, and of that invoice's booking.
  if (refId(invoice.bookingId) || invoice.parentInvoiceId) refresh(client, KEY_ROOTS.bookings);
  if (invoice.parentInvoiceId) refresh(client, invoiceKeys.detail(invoice.parentInvoiceId));
  await client.refetchQueries({ queryKey: invoiceKeys.detail(id) });
}

function useInvoiceWrite<Body, Data = unknown>(
  invoice: Written,
  send: (id: string, body: Body) => Promise<{ data: InvoiceAnswer<Data> }>,
) {
  const client = useQueryClient();
  const afterWrite = () => afterInvoiceWrite(client, invoice);
  return useMutation({
    mutationFn: async (body: Body) => {
      noteChange(invoice._id, invoice.parentInvoiceId);
      return (await send(invoice._id ?? '', body).catch(rereadIfLost(afterWrite))).data;
    },
    onSuccess: afterWrite,
  });
}

/** The service would take the same money, or send the same mail, twice. */
function useWatchedWrite<Body extends object, Data = unknown>(
  invoice: Written,
  step: string,
  watch: (id: string, body: Body) => Promise<() => Promise<boolean>>,
  timeout?: number,
) {
  const sendOnce = useSendOnce<{ data: InvoiceAnswer<Data> }>();
  return useInvoiceWrite<Body, Data>(invoice, (id, body) =>
    sendOnce(
      watchedAttempt({
        body,
        watch: () => watch(id, body),
        send: () => api.post(invoicePath(id, step), body, { timeout }),
        stored: { data: {} },
      }),
    ),
  );
}

export const useSendInvoice = (invoice: Written) =>
  useWatchedWrite<InvoiceSendRequest>(invoice, '/send', watchSending, SEND_TIMEOUT);

export const useInvoiceStatus = (invoice: Written) =>
  useInvoiceWrite(invoice, (id, change: InvoiceStatusChange) => api.post(invoicePath(id, '/status'), change));

export const useCreditNote = (invoice: Written) =>
  useWatchedWrite<CreditNoteRequest, Stored<{ creditNote: CreditNote }>>(invoice, '/credit-notes', watchCredit);

export const useVoidCreditNote = (creditNote: Written) =>
  useInvoiceWrite(creditNote, (id, reason: string) =>
    api.post(`/invoices/credit-notes/${encodeURIComponent(id)}/void`, { reason } satisfies CreditNoteVoidRequest),
  );

export const useAddInvoicePayment = (invoice: Written) =>
  useWatchedWrite<InvoicePaymentRequest>(invoice, '/payments', watchPayment);

export function useDeleteInvoice() {
  const client = useQueryClient();
  return useWrite(
    async (id: string): Promise<InvoiceAnswer> => {
      const { data } = await api.delete(invoicePath(id));
      changeInLists(client, invoiceKeys.lists(), id);
      return data;
    },
    [invoiceKeys.lists(), KEY_ROOTS.bookings, KEY_ROOTS.customers, KEY_ROOTS.dashboard, invoiceEditorKeys.bookings()],
  );
}

/** Creates the invoice when there is no id. */
export function useSaveInvoice(id?: string) {
  const client = useQueryClient();
  const sendOnce = useSendOnce<Invoice | undefined>();
  const send = async (body: Invoice): Promise<Invoice | undefined> => {
    noteChange(id);
    return (await (id ? api.patch(invoicePath(id), body) : api.post('/invoices', body))).data.data;
  };
  const create = (body: Invoice) => sendOnce({ body, send: () => send(body), findStored: findDraft(body) });
  const reread = (invoice: Invoice | undefined) => {
    refresh(client, KEY_ROOTS.invoices, KEY_ROOTS.customers, invoiceEditorKeys.bookings());
    if (refId(invoice?.bookingId)) refresh(client, KEY_ROOTS.bookings);
  };
  return useMutation({
    mutationFn: (body: Invoice) => (id ? send(body) : create(body)).catch(rereadIfLost(() => reread(body))),
    onSuccess: (saved) => {
      reread(saved);
      if (saved?._id) client.setQueryData(invoiceKeys.detail(saved._id), saved);
    },
  });
}
