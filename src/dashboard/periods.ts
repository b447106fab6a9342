import { addDaysKey, type CalendarDayKey, firstInstantOf, todayKey, toKey } from '@/core/dates/dayKey';
import { MONTHS } from '@/core/dates/englishNames';
import { displayPrefs } from '@/core/settings/displayPrefs';

export type DashboardPeriod = 'month' | 'quarter' | 'year';

export type DayRange = { from: CalendarDayKey; to: CalendarDayKey };

export const PERIODS: readonly { value: DashboardPeriod; label: string }[] = [
  { value: 'month', label: 'This month' },
  { value: 'quarter', label: 'This quarter' },
  { value: 'year', label: 'This year' },
];

export const periodName = (period: DashboardPeriod): string =>
  PERIODS.find(({ value }) => value === period)?.label ?? '';

/** From the period's first day up to today, by the phone's calendar. */
export function periodRange(period: DashboardPeriod, now = new Date()): DayRange {
  const month = now.getMonth();
  const first = { year: 0, quarter: month - (month % 3), month }[period];
  return { from: toKey(now.getFullYear(), first + 1, 1), to: todayKey(now) };
}

export const trendInterval = (period: DashboardPeriod) =>
  (({ month: 'daily', quarter: 'weekly', year: 'monthly' }) as const)[period];

/** A bucket's key as an axis shows it: "7 Mar" or "Mar 7", "Mar", "Wk 9". */
export function periodLabel(key: string): string {
  const [, month, day] = /^\d{4}-(\d{2})(?:-(\d{2}))?$/.exec(key) ?? [];
  const name = MONTHS[Number(month) - 1];
  if (name && day) return displayPrefs().monthFirst ? `${name} ${Number(day)}` : `${Number(day)} ${name}`;
  if (name) return name;
  const [, week] = /^\d{4}-W(\d{1,2})$/.exec(key) ?? [];
  return week ? `Wk ${Number(week)}` : key;
}

/** Today and the days after it, as instants between which their trips are stored. */
export function departingWindow(now = new Date(), days = 7) {
  const today = todayKey(now);
  const dayAfter = firstInstantOf(addDaysKey(today, days + 1)).getTime();
  return { startDate: firstInstantOf(today).toISOString(), endDate: new Date(dayAfter - 1).toISOString() };
}
