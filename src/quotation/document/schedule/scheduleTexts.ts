/*
 * Puts payments into words: the rule for one due day, a one-line summary of a schedule, and names
 * for payments without one. The rule is worded from the normalised row, so missing or odd input
 * reads the same as it is calculated.
 */
import { plural } from '@/core/text/plural';
import { normaliseRow, type ScheduleRowInput } from './ScheduleRow';
import { formatDayKey } from './scheduleDays';

/** When a payment is due, in words. */
export function describeRule(input: ScheduleRowInput): string {
  const { trigger, offsetDays, dueDate, dueDateLocked } = normaliseRow(input);
  // Comes first because a locked date overrides the trigger, whose offset would give the wrong
  // day.
  if (dueDateLocked || trigger === 'on_date') return dueDate ? `On ${formatDayKey(dueDate)}` : 'Date to be confirmed';
  const days = plural(offsetDays, 'day');
  switch (trigger) {
    case 'on_confirmation':
    case 'after_confirmation':
      // `on_confirmation` has an offset of 0 after normalising, so it takes the short wording.
      return offsetDays === 0 ? 'On confirmation' : `Within ${days} of confirmation`;
    case 'before_departure':
    case 'after_departure':
      if (offsetDays === 0) return 'On the day of departure';
      return `${days} ${trigger === 'before_departure' ? 'before' : 'after'} departure`;
    case 'before_return':
    case 'after_return':
      if (offsetDays === 0) return 'On the last day of the trip';
      return `${days} ${trigger === 'before_return' ? 'before' : 'after'} the trip ends`;
  }
}

/** "30% on confirmation · 70% 15 days before departure". @public */
export function summariseSchedule(rows: readonly ScheduleRowInput[]): string {
  return rows
    .map((row) => {
      const rule = describeRule(row);
      // Lowers the first letter to fit after the share: "On confirmation" becomes "30% on
      // confirmation". A rule that starts with a digit stays as it is.
      return `${normaliseRow(row).percentage}% ${rule.charAt(0).toLowerCase()}${rule.slice(1)}`;
    })
    .join(' · ');
}

/** The name of a payment that was given none; its position counts from 0. */
export function defaultLabel(index: number, count: number): string {
  // Checked before the position, or a single payment would be called a deposit.
  if (count <= 1) return 'Full payment';
  if (index === 0) return 'Deposit';
  return index === count - 1 ? 'Balance' : `Payment ${index + 1}`;
}
