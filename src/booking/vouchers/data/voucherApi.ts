/*
 * Carries the voucher desk's calls to the server and brings the query cache up to date after a
 * write. The paths hang below the booking's own path, and voucherApi unwraps an answer where its
 * caller needs the content. The functions in voucherApi don't touch the cache, so a write has to
 * be followed by the function from useAfterVoucherWrite. That one shares its eligibility key with
 * useVoucherEligibility.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query';

import { api } from '@/core/api/api';
import { deskError } from '@/core/api/deskError';
import { readData } from '@/core/api/readData';
import { KEY_ROOTS, refresh } from '@/core/api/refresh';
import type { Stored } from '@/core/values/Stored';
import type { Booking } from '@/records/bookings/Booking';
import type { VoucherAudience } from '@/records/bookings/BookingVoucher';
import { bookingKeys, bookingPath } from '@/records/bookings/bookingQueries';

import type { IssueAnswer, IssueRequest } from './issuePlan';
import type { MarkSentRequest, NamedService } from './sendPlan';
import type { ServiceLine, VoucherEligibility, VoucherKind, VoucherRef } from './VoucherDeskEntry';

type VoucherEmail = {
  services: NamedService[];
  recipients: string[];
  audience: VoucherAudience;
  message: string;
  recipientName?: string;
};

export type EmailAnswer = Stored<{
  success: boolean;
  message: string;
  /** An `error` says that the service was left out of the mail. */
  data: Stored<{ results: readonly Stored<{ error: string; serviceLabel: string }>[] }>;
}>;

export type TravelPack = Stored<{ downloadUrl: string; filename: string; totalVouchers: number; unissued: number }>;

/**
 * Reading and invalidating both build the key here; if the two differed, a write would leave the
 * old eligibility on screen.
 */
const voucherKeys = {
  eligibility: (bookingId: string) => ['bookings', 'vouchers', 'eligibility', bookingId],
};

const LONG = { timeout: 120_000 };

const pathOf = (bookingId: string, more: string) => bookingPath(bookingId, `/vouchers/${more}`);
/**
 * The id is encoded so that a slash or question mark in it can't change the path.
 */
const linePath = (bookingId: string, { serviceType, serviceId }: ServiceLine, act: string) =>
  pathOf(bookingId, `${serviceType}/${encodeURIComponent(serviceId)}/${act}`);

export const voucherApi = {
  // Gives undefined when the answer holds no inner data, which the caller has to handle.
  issue: async (bookingId: string, { path, body, timeout }: IssueRequest): Promise<IssueAnswer | undefined> =>
    (await api.post(pathOf(bookingId, path), body, { timeout })).data?.data,
  copyUrl: async (bookingId: string, ref: VoucherRef): Promise<string> => {
    const params = { revision: ref.revision, audience: ref.audience };
    const { data: body } = await api.get(linePath(bookingId, ref, 'download'), { params });
    // An answer without a link becomes an error, with the server's message if there is one, so a
    // caller that gets a value has a non-empty URL.
    if (!body?.data?.downloadUrl) throw new Error(body?.message || 'This voucher could not be opened.');
    return body.data.downloadUrl;
  },
  // Returns the whole body rather than its inner data, because success and message stand beside
  // data. A missing body becomes an empty object, so each field may be absent.
  sendEmail: async (bookingId: string, body: VoucherEmail): Promise<EmailAnswer> =>
    (await api.post(pathOf(bookingId, 'send-email'), body, LONG)).data ?? {},
  markSent: (bookingId: string, request: MarkSentRequest) => api.post(pathOf(bookingId, 'mark-sent'), request),
  void: (
    bookingId: string,
    line: ServiceLine,
    body: { reason: string; revision?: number; audience: VoucherAudience },
  ) => api.post(linePath(bookingId, line, 'void'), body),
  buildPack: async (bookingId: string, serviceTypes: VoucherKind[]): Promise<TravelPack> =>
    (await api.post(pathOf(bookingId, 'generate-combined'), { serviceTypes }, LONG)).data?.data ?? {},
};

export const voucherError = deskError<{ message?: string; msg?: string }>((body) => body.message || body.msg);

/** Not retried: the desk waits for it, and can do without. */
export const useVoucherEligibility = (bookingId: string) =>
  useQuery({
    queryKey: voucherKeys.eligibility(bookingId),
    // TanStack Query treats undefined from a query function as a failure, so null stands for "no
    // answer".
    queryFn: async () => (await readData<VoucherEligibility | undefined>(pathOf(bookingId, 'eligibility'))) ?? null,
    retry: false,
    // A supplier's reply or a change made a moment ago decides what may be issued and sent.
    staleTime: 0,
  });

/** The step after a write. It gives the booking as the desk then shows it. */
export function useAfterVoucherWrite(bookingId: string): () => Promise<Booking | undefined> {
  const client = useQueryClient();
  return async () => {
    const keys = [bookingKeys.detail(bookingId), voucherKeys.eligibility(bookingId)];
    // Must be awaited before the cache is read below: invalidating refetches the queries in use
    // and waits for them. A booking that no mounted component is using is only marked stale, so
    // the value returned can be the older one, or undefined if it was never cached.
    await Promise.all(keys.map((queryKey) => client.invalidateQueries({ queryKey })));
    refresh(client, bookingKeys.lists(), KEY_ROOTS.dashboard);
    return client.getQueryData<Booking>(bookingKeys.detail(bookingId));
  };
}
