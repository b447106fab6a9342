import { rereadIfLost } from '@/core/api/rereadIfLost';
import { useSendOnce } from '@/core/api/useSendOnce';
import type { BookingAmendment } from '@/records/bookings/BookingAmendment';
import { useBookingAmendments } from '@/records/bookings/bookingQueries';

import { amendmentApi } from '../amendment/amendmentApi';
import { useAfterAmendmentWrite } from '../amendment/useAfterAmendmentWrite';
import type { AmendmentPayload } from './payloadOf';

/** The service would take the same change twice, and charge for both: it is known again by its type and its words. */
export function useRaiseChange(bookingId: string) {
  const known = useBookingAmendments(bookingId).data ?? [];
  const afterWrite = useAfterAmendmentWrite(bookingId);
  const sendOnce = useSendOnce<BookingAmendment>();
  const calls = amendmentApi(bookingId);

  return async (body: AmendmentPayload): Promise<BookingAmendment> => {
    const isThisOne = ({ id, amendmentType, description }: BookingAmendment) =>
      amendmentType === body.amendmentType &&
      description === body.description &&
      !known.some((earlier) => earlier.id === id);
    const created = await sendOnce({
      body,
      send: async () => (await calls.create(body)).data ?? {},
      findStored: async () => (await calls.list()).find(isThisOne),
    }).catch(rereadIfLost(afterWrite));
    void afterWrite();
    return created;
  };
}
