/** A calendar day as "YYYY-MM-DD": no time, no zone. Keys sort as texts. */
export type CalendarDayKey = string;

/** An instant: a date, milliseconds since 1970, or an ISO text. */
export type DateValue = Date | number | string | null | undefined;

export const DAY_MS = 86_400_000;
const QUARTER_HOUR_MS = 900_000;
const KEY = /^\d{4}-\d{2}-\d{2}$/;

export const twoDigits = (number: number) => String(number).padStart(2, '0');

export function toKey(year: number, month: number, day: number): CalendarDayKey {
  return `${String(year).padStart(4, '0')}-${twoDigits(month)}-${twoDigits(day)}`;
}

/** The date of a value, or null. Records write "no date" as 0 too. */
export function readDate(value: DateValue): Date | null {
  if (!value) return null;
  const date = value instanceof Date ? value : new Date(value);
  return Number.isNaN(date.getTime()) ? null : date;
}

/** Milliseconds to sort by; what has no date is the oldest. */
export const sortTime = (value: DateValue): number => readDate(value)?.getTime() ?? 0;

/** Midnight in some zone falls on an exact quarter-hour, which the moment of an event all but never does. */
export const isStoredDay = (date: Date): boolean => date.getTime() % QUARTER_HOUR_MS === 0;

/**
 * The day that a stored value stands for, or the empty text. Days are stored as the midnight of the writer's zone: an
 * instant on an exact quarter-hour therefore goes to the nearest UTC midnight. For days only, never for the time of an
 * event or a flight.
 */
export function dayKey(value: DateValue): CalendarDayKey {
  if (typeof value === 'string' && KEY.test(value)) return value;
  const date = readDate(value);
  if (!date) return '';
  // Beyond UTC+12 the phone's own midnight lies nearer to the UTC midnight of the day before.
  if (isStoredDay(date) && date.getHours() === 0 && date.getMinutes() === 0) return todayKey(date);
  const time = date.getTime();
  const day = isStoredDay(date) ? new Date(Math.round(time / DAY_MS) * DAY_MS) : date;
  return toKey(day.getUTCFullYear(), day.getUTCMonth() + 1, day.getUTCDate());
}

/** The day that the phone's calendar shows. */
export function todayKey(date: Date = new Date()): CalendarDayKey {
  return toKey(date.getFullYear(), date.getMonth() + 1, date.getDate());
}

/** For a field that holds a chosen day or, in its stead, the moment of writing: only a moment takes the phone's zone. */
export function dayOrDateKey(value: DateValue): CalendarDayKey {
  const date = readDate(value);
  return date && !isStoredDay(date) ? todayKey(date) : dayKey(value);
}

/** The key's midnight on a time line without zones, where every day is equally long. */
export function keyToUtc(key: CalendarDayKey): number {
  return Date.UTC(Number(key.slice(0, 4)), Number(key.slice(5, 7)) - 1, Number(key.slice(8, 10)));
}

/** Where the line runs between the day before and this one, for days as they are stored: see `dayKey`. */
export const firstInstantOf = (key: CalendarDayKey): Date => new Date(keyToUtc(key) - DAY_MS / 2);

export function addDaysKey(key: CalendarDayKey, days: number): CalendarDayKey {
  // As a date: the bare number 0 means "no date", but 1 January 1970 is a day.
  return dayKey(new Date(keyToUtc(key) + days * DAY_MS));
}

/** Days from the first day to the second: positive when the second is later (`diffCalendarDays` counts the other way). */
export function daysBetweenKeys(from: DateValue, to: DateValue): number {
  const first = dayKey(from);
  const second = dayKey(to);
  return first && second ? (keyToUtc(second) - keyToUtc(first)) / DAY_MS : 0;
}

/** The instant at which the day begins on this phone. */
const midnightOf = (key: CalendarDayKey): Date =>
  new Date(Number(key.slice(0, 4)), Number(key.slice(5, 7)) - 1, Number(key.slice(8, 10)));

/** A day as it is stored: this phone's midnight, but none beyond UTC+12, which all others read as the day before. */
export function dayKeyToIso(key: CalendarDayKey): string {
  const time = Math.max(midnightOf(key).getTime(), keyToUtc(key) - DAY_MS / 2);
  return Number.isNaN(time) ? '' : new Date(time).toISOString();
}

/** Days from today to the value's day, or null without one. */
export function daysFrom(value: DateValue, now: Date = new Date()): number | null {
  const key = dayKey(value);
  return key ? daysBetweenKeys(todayKey(now), key) : null;
}
