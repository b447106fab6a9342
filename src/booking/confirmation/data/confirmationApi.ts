import { useQueryClient } from '@tanstack/react-query';
import { isAxiosError } from 'axios';

import { api } from '@/core/api/api';
import { deskError } from '@/core/api/deskError';
import { readData } from '@/core/api/readData';
import { KEY_ROOTS, refresh } from '@/core/api/refresh';
import type { Stored } from '@/core/values/Stored';
import { bookingKeys, bookingPath } from '@/records/bookings/bookingQueries';
import { invoiceEditorKeys } from '@/records/invoices/invoiceKeys';

import type { ConfirmationContent, ConfirmationRecord, PaymentScheduleBody, TripPageLink } from './ConfirmationRecord';

export type EmailWording = { subject: string; message: string; content: ConfirmationContent };

export type ConfirmationEmail = EmailWording & { recipientEmail: string; ccEmails: string };

export type SentEmail = Stored<{ delivered: boolean; deliveryError: string; kind: string }>;

const post = async (bookingId: string, path: string, body?: object, config?: { timeout: number }) =>
  (await api.post(bookingPath(bookingId, path), body, config)).data;

export const confirmationApi = {
  read: (bookingId: string) => readData<ConfirmationRecord | null>(bookingPath(bookingId, '/confirmation')),
  markConfirmed: (bookingId: string) => api.patch(bookingPath(bookingId, '/status'), { status: 'confirmed' }),
  preview: async (bookingId: string, body: EmailWording): Promise<Stored<{ html: string }> | undefined> =>
    (await post(bookingId, '/preview-confirmation-email', body))?.data,
  sendEmail: async (bookingId: string, body: ConfirmationEmail): Promise<SentEmail> =>
    (await post(bookingId, '/send-customer-confirmation', body, { timeout: 60_000 }))?.data ?? {},
  message: async (bookingId: string, content: ConfirmationContent): Promise<string> =>
    (await post(bookingId, '/confirmation-message', { content }))?.data?.text ?? '',
  recordWhatsApp: (bookingId: string, to: string, content: ConfirmationContent) =>
    post(bookingId, '/record-confirmation', { channel: 'whatsapp', to, content }),
  /** The link that the booking has, else a new one. */
  shareLink: async (bookingId: string): Promise<TripPageLink | null> => {
    const body = await post(bookingId, '/share-link');
    return body?.data ?? body ?? null;
  },
  revokeLink: (bookingId: string) => api.delete(bookingPath(bookingId, '/share-link')),
  saveSchedule: (bookingId: string, body: PaymentScheduleBody) =>
    api.put(bookingPath(bookingId, '/payment-schedule'), body),
};

const callError = deskError<{ msg?: string; message?: string }>((body) => body.msg || body.message);

export const confirmationError = (error: unknown, fallback: string): string =>
  isAxiosError(error) ? callError(error, fallback) : fallback;

export function useAfterConfirmationWrite(bookingId: string): () => void {
  const client = useQueryClient();
  // The next invoice bills one of the schedule's instalments.
  const own = [bookingKeys.detail(bookingId), invoiceEditorKeys.booking(bookingId)];
  return () => refresh(client, ...own, bookingKeys.lists(), KEY_ROOTS.customers, KEY_ROOTS.dashboard);
}
