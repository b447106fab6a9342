/*
 * Holds the editing rules of the payment sheet as pure functions. entryOf turns a row into text
 * fields, the functions for single edits return a new entry, and rowOf turns the entry back into a
 * normalised row. Share and amount are two views of one value, `percentage`, so typing in either
 * rewrites the other. dueDayHint and paymentProblems take rows, so an entry goes through rowOf
 * first.
 */
import type { CalendarDayKey } from '@/core/dates/dayKey';
import { decimalCharacters, percentCharacters } from '@/core/money/decimalCharacters';
import { round2, roundTo } from '@/core/money/moneyRounding';
import {
  CONFIRMATION_TRIGGERS,
  MAX_OFFSET_DAYS,
  normaliseRow,
  OFFSET_TRIGGERS,
  type ScheduleRow,
  type ScheduleTrigger,
  TRIGGER_OPTIONS,
} from '@/quotation/document/schedule/ScheduleRow';
import { resolveDueDayKey, type ScheduleDates } from '@/quotation/document/schedule/scheduleDueDays';
import { describeRule } from '@/quotation/document/schedule/scheduleTexts';

/** A payment while its sheet is open. */
export type PaymentEntry = Omit<ScheduleRow, 'offsetDays'> & {
  /** As the fields show them. The share shows two decimals of `percentage`, which keeps four. */
  share: string;
  amount: string;
  /**
   * Kept as text so that the field can be empty while typing. rowOf reads an empty one as 0.
   */
  offset: string;
};

const amountOf = (share: number, total: number) => String(round2((total * share) / 100));

export function entryOf({ offsetDays, ...row }: ScheduleRow, total: number): PaymentEntry {
  // A share of 0 opens as empty fields rather than as a "0" to be deleted first.
  const hasShare = row.percentage !== 0;
  return {
    ...row,
    share: hasShare ? String(roundTo(row.percentage, 2)) : '',
    amount: hasShare && total > 0 ? amountOf(row.percentage, total) : '',
    offset: String(offsetDays),
  };
}

/**
 * Passes on `percentage`, not the rounded share text, so 7.2322 survives an edit to another field.
 */
export const rowOf = (entry: PaymentEntry): ScheduleRow => normaliseRow({ ...entry, offsetDays: Number(entry.offset) });

export function withShare(entry: PaymentEntry, typed: string, total: number): PaymentEntry {
  const share = percentCharacters(typed);
  // Text without a number gives NaN, which becomes a percentage of 0 and an empty amount.
  const number = Number.parseFloat(share);
  return { ...entry, share, percentage: number || 0, amount: Number.isNaN(number) ? '' : amountOf(number, total) };
}

/**
 * Expects a total above 0, since it divides by it. The amount stays as typed instead of being
 * worked back from the rounded percentage, which could change the figure under the user's fingers.
 */
export function withAmount(entry: PaymentEntry, typed: string, total: number): PaymentEntry {
  const amount = decimalCharacters(typed);
  const percentage = roundTo((Number.parseFloat(amount) / total) * 100, 4);
  return {
    ...entry,
    amount,
    percentage: percentage || 0,
    share: Number.isNaN(percentage) ? '' : String(roundTo(percentage, 2)),
  };
}

export function withOffset(entry: PaymentEntry, typed: string): PaymentEntry {
  // Non-digits are dropped, so "-5" becomes "5", and "999" is capped to "730". An empty field
  // stays empty instead of turning into "0".
  const digits = typed.replace(/\D/g, '');
  return { ...entry, offset: digits && String(Math.min(MAX_OFFSET_DAYS, Number(digits))) };
}

/** A fixed date starts as the day that the payment had so far. */
export function withTrigger(entry: PaymentEntry, trigger: ScheduleTrigger, dates: ScheduleDates): PaymentEntry {
  // A second tap keeps a day that was set by hand.
  if (trigger === entry.trigger) return entry;
  // The negated comparison catches an empty offset as well as 0. A positive offset is carried over
  // to the new trigger.
  const needsOffset = OFFSET_TRIGGERS.includes(trigger) && !(Number(entry.offset) > 0);
  // The fixed date is resolved from `entry` as it was, with the old trigger and offset: 1 day
  // before a departure on 2026-11-20 starts as 2026-11-19. Other triggers clear the date and its
  // lock, so the day follows the rule again.
  return {
    ...entry,
    trigger,
    offset: needsOffset ? (trigger === 'after_confirmation' ? '7' : '0') : entry.offset,
    dueDateLocked: false,
    dueDate: trigger === 'on_date' ? entry.dueDate || resolveDueDayKey(rowOf(entry), dates) || null : null,
  };
}

/**
 * With `on_date` the picked day is the rule itself. With other triggers it overrides the rule, and
 * the lock records that.
 */
export const withDueDay = (entry: PaymentEntry, dueDate: CalendarDayKey): PaymentEntry => ({
  ...entry,
  dueDate,
  dueDateLocked: entry.trigger !== 'on_date',
});

/** "days before departure", of the triggers that take an offset. */
export const unitOf = (trigger: ScheduleTrigger) => TRIGGER_OPTIONS.find(({ value }) => value === trigger)?.unit;

export function dueDayHint(row: ScheduleRow, dates: ScheduleDates): string {
  if (row.dueDateLocked) return 'Date set by hand.';
  const unit = unitOf(row.trigger);
  const rule = unit
    ? `${row.offsetDays} ${row.offsetDays === 1 ? unit.replace(/^days/, 'day') : unit}`
    : describeRule(row);
  const isDated = !!resolveDueDayKey(row, dates);
  // These triggers have their own endings because their day depends on acceptance, not on the
  // departure date.
  if (CONFIRMATION_TRIGGERS.includes(row.trigger)) {
    return `${rule} · ${isDated ? 'until it is accepted, the confirm-by date (valid until)' : 'dated when the customer confirms'}`;
  }
  return isDated || row.trigger === 'on_date' ? rule : `${rule} · add the departure date to date it`;
}

/**
 * An empty object means there is no problem. The two share conditions exclude each other, so
 * neither message overwrites the other.
 */
export function paymentProblems({ percentage, trigger, dueDate }: ScheduleRow): { share?: string; day?: string } {
  return {
    ...(percentage <= 0 && { share: 'The share must be more than 0%.' }),
    ...(percentage > 100 && { share: 'At most 100% of the total.' }),
    ...(trigger === 'on_date' && !dueDate && { day: 'Pick the date it is due.' }),
  };
}
