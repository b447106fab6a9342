import { api } from '@/core/api/api';
import { deskError } from '@/core/api/deskError';
import { readData, readList } from '@/core/api/readData';
import type { Stored } from '@/core/values/Stored';
import type { BookingAmendment } from '@/records/bookings/BookingAmendment';
import { bookingPath } from '@/records/bookings/bookingQueries';

import type { AmendmentPreview } from './AmendmentPreview';

export type AmendmentAnswer<Data = unknown> = Stored<{ success: boolean; message: string; data: Data }>;

export type AmendmentNoticeDraft = Stored<{ recipient: string; subject: string; message: string }>;

/** For the calls in which the service works through the whole trip, or sends an e-mail. */
const PATIENTLY = { timeout: 60_000 };

const post = async <Data>(path: string, body?: object, config?: typeof PATIENTLY): Promise<AmendmentAnswer<Data>> =>
  (await api.post(path, body, config)).data;

/** The calls that raise a change on a booking. */
export function amendmentApi(bookingId: string) {
  const path = bookingPath(bookingId, '/amendments');
  return {
    preview: async (payload: object) =>
      (await post<AmendmentPreview>(`${path}/preview`, payload, PATIENTLY)).data ?? {},
    create: (payload: object) => post<BookingAmendment>(path, payload, PATIENTLY),
    list: () => readList<BookingAmendment>(path),
  };
}

/** The calls on one of its changes. */
export function changeApi(bookingId: string, { id }: BookingAmendment) {
  const path = bookingPath(bookingId, `/amendments/${encodeURIComponent(id ?? '')}`);
  return {
    approve: () => post(`${path}/approve`, {}, PATIENTLY),
    reject: (reason: string) => post(`${path}/reject`, { reason }),
    complete: () => post(`${path}/complete`),
    cancel: () => post(`${path}/cancel`),
    remove: async (): Promise<AmendmentAnswer> => (await api.delete(path)).data,
    reverse: (body: object) => post(`${path}/reverse`, body, PATIENTLY),
    noticeDraft: async () => (await readData<AmendmentNoticeDraft | undefined>(`${path}/notice`)) ?? {},
    sendNotice: (body: object) => post(`${path}/notice`, body, PATIENTLY),
    consent: (body: object) => post(`${path}/consent`, body),
  };
}

type FieldError = string | { message?: string } | null;

export const amendmentError = deskError<{ message?: string; errors?: FieldError[] | Record<string, FieldError> }>(
  ({ message, errors }) => {
    const [first] = typeof errors === 'object' ? Object.values(errors ?? {}) : [];
    return (message === 'Validation failed' && (typeof first === 'string' ? first : first?.message)) || message;
  },
);
