import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query';
import { api } from '@/core/api/api';
import { readData } from '@/core/api/readData';
import { KEY_ROOTS, refresh } from '@/core/api/refresh';
import { rereadIfLost } from '@/core/api/rereadIfLost';
import type { WebSettings } from '@/quotation/settings/page/WebSettings';
import { invoiceEditorKeys } from '@/records/invoices/invoiceKeys';

import type { Booking } from '../Booking';
import { bookingKeys, bookingPath } from '../bookingQueries';
import type { BookingUpdatePayload } from './buildUpdatePayload';

/** The trip page of a booking as its customer sees it now. */
export type BookingWebSettings = {
  settings: WebSettings;
  /** The booking has settings of its own; else the agency's hold. */
  stored: boolean;
  fromQuotation: boolean;
  /** Of the quotation's PDF, which the page may follow. */
  pdf?: { colorTheme?: string; cover?: unknown } | null;
};

export const useBookingWebSettings = (bookingId: string) =>
  useQuery({
    queryKey: bookingKeys.webSettings(bookingId),
    queryFn: () => readData<BookingWebSettings>(bookingPath(bookingId, '/web-settings')),
  });

/** Made from the booking as it is now (`mergeBooking`), with its price worked out (`withPricing`). */
export function useUpdateBooking(bookingId: string) {
  const client = useQueryClient();
  const reread = () => {
    refresh(client, bookingKeys.detail(bookingId), bookingKeys.lists(), invoiceEditorKeys.booking(bookingId));
    // A hotel that is new on the booking gets a work order, and that of one that was dropped ends.
    refresh(client, bookingKeys.readiness(bookingId), bookingKeys.suppliers(bookingId));
    refresh(client, KEY_ROOTS.customers, KEY_ROOTS.dashboard);
  };
  return useMutation({
    mutationFn: async (body: BookingUpdatePayload): Promise<Booking | undefined> =>
      (await api.put(bookingPath(bookingId), body).catch(rereadIfLost(reread))).data?.data,
    onSuccess: reread,
  });
}
