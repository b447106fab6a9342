import { addCalendarDays, startOfLocalDay } from '@/core/dates/calendarDays';
import type { DateValue } from '@/core/dates/dayKey';

const DAY_TEXT = /^(\d{4})-(\d{2})-(\d{2})$/;

/** The local midnight that begins the day; a date-only text is that day in every time zone. */
export function toDate(value: DateValue): Date | null {
  if (!value) return null;
  const day = typeof value === 'string' ? DAY_TEXT.exec(value.trim()) : null;
  if (!day) return startOfLocalDay(value);

  const [year, month, date] = [Number(day[1]), Number(day[2]), Number(day[3])];
  const midnight = new Date(year, month - 1, date);
  return midnight.getMonth() === month - 1 && midnight.getDate() === date ? midnight : null;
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

/** Night N begins on day N. */
export const dateForNight = dateForDay;

/** The day the party leaves: a trip of three nights ends three days after it starts. */
export function deriveEndDate(tripStart: DateValue, nights: unknown): Date | null {
  return addDays(tripStart, Number(nights) || 0);
}
