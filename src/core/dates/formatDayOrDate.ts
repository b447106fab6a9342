import { type DateValue, isStoredDay, readDate } from './dayKey';
import { formatDate, formatDay } from './formatDate';

/** For a field that holds a chosen day or, in its stead, the moment of writing: only a moment takes the phone's zone. */
export function formatDayOrDate(value: DateValue, now: Date = new Date()): string {
  const date = readDate(value);
  return date && isStoredDay(date) ? formatDay(value, now) : formatDate(value, now);
}
