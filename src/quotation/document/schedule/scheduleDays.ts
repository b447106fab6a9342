import { toDateInputValue } from '@/core/dates/calendarDays';
import { addDaysKey, type CalendarDayKey, type DateValue } from '@/core/dates/dayKey';
import { BRITISH_MONTHS } from '@/core/dates/englishNames';

/**
 * The day of a trip or confirmation date, or the empty text. These dates are written as the phone's own midnight, so
 * the phone's calendar tells their day, unlike for the core `dayKey`.
 */
export function dayKey(value: DateValue): CalendarDayKey {
  return value ? toDateInputValue(value) : '';
}

export function addDaysToKey(key: CalendarDayKey | null | undefined, days: number): CalendarDayKey {
  return key ? addDaysKey(key, days) : '';
}

/** "5 Nov 2026". */
export function formatDayKey(key: CalendarDayKey | null | undefined): string {
  const [year, month = 0, day] = (key ?? '').split('-').map(Number);
  const name = BRITISH_MONTHS[month - 1];
  return name ? `${day} ${name} ${year}` : '';
}
