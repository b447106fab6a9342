import { addDaysKey, type CalendarDayKey } from '@/core/dates/dayKey';
import { formatDay } from '@/core/dates/formatDate';

import { tripDayCount } from '../line/tripDays';
import { type ContinuingTransport, continuingByDay } from './dayCoverage';
import type { TransportLine } from './TransportLine';

export type TransportDayCard<Line extends TransportLine = TransportLine> = { day: number; vehicles: Line[] };
export type TransportDayRow<Line extends TransportLine = TransportLine> = {
  day: number;
  lines: Line[];
  continuing: ContinuingTransport[];
};

/** In the order of their first days; lines of one day stay as they were arranged. */
export function byDay<Line extends TransportLine>(lines: readonly Line[]): Line[] {
  return [...lines].sort((a, b) => a.validityStartDay - b.validityStartDay);
}

/** One card for each day on which a line starts. */
export function dayCards<Line extends TransportLine>(lines: readonly Line[]): TransportDayCard<Line>[] {
  const cards = new Map<number, Line[]>();
  for (const line of byDay(lines)) {
    const day = line.validityStartDay;
    cards.set(day, [...(cards.get(day) ?? []), line]);
  }
  return [...cards].map(([day, vehicles]) => ({ day, vehicles }));
}

/** One row for each day of the trip, and for the days beyond it on which a line starts. */
export function dayRows<Line extends TransportLine>(trip: {
  transport: readonly Line[];
  nights: number;
}): TransportDayRow<Line>[] {
  const cards = dayCards(trip.transport);
  const continuing = continuingByDay(cards);
  const length = Math.max(tripDayCount(trip.nights), cards.at(-1)?.day ?? 0);
  return Array.from({ length }, (_, index) => {
    const day = index + 1;
    const lines = cards.find((card) => card.day === day)?.vehicles ?? [];
    return { day, lines, continuing: continuing.get(day) ?? [] };
  });
}

export function dayDate(tripStart: CalendarDayKey, dayNumber: number, now: Date = new Date()): string {
  return tripStart ? formatDay(addDaysKey(tripStart, dayNumber - 1), now) : '';
}
