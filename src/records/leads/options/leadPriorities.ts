import { byValue } from './byValue';
import type { ToneName } from './toneOf';

export type LeadPriorityRow = { value: string; label: string; icon: string; tone: ToneName; hint?: string };

export const LEAD_PRIORITIES: readonly LeadPriorityRow[] = [
  {
    value: 'hot',
    label: 'Hot',
    icon: 'local_fire_department',
    tone: 'tone-danger',
    hint: 'Ready to book — chase today',
  },
  { value: 'warm', label: 'Warm', icon: 'thermostat', tone: 'tone-warning', hint: 'Interested, needs nurturing' },
  {
    value: 'cold',
    label: 'Cold',
    icon: 'ac_unit',
    tone: 'tone-info',
    hint: 'Browsing — keep on the list, do not push',
  },
];

export const PRIORITY_BY_VALUE = byValue(LEAD_PRIORITIES);

/** @public */
export const priorityMeta = (priority: string | null | undefined): LeadPriorityRow =>
  PRIORITY_BY_VALUE.get(priority ?? '') ?? {
    value: priority ?? '',
    label: priority || '—',
    icon: 'help',
    tone: 'tone-neutral',
  };

export type LeadQualityRow = { value: string; label: string; short: string; tone: ToneName; hint: string };

/** The service grades a lead; the app only shows the grade. */
const LEAD_QUALITIES: readonly LeadQualityRow[] = [
  { value: 'A', label: 'A — Strong', short: 'A', tone: 'tone-success', hint: 'Score 80 and above' },
  { value: 'B', label: 'B — Promising', short: 'B', tone: 'tone-accent', hint: 'Score 65–79' },
  { value: 'C', label: 'C — Average', short: 'C', tone: 'tone-warning', hint: 'Score 45–64' },
  { value: 'D', label: 'D — Weak', short: 'D', tone: 'tone-neutral', hint: 'Score below 45' },
];

export const QUALITY_BY_VALUE = byValue(LEAD_QUALITIES);
