import { type DateValue, dayKey, keyToUtc, readDate, todayKey } from '@/core/dates/dayKey';
import { BRITISH_MONTHS, WEEKDAYS } from '@/core/dates/englishNames';

// The dates of a package's lines keep one form, whatever the user prefers elsewhere.

function written(value: DateValue, write: (weekday: string, dayAndMonth: string, year: number) => string): string {
  const key = dayKey(value);
  const day = new Date(keyToUtc(key));
  if (!key || Number.isNaN(day.getTime())) return '';
  const dayAndMonth = `${day.getUTCDate()} ${BRITISH_MONTHS[day.getUTCMonth()]}`;
  return write(WEEKDAYS[day.getUTCDay()] ?? '', dayAndMonth, day.getUTCFullYear());
}

/** "Mon, 5 Jan 2026": a calendar day, the same in every time zone. */
export const formatLineDay = (day: DateValue) => written(day, (weekday, date, year) => `${weekday}, ${date} ${year}`);

/** "Mon, 5 Jan". */
export const formatLineDayShort = (day: DateValue) => written(day, (weekday, date) => `${weekday}, ${date}`);

/** "5 Jan". */
export const formatDayAndMonth = (day: DateValue) => written(day, (_, date) => date);

/** The day that the phone's calendar showed when something happened. */
export function dayOfInstant(instant: DateValue): string {
  const date = readDate(instant);
  return date ? todayKey(date) : '';
}

export const formatLineDate = (instant: DateValue) => formatLineDay(dayOfInstant(instant));

export const formatLineDateShort = (instant: DateValue) => formatLineDayShort(dayOfInstant(instant));
