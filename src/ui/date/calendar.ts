import { type CalendarDayKey, daysBetweenKeys, keyToUtc, toKey } from '@/core/dates/dayKey';
import { formatDay } from '@/core/dates/formatDate';

/** A month as "YYYY-MM", the start of its days' keys. */
export type MonthKey = string;

/** The earliest and the latest day that may be picked, both included. Keys compare as texts. */
export interface DayBounds {
  min?: CalendarDayKey;
  max?: CalendarDayKey;
}

const DAYS_IN_WEEK = 7;
const YEARS_BACK = 110;
const YEARS_AHEAD = 20;

const monthOf = (key: CalendarDayKey): MonthKey => key.slice(0, 7);
const yearOf = (key: CalendarDayKey | MonthKey) => Number(key.slice(0, 4));

export function shiftMonth(from: MonthKey | CalendarDayKey, months: number): MonthKey {
  const count = yearOf(from) * 12 + Number(from.slice(5, 7)) - 1 + months;
  return monthOf(toKey(Math.floor(count / 12), (count % 12) + 1, 1));
}

/** The month's rows from Monday to Sunday, with null where a cell lies outside the month. */
export function monthWeeks(month: MonthKey): (CalendarDayKey | null)[][] {
  const first = `${month}-01`;
  const days = daysBetweenKeys(first, `${shiftMonth(month, 1)}-01`);
  const before = (new Date(keyToUtc(first)).getUTCDay() + 6) % DAYS_IN_WEEK;
  return Array.from({ length: Math.ceil((before + days) / DAYS_IN_WEEK) }, (_, week) =>
    Array.from({ length: DAYS_IN_WEEK }, (_, weekday) => {
      const day = week * DAYS_IN_WEEK + weekday - before + 1;
      return day > 0 && day <= days ? toKey(yearOf(month), Number(month.slice(5, 7)), day) : null;
    }),
  );
}

export function isWithin(day: CalendarDayKey, { min, max }: DayBounds): boolean {
  return !(min && day < min) && !(max && day > max);
}

/** Whether any day of the month may be picked. */
export function isMonthWithin(month: MonthKey, { min, max }: DayBounds): boolean {
  return !(min && month < monthOf(min)) && !(max && month > monthOf(max));
}

/** The month that a picker shows first. */
export function openingMonth(
  value: CalendarDayKey | null | undefined,
  opensOn: CalendarDayKey | undefined,
  { min, max }: DayBounds,
  today: CalendarDayKey,
): MonthKey {
  if (value || opensOn) return monthOf(value || opensOn || '');
  if (min && min > today) return monthOf(min);
  return monthOf(max && max < today ? max : today);
}

export function pickableYears({ min, max }: DayBounds, today: CalendarDayKey): number[] {
  const first = min ? yearOf(min) : yearOf(today) - YEARS_BACK;
  const last = max ? yearOf(max) : yearOf(today) + YEARS_AHEAD;
  return Array.from({ length: Math.max(1, last - first + 1) }, (_, index) => first + index);
}

/** The same month of another year, or the nearest one that has days to pick. */
export function monthInYear(month: MonthKey, year: number, { min, max }: DayBounds): MonthKey {
  const wanted = shiftMonth(month, (year - yearOf(month)) * 12);
  if (min && wanted < monthOf(min)) return monthOf(min);
  return max && wanted > monthOf(max) ? monthOf(max) : wanted;
}

/** The day with its year, which `formatDay` leaves out in the year of its reference time. */
export function writeDay(day: CalendarDayKey | null | undefined): string {
  return day ? formatDay(day, new Date(yearOf(day) - 1, 0)) : '';
}
