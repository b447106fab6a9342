import { DAY_MS, type DateValue, readDate } from '@/core/dates/dayKey';

/** From the least to the most worrying. */
export const READINESS_STATUS = ['none', 'ready', 'partial', 'pending', 'blocked'] as const;

export type ReadinessStatus = (typeof READINESS_STATUS)[number];

/** What a section finds, without regard to how near the departure is. */
export type ReadinessFinding = { rawStatus: ReadinessStatus; detail: string };

/** In place of the counts of a list that could not be read: nothing is known, so nothing counts as done. */
export const UNREAD = 'unread';

/** The days until an instant, a started one counting whole; null without a date. */
export function daysUntil(date: DateValue, now: Date): number | null {
  const instant = readDate(date);
  // Adding 0 turns a negative zero into a plain one.
  return instant && Math.ceil((instant.getTime() - now.getTime()) / DAY_MS) + 0;
}

export const joinDetails = (parts: readonly (string | false)[]): string => parts.filter(Boolean).join(' · ');
