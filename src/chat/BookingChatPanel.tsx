/*
 * Fits the shared customer chat to a booking: it supplies the target, the customer's name, the
 * right to write and the wording.
 */
import type { Booking } from '@/records/bookings/Booking';
import { bookingParty } from '@/records/bookings/bookingTexts';
import { useCanEditBooking } from '@/records/bookings/useCanEditBooking';

import { type ChatPlacement, CustomerChatPanel } from './CustomerChatPanel';

const COPY = { noun: 'booking', place: 'trip page', idle: 'Trip page chat' };

/**
 * A name of spaces trims to nothing and falls through, first to the booking's party and then to
 * the fixed words.
 */
const chatPartyOf = (booking: Booking): string =>
  booking.metadata?.leadTraveller?.name?.trim() || bookingParty(booking).trim() || 'Your traveller';

/** The chat of a booking. Its screen mounts it while it is open. */
export function BookingChatPanel({ booking, ...placement }: ChatPlacement & { booking: Booking }) {
  const canWrite = useCanEditBooking();
  return (
    <CustomerChatPanel
      target={{ kind: 'bookings', id: booking._id ?? '' }}
      customerName={chatPartyOf(booking)}
      canWrite={canWrite}
      copy={COPY}
      {...placement}
    />
  );
}
