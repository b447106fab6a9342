import { addDaysKey, type CalendarDayKey, type DateValue, dayKey } from '@/core/dates/dayKey';

import { tripDayCount as countTripDays } from '../line/tripDays';
import { weekdayDay } from '../line/weekdayDay';
import { type DayStay, resolveStayForDay } from '../package/stayForDay';
import { type BookingDay, dayRowKey, hasDayPicture, type StoredBookingDay } from './BookingDay';
import { hasProse } from './dayHtml';
import { mealPlanLabel } from './mealPlanLabel';

/** What the programme reads of a booking's form. */
export type BookingItinerary = {
  tripDetails?: { numberOfNights?: number | string | null; startDate?: DateValue } | null;
  selectedPackage?: Parameters<typeof resolveStayForDay>[0];
  itinerary?: { dayWiseProgram?: readonly StoredBookingDay[] | null } | null;
};

export type BookingDayFacts = {
  /** The empty text while the trip has no start date. */
  date: CalendarDayKey;
  stay: DayStay | null;
  departure: boolean;
  written: boolean;
  pictured: boolean;
};

export type ItineraryProgress = {
  total: number;
  written: number;
  pictured: number;
  complete: number;
  /** Place of the first day that is not complete, or -1. */
  nextIndex: number;
  /** Trip days that have no day in the programme. */
  missing: number;
};

/** The form's days. New row keys are made on each call, so keep the result. */
export function daysOf(form: BookingItinerary): BookingDay[] {
  const days = form.itinerary?.dayWiseProgram ?? [];
  return days.map((day) => (day._key ? (day as BookingDay) : { ...day, _key: dayRowKey() }));
}

export function tripDayCount(form: BookingItinerary): number {
  return countTripDays(Number(form.tripDetails?.numberOfNights) || 0);
}

function dateOfDay(form: BookingItinerary, dayNumber: number): CalendarDayKey {
  const start = dayKey(form.tripDetails?.startDate);
  return start && addDaysKey(start, dayNumber - 1);
}

function stayForDay(form: BookingItinerary, dayNumber: number): DayStay | null {
  return resolveStayForDay(form.selectedPackage, dayNumber, form.tripDetails?.startDate);
}

export function factsOf(
  form: BookingItinerary,
  day: StoredBookingDay,
  dayNumber: number,
  tripDays: number,
): BookingDayFacts {
  const stay = stayForDay(form, dayNumber);
  return {
    date: dateOfDay(form, dayNumber),
    stay,
    departure: !stay && tripDays > 0 && dayNumber === tripDays,
    written: hasProse(day.description),
    pictured: hasDayPicture(day),
  };
}

/** "Mon, 3 Mar · Taj Mahal Palace · CP (Breakfast)". */
export function contextLine({ date, stay, departure }: BookingDayFacts): string {
  const place = stay ? [stay.hotelName, mealPlanLabel(stay.mealPlans)] : [departure ? 'Departure day' : ''];
  return [weekdayDay(date), ...place].filter(Boolean).join(' · ');
}

export function progressOf(days: readonly StoredBookingDay[], tripDays: number): ItineraryProgress {
  const written = days.map((day) => hasProse(day.description));
  const pictured = days.map(hasDayPicture);
  const complete = days.map((_, index) => Boolean(written[index] && pictured[index]));
  const count = (flags: boolean[]) => flags.filter(Boolean).length;
  return {
    total: days.length,
    written: count(written),
    pictured: count(pictured),
    complete: count(complete),
    nextIndex: complete.indexOf(false),
    missing: Math.max(0, tripDays - days.length),
  };
}

/** The start of a text, on one line. @public */
export function excerpt(text: string, length = 140): string {
  const line = text.replace(/\s+/g, ' ').trim();
  return line.length > length ? `${line.slice(0, length - 1).trimEnd()}…` : line;
}
