import { dayKey, isStoredDay, readDate, todayKey } from '@/core/dates/dayKey';

/** From the start of its day on this phone, wherever the day was written: what is due today counts as overdue. */
export function hasFallenDue(dueDate: string | null | undefined, now: Date): boolean {
  const date = readDate(dueDate);
  if (!date) return false;
  return isStoredDay(date) ? dayKey(dueDate) <= todayKey(now) : date < now;
}
