/*
 * Hands the terms and the cancellation policy of a booking to PolicyBody, with the agreement that
 * is stored inside the terms. Terms that are a bare string or missing hold no agreement, so none
 * is passed on.
 */
import type { Stored } from '@/core/values/Stored';
import type { Booking } from '@/records/bookings/Booking';

import type { StoredText } from '../lines/StoredText';
import { PolicyBody } from './PolicyBody';

export function BookingPolicyView({ booking }: { booking: Booking }) {
  const terms: StoredText<Stored<{ agreedAt: string; agreedBy: string }>> = booking.termsAndConditions;
  return (
    <PolicyBody
      terms={terms}
      policy={booking.cancellationPolicy}
      agreement={terms && typeof terms === 'object' ? { at: terms.agreedAt, by: terms.agreedBy } : undefined}
      termsFooter="The terms this booking was made under."
      editor="Edit booking"
    />
  );
}
