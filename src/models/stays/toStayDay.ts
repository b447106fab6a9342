import { toDateInputValue } from '@/core/dates/calendarDays';
import type { CalendarDayKey, DateValue } from '@/core/dates/dayKey';

/** The local calendar day of a date; a day key stays as it is. */
export function toStayDay(value: DateValue): CalendarDayKey {
  return typeof value === 'string' && /^\d{4}-\d{2}-\d{2}$/.test(value) ? value : toDateInputValue(value);
}
