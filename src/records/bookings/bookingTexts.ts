/*
 * Turns a booking into the short texts that say when it is, how long it lasts, how many travel,
 * whom it is for and what it is called. Each function reads a booking without changing it, and
 * gives an empty text when its sources hold nothing. Only the timing depends on the current day,
 * which callers can pass in.
 */
import { daysBetweenKeys, daysFrom } from '@/core/dates/dayKey';
import { formatDay } from '@/core/dates/formatDate';
import { personName } from '@/core/text/personName';
import { describeParty } from '@/models/line/describeParty';
import { toNum } from '@/models/line/toNum';
import { tripLength } from '@/models/line/tripDays';

import type { Booking, BookingCustomer } from './Booking';
import { resolvePartyCounts } from './resolvePartyCounts';

/**
 * Typed as `unknown[]` so that `includes` accepts any status, even one outside the known set.
 */
const RETURNED_STATUSES: readonly unknown[] = ['completed', 'closed'];

/** "Starts in 12 days", "Day 4 of 8", "Returned 3 May"; the empty text when there is nothing to say. */
export function bookingTiming({ status, tripDetails }: Booking, now: Date = new Date()): string {
  // These two come before the dates are looked at, or a cancelled trip could still read "Starts in
  // 3 days".
  if (status === 'cancelled') return 'Cancelled';
  if (status === 'no_show') return 'No-show';
  const start = daysFrom(tripDetails?.startDate, now);
  const end = daysFrom(tripDetails?.endDate, now);
  if (status === 'ongoing' && start !== null && start <= 0) {
    // The start day itself is day 1, so a start three days ago (-3) gives day 4.
    const day = 1 - start;
    // Both ends count: from -3 to 4 is 8 days. A missing end gives 0, which is below any `day` and
    // so leaves out the length.
    const length = end === null ? 0 : end - start + 1;
    return length >= day ? `Day ${day} of ${length}` : `Day ${day}`;
  }
  if (RETURNED_STATUSES.includes(status)) return end === null ? '' : `Returned ${formatDay(tripDetails?.endDate, now)}`;
  if (start === null || start < 0) return '';
  // `start` is 0 or more here, so it can serve as an index; from 2 on the lookup is undefined and
  // the general wording applies.
  return ['Starts today', 'Starts tomorrow'][start] ?? `Starts in ${start} days`;
}

/** "4N / 5D". */
export function durationText({ tripDetails }: Booking): string {
  // `||` lets a stored 0 fall through to the dates.
  const nights = toNum(tripDetails?.numberOfNights) || daysBetweenKeys(tripDetails?.startDate, tripDetails?.endDate);
  return tripLength(nights);
}

/** "2 adults, 1 child". */
export function partyText(booking: Booking): string {
  return describeParty(resolvePartyCounts(booking));
}

/** The customer, where the service sent more than an id. */
export function customerOf({ metadata }: Booking): BookingCustomer | null {
  const customer = metadata?.customerId;
  return customer && typeof customer === 'object' ? customer : null;
}

/** Who the booking is for. */
export function bookingParty(booking: Booking): string {
  const details = customerOf(booking)?.customerDetails;
  // `||` rather than `??`, so an empty company name gives way to the person's name.
  return details?.companyName || personName(details) || booking.metadata?.leadTraveller?.name || '';
}

export function bookingTitle({ title, quotation, tripDetails, bookingNumber }: Booking): string {
  // Joining an empty list gives an empty text, which moves on to the booking number.
  return title || quotation?.subject || tripDetails?.destinations?.join(', ') || bookingNumber || '';
}
