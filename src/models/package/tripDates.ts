import { addCalendarDays, startOfLocalDay } from '@/core/dates/calendarDays';
import type { DateValue } from '@/core/dates/dayKey';

/** The local midnight that begins the day. Records write "no date" as 0 too. */
export function toDate(value: DateValue): Date | null {
  return value ? startOfLocalDay(value) : null;
}

/** The day moved on the local calendar, so that a change of the clocks never moves it. */
export function addDays(value: DateValue, days: number): Date | null {
  const moved = addCalendarDays(toDate(value), days);
  return moved && !Number.isNaN(moved.getTime()) ? moved : null;
}

/** Day 1 is the day the trip starts. */
export function dateForDay(tripStart: DateValue, dayNumber: unknown): Date | null {
  const day = Number(dayNumber);
  return day >= 1 ? addDays(tripStart, day - 1) : null;
}

/** Night N begins on day N. @alias */
export const dateForNight = dateForDay;

/** The day the party leaves: a trip of three nights ends three days after it starts. @public */
export function deriveEndDate(tripStart: DateValue, nights: unknown): Date | null {
  return addDays(tripStart, Number(nights) || 0);
}
