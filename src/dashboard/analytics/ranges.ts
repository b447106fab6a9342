/*
 * Holds the ranges that analytics can be read for, and turns a range's key into its first and last
 * day, its name, its headline or a written caption. RANGES is the source of the keys and their
 * type, while rangeOf computes the days. Days travel as year-month-day text, built from local
 * dates.
 */
import { addDaysKey, todayKey } from '@/core/dates/dayKey';
import { MONTHS } from '@/core/dates/englishNames';
import { displayPrefs } from '@/core/settings/displayPrefs';

import { type DayRange, periodRange } from '../periods';

export const RANGES = [
  { key: 'this_week', label: 'This week', phrase: 'this week' },
  { key: 'this_month', label: 'This month', phrase: 'this month' },
  { key: 'this_quarter', label: 'This quarter', phrase: 'this quarter' },
  { key: 'last_3_months', label: 'Last 3 months', phrase: 'in the last 3 months' },
  { key: 'last_6_months', label: 'Last 6 months', phrase: 'in the last 6 months' },
  { key: 'ytd', label: 'Year to date', phrase: 'so far this year' },
  { key: 'last_12_months', label: 'Last 12 months', phrase: 'in the last 12 months' },
] as const;

/**
 * Derived from the list, so a range added there joins the type by itself. It still needs a case in
 * rangeOf, or it gets the year.
 */
export type RangeKey = (typeof RANGES)[number]['key'];

export const DEFAULT_RANGE: RangeKey = 'ytd';

const rangeNamed = (value: unknown) => RANGES.find(({ key }) => key === value);

export const isRangeKey = (value: unknown): value is RangeKey => !!rangeNamed(value);

export const rangeName = (key: string): string => rangeNamed(key)?.label ?? '';

/** What follows the amount in the headline. */
export const headlineOf = (metric: object | undefined, key: RangeKey): string =>
  metric ? `in revenue ${rangeNamed(key)?.phrase}` : '';

/** From the same day of that month, or from its last when it is shorter. */
function lastMonths(months: number, now: Date): DayRange {
  // Day 0 is the last day of the month before, so this is the end of the month wanted: for 3
  // months back from 31 May 2024, 29 February.
  const from = new Date(now.getFullYear(), now.getMonth() - months + 1, 0);
  // The smaller day wins: 31 against 29 gives the 29th, where setting 31 would run over into
  // March.
  from.setDate(Math.min(now.getDate(), from.getDate()));
  return { from: todayKey(from), to: todayKey(now) };
}

export function rangeOf(key: string, now = new Date()): DayRange {
  switch (key) {
    case 'this_week':
      // getDay counts from Sunday as 0; the shift makes Monday 0 and Sunday 6, so a Sunday goes
      // back six days.
      return { from: addDaysKey(todayKey(now), -((now.getDay() + 6) % 7)), to: todayKey(now) };
    case 'this_month':
      return periodRange('month', now);
    case 'this_quarter':
      return periodRange('quarter', now);
    case 'last_3_months':
      return lastMonths(3, now);
    case 'last_6_months':
      return lastMonths(6, now);
    case 'last_12_months':
      return lastMonths(12, now);
    default:
      // Serves "ytd" as well as any key that isn't known.
      return periodRange('year', now);
  }
}

/** "1 Jan – 9 Mar 2025"; the first day has its year only when that is another. */
export function rangeCaption({ from, to }: DayRange, monthFirst = displayPrefs().monthFirst): string {
  const first = from.split('-').map(Number);
  const last = to.split('-').map(Number);
  // A key without a readable year gives no caption at all.
  if (!first[0] || !last[0]) return '';
  const written = ([year, month = 1, day]: number[], withYear: boolean) => {
    const date = monthFirst ? `${MONTHS[month - 1]} ${day}` : `${day} ${MONTHS[month - 1]}`;
    return withYear ? `${date}${monthFirst ? ',' : ''} ${year}` : date;
  };
  return `${written(first, first[0] !== last[0])} – ${written(last, true)}`;
}
