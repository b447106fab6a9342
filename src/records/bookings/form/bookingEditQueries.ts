import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query';
import { api } from '@/core/api/api';
import { readData } from '@/core/api/readData';
import { KEY_ROOTS, refresh } from '@/core/api/refresh';
import { rereadIfLost } from '@/core/api/rereadIfLost';
import type { WebSettings } from '@/quotation/settings/page/WebSettings';
import { invoiceEditorKeys } from '@/records/invoices/invoiceKeys';

import type { Booking } from '../Booking';
import { bookingKeys, bookingPath } from '../bookingQueries';
import type { BookingForm } from './BookingForm';
import { buildUpdatePayload } from './buildUpdatePayload';
import { withDeskWork } from './withDeskWork';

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

/** Takes the form with its price worked out (`withPricing`). `opened` is the form as the editor began with it. */
export function useUpdateBooking(bookingId: string, opened?: BookingForm) {
  const client = useQueryClient();
  const reread = () => {
    refresh(client, bookingKeys.detail(bookingId), bookingKeys.lists(), invoiceEditorKeys.booking(bookingId));
    refresh(client, KEY_ROOTS.customers, KEY_ROOTS.dashboard);
  };
  return useMutation({
    mutationFn: async (form: BookingForm) => {
      // Past the cache, whose copy may be older than a colleague's work.
      const booking = await readData<Booking>(bookingPath(bookingId));
      const payload = buildUpdatePayload(withDeskWork(form, booking, opened));
      return (await api.put(bookingPath(bookingId), payload).catch(rereadIfLost(reread))).data;
    },
    onSuccess: reread,
  });
}
