import { apiErrorMessage } from '@/core/api/apiErrors';
import { joined } from '@/core/text/joined';
import { sentence } from '@/core/text/sentence';
import type { Booking } from '@/records/bookings/Booking';
import { useBooking } from '@/records/bookings/bookingQueries';
import { bookingParty, bookingTitle } from '@/records/bookings/bookingTexts';

import { buildVoucherDesk } from '../data/buildVoucherDesk';
import type { VoucherEligibility } from '../data/VoucherDeskEntry';
import { useVoucherEligibility } from '../data/voucherApi';
import { packTypes, voucherHistory } from '../data/voucherRegister';

export type VoucherRecords = ReturnType<typeof useVoucherRecords>;

const NOT_YET: Booking = {};

function recordsOf(booking: Booking, policy: VoucherEligibility | null | undefined) {
  return {
    subtitle: joined([booking.bookingNumber, bookingParty(booking)], ' · ') || bookingTitle(booking),
    bookingNumber: booking.bookingNumber,
    desk: buildVoucherDesk(booking, policy),
    register: voucherHistory(booking),
    packKinds: packTypes(booking),
    guestContact: policy?.contacts?.guest ?? booking.metadata?.leadTraveller ?? null,
  };
}

/** What the desk shows. It is worked out from the booking and the policy check, and only when one of them changes. */
export function useVoucherRecords(bookingId: string) {
  const { data: booking, error, refetch } = useBooking(bookingId);
  const { data: policy, isError, isFetched } = useVoucherEligibility(bookingId);
  // A check from before the last write would call a reissued copy out of date.
  const records = recordsOf(booking ?? NOT_YET, isError ? null : policy);
  return {
    ...records,
    isLoaded: !!booking && (isFetched || policy !== undefined),
    policyFailed: isError || (isFetched && policy === undefined),
    failure:
      error && !booking
        ? {
            title: 'Couldn’t load this booking',
            text: `${sentence(apiErrorMessage(error))} Nothing has changed on the booking.`,
            onRetry: () => void refetch(),
          }
        : null,
  };
}
