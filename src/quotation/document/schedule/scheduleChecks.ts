/*
 * Judges a schedule in two ways: errors that block saving, and warnings about due days that look
 * odd. Both go through the rows in order and rely on `normaliseRow`, the warnings by way of
 * `resolveDueDayKey`, so raw editor input can be passed in. Neither changes the rows.
 */
import type { DateValue } from '@/core/dates/dayKey';
import { MAX_ROWS, normaliseRow, type ScheduleRowInput } from './ScheduleRow';
import { totalShare } from './scheduleAmounts';
import { dayKey } from './scheduleDays';
import { resolveDueDayKey, type ScheduleDates } from './scheduleDueDays';

/**
 * `index` counts from 0 in the rows as given, including those without a known day.
 */
export type ScheduleDateWarning = { index: number; message: string };

/** What keeps a schedule from being saved; one without payments may be. */
export function validateSchedule(rows?: readonly ScheduleRowInput[] | null): string[] {
  if (!rows?.length) return [];
  const errors: string[] = [];
  if (rows.length > MAX_ROWS) errors.push(`A payment schedule can have at most ${MAX_ROWS} payments.`);
  for (const [index, row] of rows.entries()) {
    const { description, percentage, trigger, dueDate } = normaliseRow(row);
    const name = description || `Payment ${index + 1}`;
    if (percentage <= 0) errors.push(`${name}: the share must be more than 0%.`);
    if (trigger === 'on_date' && !dueDate) errors.push(`${name}: pick the date it is due.`);
  }
  // Rounded to two decimals, so that the exact comparison with 100 tolerates tiny fractions: 50
  // and 50.004 pass, while three times 33.33 gives 99.99 and fails.
  const total = totalShare(rows);
  if (total !== 100) errors.push(`The payments add up to ${total}% of the total. They must add up to exactly 100%.`);
  return errors;
}

/** What is odd about the due days, as far as they are known. */
export function scheduleDateWarnings(
  rows: readonly ScheduleRowInput[],
  dates: ScheduleDates & { today?: DateValue } = {},
): ScheduleDateWarning[] {
  const today = dayKey(dates.today || new Date());
  const tripEnd = dayKey(dates.endDate);
  const warnings: ScheduleDateWarning[] = [];
  let dueAbove = '';
  for (const [index, row] of rows.entries()) {
    const due = resolveDueDayKey(row, dates);
    // A row without a day leaves `dueAbove` alone, so the next one is compared with the last known
    // day.
    if (!due) continue;
    const warn = (message: string) => warnings.push({ index, message });
    // Day keys are written year, month, day with leading zeros, so comparing them as text compares
    // the dates.
    if (due < today) warn('This date has already passed.');
    if (tripEnd && due > tripEnd && row.trigger !== 'after_return') warn('Due after the trip ends.');
    if (due < dueAbove) warn('Due before the payment above it.');
    dueAbove = due;
  }
  return warnings;
}
