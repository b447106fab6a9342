// The app does not use it yet: travel dates written out, as in "2nd Mar - 5th Mar 2026".
import { plural } from '../text/plural';
import { startOfLocalDay } from './calendarDays';
import { DAY_MS, type DateValue } from './dayKey';
import { FULL_WEEKDAYS, MONTHS, WEEKDAYS } from './englishNames';

export type DateOrder = 'DMY' | 'MDY' | 'YMD';

function ordinal(day: number): string {
  const suffix = day > 10 && day < 14 ? 'th' : (['th', 'st', 'nd', 'rd'][day % 10] ?? 'th');
  return `${day}${suffix}`;
}

function orderOf(format: string | null | undefined): DateOrder {
  if (format === 'MM/DD/YYYY') return 'MDY';
  return format === 'YYYY-MM-DD' ? 'YMD' : 'DMY';
}

/** "2nd Mar 2026", "Mar 2nd, 2026" or "2026 Mar 2nd". */
export function formatDateWithOrder(value: DateValue, order: DateOrder, withYear: boolean): string {
  const date = startOfLocalDay(value);
  if (!date) return '';
  const day = ordinal(date.getDate());
  const month = MONTHS[date.getMonth()];
  const year = date.getFullYear();
  if (order === 'DMY') return `${day} ${month}${withYear ? ` ${year}` : ''}`;
  if (order === 'MDY') return `${month} ${day}${withYear ? `, ${year}` : ''}`;
  return `${withYear ? `${year} ` : ''}${month} ${day}`;
}

function readRange(start: DateValue, end: DateValue): [Date, Date] {
  const first = startOfLocalDay(start);
  const last = startOfLocalDay(end);
  if (!first || !last) throw new Error('Both start and end must be valid dates');
  return [first, last];
}

const sameYear = (a: Date, b: Date) => a.getFullYear() === b.getFullYear();
const sameMonth = (a: Date, b: Date) => sameYear(a, b) && a.getMonth() === b.getMonth();

function withWeekdays(first: Date, last: Date, weekdays: string[], order: DateOrder, startYear: boolean): string {
  const from = `${weekdays[first.getDay()]}, ${formatDateWithOrder(first, order, startYear)}`;
  return `${from} - ${weekdays[last.getDay()]}, ${formatDateWithOrder(last, order, true)}`;
}

/** "Mon, 2nd Mar - Thu, 5th Mar 2026". Like the other range texts here, throws when a date is missing or invalid. */
export function formatDateRange(start: DateValue, end: DateValue): string {
  const [first, last] = readRange(start, end);
  return withWeekdays(first, last, WEEKDAYS, 'DMY', !sameYear(first, last));
}

/** "Monday, 2nd Mar 2026 - Thursday, 5th Mar 2026". */
export function formatDateRangeFull(start: DateValue, end: DateValue): string {
  const [first, last] = readRange(start, end);
  return withWeekdays(first, last, FULL_WEEKDAYS, 'DMY', true);
}

/** The range in the order of a date format such as "MM/DD/YYYY". */
export function formatDateRangeWithFormat(
  start: DateValue,
  end: DateValue,
  format?: string | null,
  { includeDayName = true, fullDayName = false }: { includeDayName?: boolean; fullDayName?: boolean } = {},
): string {
  const [first, last] = readRange(start, end);
  const order = orderOf(format);
  if (includeDayName) {
    return withWeekdays(first, last, fullDayName ? FULL_WEEKDAYS : WEEKDAYS, order, !sameMonth(first, last));
  }
  // The year stands at the end of the range, or at its start where it comes first in a date.
  const yearFirst = order === 'YMD';
  const oneYear = sameYear(first, last);
  const from = formatDateWithOrder(first, order, yearFirst || !oneYear);
  if (yearFirst && sameMonth(first, last)) return `${from} - ${ordinal(last.getDate())}`;
  return `${from} - ${formatDateWithOrder(last, order, !yearFirst || !oneYear)}`;
}

/** The time that the phone's clock shows, on a line without clock changes: these must not add a night. */
function clockTime(value: DateValue): number {
  if (value === undefined || value === null || value === '') return Number.NaN;
  const date = new Date(value);
  const time = date.getTime();
  return time % DAY_MS === 0 ? time : time - date.getTimezoneOffset() * 60_000;
}

export function getDateRangeDuration(start: DateValue, end: DateValue): { days: number; nights: number } {
  const nights = Math.ceil(Math.abs(clockTime(end) - clockTime(start)) / DAY_MS);
  return Number.isNaN(nights) ? { days: 0, nights: 0 } : { days: nights + 1, nights };
}

/** "Mon, 2nd Mar - Thu, 5th Mar 2026 (4 days, 3 nights)". */
export function formatDateRangeWithDuration(start: DateValue, end: DateValue): string {
  const { days, nights } = getDateRangeDuration(start, end);
  return `${formatDateRange(start, end)} (${plural(days, 'day')}, ${plural(nights, 'night')})`;
}
