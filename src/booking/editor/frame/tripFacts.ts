import { dayKey, daysBetweenKeys } from '@/core/dates/dayKey';
import type { PartyCounts } from '@/models/line/PartyCounts';
import type { Booking } from '@/records/bookings/Booking';
import type { BookingForm } from '@/records/bookings/form/BookingForm';
import { resolvePartyCounts } from '@/records/bookings/resolvePartyCounts';

export type BookingTripFacts = {
  pax: PartyCounts;
  nights: number;
  /** A day key, or empty. */
  startDate: string;
};

/** The trip as it is being edited. The party is never smaller than the one that was sold. */
export function tripFacts(form: Pick<BookingForm, 'tripDetails'>, booking: Booking): BookingTripFacts {
  const { passengers, startDate, endDate, numberOfNights } = form.tripDetails;
  const { adults, children, infants } = resolvePartyCounts({
    tripDetails: { passengers, travellerCount: booking.tripDetails?.travellerCount },
  });
  const start = startDate ? dayKey(startDate) : '';
  const end = endDate ? dayKey(endDate) : '';
  const nights = Number(numberOfNights) || (start && end ? Math.max(0, daysBetweenKeys(start, end)) : 0);
  return { pax: { adults, children, infants }, nights, startDate: start };
}

/** What the itinerary calls a day of the trip: by its number, else by its place. */
export function dayTitle({ itinerary }: Pick<BookingForm, 'itinerary'>, day: number): string {
  const days = itinerary.dayWiseProgram;
  return (days.find(({ dayNumber }) => Number(dayNumber) === day) ?? days[day - 1])?.title?.trim() ?? '';
}
