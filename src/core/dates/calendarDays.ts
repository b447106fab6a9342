import { type CalendarDayKey, DAY_MS, type DateValue, keyToUtc, todayKey } from './dayKey';

const LEADING_DAY = /^\d{4}-\d{2}-\d{2}/;

/**
 * The day that a form's date stands for, as its local midnight; null without a date. A date-only text and an exact
 * midnight UTC keep the day they write: west of UTC it would otherwise move back with each open and save.
 */
export function startOfLocalDay(value: DateValue): Date | null {
  if (value === undefined || value === null || value === '') return null;
  const date = new Date(value);
  if (Number.isNaN(date.getTime())) return null;
  if (date.getTime() % DAY_MS === 0) return new Date(date.getUTCFullYear(), date.getUTCMonth(), date.getUTCDate());
  return new Date(date.getFullYear(), date.getMonth(), date.getDate());
}

/** @public */
export function endOfLocalDay(value: DateValue): Date | null {
  const day = startOfLocalDay(value);
  day?.setHours(23, 59, 59, 999);
  return day;
}

/** The day as a date input holds it, or the empty text. */
export function toDateInputValue(value: DateValue): CalendarDayKey {
  const day = startOfLocalDay(value);
  return day ? todayKey(day) : '';
}

/**
 * Midnight UTC of the day, as the service takes it. The day at the start of a text wins over its time and zone.
 * @public
 */
export function fromDateInputValue(value: DateValue | false): Date | null {
  if (!value) return null;
  const day = typeof value === 'string' && LEADING_DAY.test(value) ? value : toDateInputValue(value);
  return day ? new Date(keyToUtc(day)) : null;
}

/** The instant at which the day begins on this phone, as pickers take it; the empty text without a date. @public */
export function toPickerValue(value: DateValue): string {
  return (value && startOfLocalDay(value)?.toISOString()) || '';
}

export function todayDateInput(): CalendarDayKey {
  return todayKey();
}

/** Days from b to a: positive when a is the later day (`daysBetweenKeys` counts the other way). */
export function diffCalendarDays(a: DateValue, b: DateValue): number | null {
  const later = startOfLocalDay(a);
  const earlier = startOfLocalDay(b);
  return later && earlier && Math.round((later.getTime() - earlier.getTime()) / DAY_MS);
}

export function addCalendarDays(value: DateValue, days: number | null | undefined): Date | null {
  const day = startOfLocalDay(value);
  return day && new Date(day.getFullYear(), day.getMonth(), day.getDate() + (days ?? 0));
}

export function isPastCalendarDay(value: DateValue, now: Date = new Date()): boolean {
  const key = toDateInputValue(value);
  return key !== '' && key < todayKey(now);
}
