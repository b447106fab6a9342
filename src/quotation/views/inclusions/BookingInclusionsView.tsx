/*
 * Shows a booking's inclusions and exclusions, with an empty object standing in for missing ones.
 */
import type { Booking } from '@/records/bookings/Booking';

import { InclusionsBody } from './InclusionsBody';

export const BookingInclusionsView = ({ booking }: { booking: Booking }) => (
  <InclusionsBody promise={booking.inclusionsExclusions ?? {}} editor="Edit booking" />
);
