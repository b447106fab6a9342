import { addDaysKey, type CalendarDayKey, daysBetweenKeys } from '@/core/dates/dayKey';

export const BAD_ISSUE_DATE = 'Enter a valid issue date.';

/** 30 February has the shape of a day, but counts on into March. */
const isRealDay = (key: CalendarDayKey) => /^\d{4}-\d{2}-\d{2}$/.test(key) && addDaysKey(key, 0) === key;

/** The first thing wrong with the two days, or the empty text. */
export function invoiceDatesError(issueDate: CalendarDayKey, dueDate: CalendarDayKey): string {
  if (!isRealDay(issueDate)) return BAD_ISSUE_DATE;
  if (!isRealDay(dueDate)) return 'Enter a valid due date.';
  return dueDate < issueDate ? 'Due date must be on or after the issue date.' : '';
}

export const DUE_TERMS = [
  { label: 'On receipt', days: 0 },
  { label: 'Net 7', days: 7 },
  { label: 'Net 15', days: 15 },
  { label: 'Net 30', days: 30 },
] as const;

/** Null while either day is missing. */
export const daysToPay = (issueDate: CalendarDayKey, dueDate: CalendarDayKey): number | null =>
  issueDate && dueDate ? daysBetweenKeys(issueDate, dueDate) : null;

export function dueText(days: number | null): string {
  if (days === null || days < 0) return 'Due on or after the issue date.';
  return days === 0 ? 'Due on the day it is issued.' : `Due ${days} days after it is issued.`;
}
