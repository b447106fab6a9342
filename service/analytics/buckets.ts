/*
 * Turns the dates of a request into day ranges, sorts dated facts into them, and holds the small
 * statistics the figures share. Days are handled as YYYY-MM-DD text, which sorts in calendar
 * order, so ranges can be compared as strings. A missing result is null and not zero, so that
 * callers can tell "nothing to compare" from "no change".
 */
import { addDaysKey, daysBetweenKeys, keyToUtc, twoDigits } from '@/core/dates/dayKey';
import type { DayRange } from '@/dashboard/periods';

import { refuse } from '../answers';
import type { Call } from '../World';
import type { Fact } from './history';

const DAY = /^\d{4}-\d{2}-\d{2}$/;

/**
 * Both ends belong to the range, so one and the same day has length 1.
 */
export const lengthOf = ({ from, to }: DayRange): number => daysBetweenKeys(from, to) + 1;

/** The period asked for, and the one of the same length just before it. */
export function periodsAsked(c: Call): [DayRange, DayRange] {
  const { from = '', to = '' } = c.req.query();
  if (!DAY.test(from) || !DAY.test(to) || to < from) refuse(422, 'Name the first and the last day.');
  // For 10 to 16 March the length is 7, and the earlier period runs from 3 to 9 March.
  return [
    { from, to },
    { from: addDaysKey(from, -lengthOf({ from, to })), to: addDaysKey(from, -1) },
  ];
}

export const within = <F extends Fact>(facts: readonly F[], { from, to }: DayRange): F[] =>
  facts.filter(({ day }) => day >= from && day <= to);

export function groupBy<Item>(items: readonly Item[], keyOf: (item: Item) => string): Map<string, Item[]> {
  const groups = new Map<string, Item[]>();
  for (const item of items) {
    const group = groups.get(keyOf(item));
    if (group) group.push(item);
    else groups.set(keyOf(item), [item]);
  }
  // A Map keeps the order of insertion, so groups stand in the order they were first met;
  // inBuckets relies on this for its time order.
  return groups;
}

/** A week belongs to the year of its Thursday. */
function weekOf(day: string): string {
  // Adding 6 modulo 7 makes Monday 0 and Sunday 6. Friday 2027-01-01 is 4, so its Thursday is
  // 2026-12-31; that lies 364 days after 1 January 2026, which gives 2026-W53.
  const thursday = addDaysKey(day, 3 - ((new Date(keyToUtc(day)).getUTCDay() + 6) % 7));
  const year = thursday.slice(0, 4);
  return `${year}-W${twoDigits(Math.floor(daysBetweenKeys(`${year}-01-01`, thursday) / 7) + 1)}`;
}

const bucketOf = (day: string, interval: string) =>
  interval === 'daily' ? day : interval === 'weekly' ? weekOf(day) : day.slice(0, 7);

/** Every bucket of the range, the empty ones too. */
export function inBuckets<F extends Fact>(facts: readonly F[], range: DayRange, interval: string): [string, F[]][] {
  const byDay = groupBy(facts, ({ day }) => day);
  const days = Array.from({ length: lengthOf(range) }, (_, i) => addDaysKey(range.from, i));
  // The days are grouped and not the facts, so a bucket without facts still appears. Weeks or
  // months cut by the range hold only the days inside it.
  return [...groupBy(days, (day) => bucketOf(day, interval))].map(([key, own]) => [
    key,
    own.flatMap((day) => byDay.get(day) ?? []),
  ]);
}

export const tenths = (value: number): number => Math.round(value * 10) / 10;

export const percentOf = (part: number, whole: number): number | null => (whole ? tenths((part / whole) * 100) : null);

/**
 * Divides by the absolute value so that the sign stays right after a loss: from -200 to 100 is
 * 150, not -150. A zero before gives null.
 */
export const growth = (now: number, before: number): number | null => percentOf(now - before, Math.abs(before));

export const count = <Item>(items: readonly Item[], holds: (item: Item) => unknown): number =>
  items.filter(holds).length;

export function median(values: readonly (number | null)[]): number | null {
  const sorted = values.filter((value) => value !== null).sort((a, b) => a - b);
  // With an even count this takes the upper of the two middle values: 1, 2, 3, 4 gives 3. An empty
  // list gives null.
  return sorted[Math.floor(sorted.length / 2)] ?? null;
}
