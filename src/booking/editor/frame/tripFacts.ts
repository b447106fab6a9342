import { type DateValue, dayKey, daysBetweenKeys } from '@/core/dates/dayKey';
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

type Trip = BookingForm['tripDetails'];

/** 0 without both dates, or where the second is not the later one. */
export const nightsBetween = (from: DateValue, to: DateValue): number => Math.max(0, daysBetweenKeys(from, to));

export const tripNightCount = ({ numberOfNights, startDate, endDate }: Trip): number =>
  Number(numberOfNights) || nightsBetween(startDate, endDate);

/** The trip as it is being edited. The party is never smaller than the one that was sold. */
export function tripFacts(form: Pick<BookingForm, 'tripDetails'>, booking: Booking): BookingTripFacts {
  const { passengers, startDate } = form.tripDetails;
  const { adults, children, infants } = resolvePartyCounts({
    tripDetails: { passengers, travellerCount: booking.tripDetails?.travellerCount },
  });
  return { pax: { adults, children, infants }, nights: tripNightCount(form.tripDetails), startDate: dayKey(startDate) };
}

/** What the itinerary calls a day of the trip: by its number, else by its place. */
export function dayTitle({ itinerary }: Pick<BookingForm, 'itinerary'>, day: number): string {
  const days = itinerary.dayWiseProgram;
  return (days.find(({ dayNumber }) => Number(dayNumber) === day) ?? days[day - 1])?.title?.trim() ?? '';
}
