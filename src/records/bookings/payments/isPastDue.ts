import { daysFrom } from '@/core/dates/dayKey';

/** What is due today can still be paid in time. */
export const isPastDue = (dueDate: string | null | undefined, now: Date): boolean => (daysFrom(dueDate, now) ?? 0) < 0;
