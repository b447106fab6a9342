import type { CalendarDayKey, DateValue } from '@/core/dates/dayKey';
import type { StoredAmount } from '@/models/line/toNum';
import { normaliseRow, type ScheduleRow, type ScheduleRowInput } from './ScheduleRow';
import { allocateAmounts } from './scheduleAmounts';
import { addDaysToKey, dayKey } from './scheduleDays';

/** The days that payments are counted from. */
export type ScheduleDates = {
  /** Departure. */
  startDate?: DateValue;
  /** Last day of the trip. */
  endDate?: DateValue;
  /** When the customer confirmed, or is expected to. */
  confirmedDate?: DateValue;
};

/** A payment as the payment terms of a quotation store it. */
export type StoredInstallment = ScheduleRow & { installmentNumber: number; amount: string };

/** The day a payment is due, or the empty text while that can't be told. */
export function resolveDueDayKey(input: ScheduleRowInput, dates: ScheduleDates = {}): CalendarDayKey {
  const { trigger, offsetDays, dueDate, dueDateLocked } = normaliseRow(input);
  if (dueDateLocked || trigger === 'on_date') return dueDate ?? '';
  const departure = dayKey(dates.startDate);
  const lastDay = dayKey(dates.endDate) || departure;
  const confirmation = dayKey(dates.confirmedDate);
  switch (trigger) {
    case 'on_confirmation':
    case 'after_confirmation':
      return addDaysToKey(confirmation, offsetDays);
    case 'before_departure':
      return addDaysToKey(departure, -offsetDays);
    case 'after_departure':
      return addDaysToKey(departure, offsetDays);
    case 'before_return':
      return addDaysToKey(lastDay, -offsetDays);
    case 'after_return':
      return addDaysToKey(lastDay, offsetDays);
  }
}

/** @public */
export function toStoredInstallments(
  rows: readonly ScheduleRowInput[],
  terms: ScheduleDates & { total?: StoredAmount } = {},
): StoredInstallment[] {
  const normalised = rows.map((row) => normaliseRow(row));
  const amounts = allocateAmounts(normalised, terms.total);
  return normalised.map((row, index) => ({
    installmentNumber: index + 1,
    ...row,
    amount: String(amounts[index] ?? 0),
    dueDate: resolveDueDayKey(row, terms) || null,
  }));
}
