import { type DateValue, todayKey } from '@/core/dates/dayKey';

import { weekdayDay } from '../line/weekdayDay';
import { dateForDay } from '../package/tripDates';
import { readSpan } from './daySpan';

/** A transfer as the editor holds it or as a package stores it. */
type CoveringLine = {
  validityStartDay?: number;
  validityEndDay?: number;
  validity?: { startDay?: number; endDay?: number } | null;
  vehicleName?: string;
  serviceName?: string | null;
  vehicleType?: string;
};
type CoverageCard = { day: number; vehicles?: readonly CoveringLine[] };
type Cards = readonly CoverageCard[] | null | undefined;

/** A transfer that started on an earlier day. */
export type ContinuingTransport = { name: string; startDay: number; endDay: number };

function readingOf(line: CoveringLine): ContinuingTransport {
  const { start, end } = readSpan(
    line.validityStartDay ?? line.validity?.startDay,
    line.validityEndDay ?? line.validity?.endDay,
  );
  const name = (line.vehicleName || line.serviceName || line.vehicleType || 'Transport').trim();
  return { name, startDay: start, endDay: end };
}

function transportsOf(cards: Cards): ContinuingTransport[] {
  return (cards ?? []).flatMap(({ vehicles }) => (vehicles ?? []).map(readingOf));
}

export function daysWithTransport(cards: Cards): Set<number> {
  const days = new Set<number>();
  for (const { startDay, endDay } of transportsOf(cards)) {
    for (let day = startDay; day <= endDay; day += 1) days.add(day);
  }
  return days;
}

/** For each day, the transfers still running from an earlier one. */
export function continuingByDay(cards: Cards): Map<number, ContinuingTransport[]> {
  const byDay = new Map<number, ContinuingTransport[]>();
  for (const transport of transportsOf(cards)) {
    for (let day = transport.startDay + 1; day <= transport.endDay; day += 1) {
      byDay.set(day, [...(byDay.get(day) ?? []), transport]);
    }
  }
  return byDay;
}

/** Trip days that no transfer covers and that have no card of their own. @public */
export function daysStillMissing(cards: Cards, tripDays: number | null | undefined): number {
  const covered = daysWithTransport(cards);
  for (const { day } of cards ?? []) covered.add(Number(day));
  return Array.from({ length: tripDays || 0 }, (_, index) => index + 1).filter((day) => !covered.has(day)).length;
}

/** "Mon, 3 Mar" of a day key; anything else, a date with a time included, gives the empty text. @public */
export function stayDayLabel(dayKey: string): string {
  const isKey = /^\d{4}-\d{2}-\d{2}$/.test(dayKey) && !Number.isNaN(Date.parse(dayKey));
  return isKey ? weekdayDay(dayKey) : '';
}

/** @public */
export function dayDateLabel(tripStart: DateValue, dayNumber: number): string {
  const date = dateForDay(tripStart, dayNumber);
  return date ? weekdayDay(todayKey(date)) : '';
}
