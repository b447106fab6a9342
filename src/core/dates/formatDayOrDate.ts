/*
 * Turns a value into a day key with `dayOrDateKey` and writes it as `formatDay` does, without the
 * year when it is that of `now`.
 */
import { type DateValue, dayOrDateKey } from './dayKey';
import { formatDay } from './formatDate';

export function formatDayOrDate(value: DateValue, now: Date = new Date()): string {
  return formatDay(dayOrDateKey(value), now);
}
