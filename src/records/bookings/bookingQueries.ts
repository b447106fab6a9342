import { type QueryClient, useInfiniteQuery, useMutation, useQuery, useQueryClient } from '@tanstack/react-query';

import { api } from '@/core/api/api';
import { metaPages } from '@/core/api/metaPages';
import { readData } from '@/core/api/readData';
import { KEY_ROOTS, refresh } from '@/core/api/refresh';
import { useSendOnce } from '@/core/api/useSendOnce';
import { firstInstantOf, todayKey } from '@/core/dates/dayKey';
import { PERMISSIONS, roleHasPermission } from '@/core/roles/roles';
import { useAuth } from '@/core/session/useAuth';
import type { Stored } from '@/core/values/Stored';
import { invoiceEditorKeys } from '../invoices/invoiceKeys';
import type { Booking } from './Booking';
import type { BookingAmendment } from './BookingAmendment';
import type { BookingView } from './bookingStatus';
import type { BookingPayment } from './payments/BookingPayment';
import { readAmount } from './readAmount';

/** What readiness reads of a supplier's work order. */
export type ReadinessWorkOrder = Stored<{ _id: string; status: string; confirmationDeadline: string }>;

/** What readiness reads of a booking's document. */
export type ReadinessDocument = Stored<{
  _id: string;
  documentType: string;
  status: string;
  isRequired: boolean;
  isMandatory: boolean;
  expiryDate: string;
}>;

/** A list that could not be read is null, which is not the same as having nothing to confirm. */
export type ReadinessLists = {
  suppliers: readonly ReadinessWorkOrder[] | null;
  documents: readonly ReadinessDocument[] | null;
};

export const bookingKeys = {
  lists: () => ['bookings', 'list'],
  list: (search: string, view: BookingView) => ['bookings', 'list', { search, view }],
  detail: (bookingId: string) => ['bookings', 'detail', bookingId],
  /** Below the detail, so that whatever refreshes a booking reaches its trip page too. */
  webSettings: (bookingId: string) => ['bookings', 'detail', bookingId, 'web-settings'],
  /** Likewise: its pages compare the payments with the booking, which must not be the newer of the two. */
  payments: (bookingId: string) => ['bookings', 'detail', bookingId, 'payments'],
  readiness: (bookingId: string) => ['bookings', 'readiness', bookingId],
  /** The work orders, as the supplier desk reads them. */
  suppliers: (bookingId: string) => ['bookings', 'suppliers', bookingId],
  amendments: (bookingId: string) => ['bookings', 'amendments', bookingId],
};

const PAYMENT_TIMEOUT = 30_000;

export const bookingPath = (bookingId: string, more = '') => `/bookings/${encodeURIComponent(bookingId)}${more}`;

/** The filter and order of a view of the bookings list. Upcoming trips start today or later. */
export function viewParams(view: BookingView, now: Date = new Date()): Record<string, string> {
  switch (view) {
    case 'upcoming':
      return {
        status: 'pending,confirmed,on_hold',
        startDate: firstInstantOf(todayKey(now)).toISOString(),
        sort: 'tripDetails.startDate',
      };
    case 'ongoing':
      return { status: 'ongoing', sort: 'tripDetails.endDate' };
    case 'completed':
      return { status: 'completed,closed', sort: '-tripDetails.endDate' };
    default:
      return {};
  }
}

export const useBookingList = (search: string, view: BookingView) =>
  useInfiniteQuery({
    queryKey: bookingKeys.list(search, view),
    ...metaPages<Booking>('/bookings', {}),
    // "Today" is taken anew for each page: the list may stay open overnight.
    queryFn: (page) =>
      metaPages<Booking>('/bookings', { ...viewParams(view), ...(search && { q: search }) }).queryFn(page),
  });

export const bookingQuery = (bookingId: string) => ({
  queryKey: bookingKeys.detail(bookingId),
  queryFn: () => readData<Booking>(bookingPath(bookingId)),
});

export const useBooking = (bookingId: string, enabled = true) => useQuery({ ...bookingQuery(bookingId), enabled });

/** The service answers with the list itself or with the list under `data`. */
async function readReadinessList<T>(path: string): Promise<T[] | null> {
  try {
    const { data: body } = await api.get(path);
    return [body, body?.data].find(Array.isArray) ?? [];
  } catch {
    return null;
  }
}

export const useBookingReadinessLists = (bookingId: string) =>
  useQuery({
    queryKey: bookingKeys.readiness(bookingId),
    queryFn: async (): Promise<ReadinessLists> => {
      const id = encodeURIComponent(bookingId);
      const [suppliers, documents] = await Promise.all([
        readReadinessList<ReadinessWorkOrder>(`/suppliers/booking/${id}`),
        readReadinessList<ReadinessDocument>(`/documents/booking/${id}`),
      ]);
      return { suppliers, documents };
    },
  });

export const useBookingAmendments = (bookingId: string, enabled = true) =>
  useQuery({
    queryKey: bookingKeys.amendments(bookingId),
    queryFn: async () => {
      const amendments = await readData<BookingAmendment[]>(bookingPath(bookingId, '/amendments'));
      return Array.isArray(amendments) ? amendments : [];
    },
    enabled,
  });

const readPayments = async (bookingId: string) =>
  (await readData<BookingPayment[] | null>(`/payments/booking/${encodeURIComponent(bookingId)}`)) ?? [];

export const useBookingPayments = (bookingId: string, enabled = true) =>
  useQuery({ queryKey: bookingKeys.payments(bookingId), queryFn: () => readPayments(bookingId), enabled });

/**
 * Who awaits a payment's write finds the booking and its payments as they are after it. A refusal can mean that
 * somebody else has changed them, and a write without an answer may have been stored.
 */
async function afterPaymentWrite(client: QueryClient, bookingId: string): Promise<void> {
  refresh(client, bookingKeys.lists(), KEY_ROOTS.invoices, KEY_ROOTS.customers, KEY_ROOTS.dashboard);
  // A payment can raise the installment's invoice.
  refresh(client, invoiceEditorKeys.booking(bookingId));
  await client.refetchQueries({ queryKey: bookingKeys.detail(bookingId) });
}

/** What the service says of a recorded payment. */
export type RecordedPayment = {
  data?: Stored<{ paymentNumber: string }> | null;
  /** The installment's invoice, where it was raised with the payment. */
  raisedInvoice?: Stored<{ invoiceNumber: string }> | null;
};

type NewPayment = Pick<BookingPayment, 'installmentId' | 'amount' | 'paymentMethod'>;

/** A payment like this one that was not among those known before. Without those, only its key guards a second try. */
async function findPayment(bookingId: string, payment: NewPayment, known: readonly BookingPayment[] | undefined) {
  if (!known) return undefined;
  const data = (await readPayments(bookingId)).find(
    ({ _id, installmentId, amount, paymentMethod }) =>
      !known.some((earlier) => earlier._id === _id) &&
      installmentId === payment.installmentId &&
      paymentMethod === payment.paymentMethod &&
      readAmount(amount) === readAmount(payment.amount),
  );
  return data && { data };
}

export function useRecordPayment(bookingId: string) {
  const client = useQueryClient();
  const sendOnce = useSendOnce<RecordedPayment>();
  const afterWrite = () => afterPaymentWrite(client, bookingId);
  return useMutation({
    mutationFn: (payment: NewPayment) => {
      const known = client.getQueryData<BookingPayment[]>(bookingKeys.payments(bookingId));
      return sendOnce({
        body: payment,
        send: async () => (await api.post('/payments', payment, { timeout: PAYMENT_TIMEOUT })).data,
        findStored: () => findPayment(bookingId, payment, known),
      });
    },
    onSuccess: afterWrite,
    onError: () => void afterWrite(),
  });
}

export function useDeletePayment(bookingId: string) {
  const client = useQueryClient();
  const afterWrite = () => afterPaymentWrite(client, bookingId);
  return useMutation({
    mutationFn: async (paymentId: string): Promise<void> => {
      await api.delete(`/payments/${encodeURIComponent(paymentId)}`, { timeout: PAYMENT_TIMEOUT });
    },
    onSuccess: afterWrite,
    onError: () => void afterWrite(),
  });
}

export const useCanRecordPayment = (): boolean =>
  useAuth((state) => roleHasPermission(state.user?.role, PERMISSIONS.PAYMENT_MANAGE));
