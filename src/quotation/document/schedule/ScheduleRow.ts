import type { CalendarDayKey, DateValue } from '@/core/dates/dayKey';
import { roundTo } from '@/core/money/moneyRounding';
import type { StoredAmount } from '@/models/line/toNum';
import { leadingAmount } from '@/models/package/packageCost';
import { dayKey } from './scheduleDays';

export type ScheduleTrigger =
  | 'on_confirmation'
  | 'after_confirmation'
  | 'before_departure'
  | 'after_departure'
  | 'before_return'
  | 'after_return'
  | 'on_date';

/** `unit` stands after the number of days, for the triggers that take one. */
export type TriggerOption = { value: ScheduleTrigger; label: string; unit?: string };

export const TRIGGER_OPTIONS: readonly TriggerOption[] = [
  { value: 'on_confirmation', label: 'On confirmation' },
  { value: 'after_confirmation', label: 'Days after confirmation', unit: 'days after confirmation' },
  { value: 'before_departure', label: 'Days before departure', unit: 'days before departure' },
  { value: 'after_departure', label: 'Days after departure', unit: 'days after departure' },
  { value: 'before_return', label: 'Days before the trip ends', unit: 'days before the trip ends' },
  { value: 'after_return', label: 'Days after the trip ends', unit: 'days after the trip ends' },
  { value: 'on_date', label: 'On a fixed date' },
];

const TRIGGERS: readonly ScheduleTrigger[] = TRIGGER_OPTIONS.map(({ value }) => value);
export const OFFSET_TRIGGERS: readonly ScheduleTrigger[] = TRIGGER_OPTIONS.filter(({ unit }) => unit).map(
  ({ value }) => value,
);
/** Their due day waits until the customer confirms. */
export const CONFIRMATION_TRIGGERS: readonly ScheduleTrigger[] = ['on_confirmation', 'after_confirmation'];

export const MAX_ROWS = 12;
export const MAX_OFFSET_DAYS = 730;

/** One payment of a schedule. */
export type ScheduleRow = {
  description: string;
  /** Share of the total in per cent. */
  percentage: number;
  trigger: ScheduleTrigger;
  offsetDays: number;
  /** The due day was set by hand and no longer follows the trigger. */
  dueDateLocked: boolean;
  /** Only of a payment on a fixed date, or a locked one. */
  dueDate: CalendarDayKey | null;
};

/** A payment as an editor or any document holds it. */
export type ScheduleRowInput = {
  description?: string | null;
  percentage?: StoredAmount;
  trigger?: string | null;
  offsetDays?: StoredAmount;
  dueDateLocked?: boolean | null;
  dueDate?: DateValue;
  /** All that older records say of when they are due. */
  daysBeforeDeparture?: StoredAmount;
};

export function normaliseRow(row?: ScheduleRowInput | null): ScheduleRow {
  const known = TRIGGERS.find((trigger) => trigger === row?.trigger);
  const oldOffset = known ? -1 : leadingAmount(row?.daysBeforeDeparture, -1);
  const trigger = known ?? (oldOffset >= 0 ? 'before_departure' : 'on_date');
  const offset = OFFSET_TRIGGERS.includes(trigger) ? Math.round(known ? leadingAmount(row?.offsetDays) : oldOffset) : 0;

  const dueDate = dayKey(row?.dueDate) || null;
  const dueDateLocked = trigger !== 'on_date' && row?.dueDateLocked === true && dueDate !== null;
  return {
    description: (row?.description ?? '').trim(),
    percentage: roundTo(leadingAmount(row?.percentage), 4),
    trigger,
    offsetDays: Math.min(MAX_OFFSET_DAYS, Math.max(0, offset)),
    dueDateLocked,
    dueDate: trigger === 'on_date' || dueDateLocked ? dueDate : null,
  };
}
