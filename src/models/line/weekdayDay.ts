/*
 * Writes a day key as weekday and date, or nothing for an empty key.
 */
import { type CalendarDayKey, dayKeyToIso, keyToUtc } from '@/core/dates/dayKey';
import { WEEKDAYS } from '@/core/dates/englishNames';
import { formatDay } from '@/core/dates/formatDate';

/** "Mon, 3 Mar": never with the year. */
export function weekdayDay(key: CalendarDayKey): string {
  if (!key) return '';
  // Passing the day itself as the current date keeps the year out.
  return `${WEEKDAYS[new Date(keyToUtc(key)).getUTCDay()]}, ${formatDay(key, new Date(dayKeyToIso(key)))}`;
}
