import type { CalendarDayKey } from '@/core/dates/dayKey';

const REMINDER_HOUR = 10;

/** The instant at which a reminder for that day is due: ten in the morning on this phone. */
export function morningOf(day: CalendarDayKey): string {
  const [year = 0, month = 1, date = 1] = day.split('-').map(Number);
  return new Date(year, month - 1, date, REMINDER_HOUR).toISOString();
}
