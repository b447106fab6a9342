/*
 * Holds the ready-made schedules that can be picked by `key`. Each is plain data whose shares add
 * up to 100, as `validateSchedule` demands; a changed share needs another one changed to match.
 */
import type { ScheduleRow, ScheduleTrigger } from './ScheduleRow';

/**
 * Has no due date or lock, so a preset's days follow from the trip and confirmation dates.
 */
type PresetRow = Pick<ScheduleRow, 'description' | 'percentage' | 'trigger' | 'offsetDays'>;
export type SchedulePreset = {
  key: 'full' | 'deposit_balance' | 'three_part';
  label: string;
  rows: readonly PresetRow[];
};

const row = (description: string, percentage: number, trigger: ScheduleTrigger, offsetDays = 0): PresetRow => ({
  description,
  percentage,
  trigger,
  offsetDays,
});

export const SCHEDULE_PRESETS: readonly SchedulePreset[] = [
  { key: 'full', label: 'Full payment', rows: [row('Full payment', 100, 'on_confirmation')] },
  {
    key: 'deposit_balance',
    label: 'Deposit + balance',
    rows: [row('Deposit', 30, 'on_confirmation'), row('Balance', 70, 'before_departure', 15)],
  },
  {
    key: 'three_part',
    label: 'Three payments',
    rows: [
      row('Deposit', 40, 'on_confirmation'),
      row('Second payment', 40, 'before_departure', 30),
      row('Balance', 20, 'before_departure', 7),
    ],
  },
];
