/*
 * Orders, dates and words the days of an itinerary, with no drawing of its own. Stored fields may
 * be missing or of the wrong type, and the texts come back empty when there is nothing to say.
 * Callers sort with `sortedDays` before they pass a position to `dayDate`, because an unnumbered
 * day is dated by its place in that order. `tripNights` is the one measure of a trip's length, and
 * `coverageNote` compares it with the days written.
 */
import { addDaysKey, type CalendarDayKey, dayKey, daysBetweenKeys } from '@/core/dates/dayKey';
import { toNumber } from '@/core/money/toNumber';
import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import type { Stored } from '@/core/values/Stored';
import { entriesOf } from '@/models/line/entriesOf';
import { toNum } from '@/models/line/toNum';

import { dotted } from '../lines/dotted';
import { dayOfInstant, formatDayAndMonth } from '../lines/lineDates';
import { sumOver } from '../lines/lineMoney';
import type { StoredList } from '../lines/ViewedPackage';

export type DayActivity = Stored<{
  _id: string;
  name: string;
  description: string;
  timeOfDay: string;
  duration: string | number;
  optional: boolean;
}>;

/** A day of a quotation's or a booking's itinerary, as stored. */
export type ViewedDay = Stored<{
  _id: string;
  dayNumber: unknown;
  date: string;
  title: string;
  /** Rich text. */
  description: string;
  activities: StoredList<DayActivity>;
  /**
   * The values are unknown because stored data may hold something other than a boolean, and
   * `mealsOf` accepts nothing but `true`.
   */
  meals: Partial<Record<(typeof MEALS)[number][0], unknown>>;
  overnightStay: Stored<{ hotelReference: string; city: string }>;
  transportationNote: string;
  imageAssetId: string;
  imageBlobName: string;
  featureImage: string;
  images: readonly unknown[];
}>;

export type ViewedTrip = Stored<{
  startDate: string;
  endDate: string;
  numberOfNights: unknown;
  destinations: readonly string[];
}>;

type Trip = ViewedTrip | null | undefined;

const MEALS = [
  ['breakfast', 'Breakfast'],
  ['lunch', 'Lunch'],
  ['dinner', 'Dinner'],
] as const;

/**
 * Null means no number, so callers that use `??` keep a stored 0 as 0.
 */
export const numberOf = ({ dayNumber }: ViewedDay): number | null => toNumber(dayNumber);

/** By their numbers; the days without one follow in their own order. */
export function sortedDays(days: StoredList<ViewedDay>): ViewedDay[] {
  // Days without a number share the largest safe integer, so they compare as equal and the stable
  // sort keeps their order. Infinity would not do, as subtracting it from itself gives NaN.
  const place = (day: ViewedDay) => numberOf(day) ?? Number.MAX_SAFE_INTEGER;
  return entriesOf(days).sort((a, b) => place(a) - place(b));
}

/** Null when neither a count nor the dates tell. */
export function tripNights(trip: Trip): number | null {
  const stored = toNum(trip?.numberOfNights);
  // A count below 1 is taken as not given, so 0 nights with dates from 1 to 2 March come out as 1
  // night.
  if (stored >= 1) return stored;
  const start = dayKey(trip?.startDate);
  const end = dayKey(trip?.endDate);
  // Day keys compare as text, and an empty end sorts before any start, so it gives null. The same
  // day twice gives 0 nights, which is a known length and not null.
  return start && end >= start ? daysBetweenKeys(start, end) : null;
}

export type DatedDay = { date: CalendarDayKey; source: 'stored' | 'derived' | 'none' };

export function dayDate(day: ViewedDay, tripStart: string | null | undefined, position = 0): DatedDay {
  // A stored date wins over the count from the trip's start, but only if `dayKey` can read it.
  if (dayKey(day.date)) return { date: dayKey(day.date), source: 'stored' };
  const start = dayKey(tripStart);
  if (!start) return { date: '', source: 'none' };
  const number = numberOf(day) ?? 0;
  // Day 1 is the start itself, so day 4 from 31 October is three days on, 3 November. Numbers
  // below 1 give way to `position`, which already counts from zero.
  return { date: addDaysKey(start, number >= 1 ? number - 1 : position), source: 'derived' };
}

export const mealsOf = ({ meals }: ViewedDay): string[] =>
  MEALS.filter(([key]) => meals?.[key] === true).map(([, label]) => label);

/**
 * The empty string also serves as "no stay": `describeItinerary` filters the plan by the truth of
 * this text.
 */
export const describeOvernight = ({ overnightStay: stay }: ViewedDay): string =>
  joined([stay?.hotelReference, stay?.city]);

const activitiesText = (count: number) => (count > 0 ? plural(count, 'activity', 'activities') : '');

const activityCount = ({ activities }: ViewedDay) => entriesOf(activities).length;

/** "Night in Sea View, Goa · 2 activities · Breakfast, Dinner included". */
export function describeDayLine(day: ViewedDay): string {
  const overnight = describeOvernight(day);
  const meals = mealsOf(day).join(', ');
  return dotted(overnight && `Night in ${overnight}`, activitiesText(activityCount(day)), meals && `${meals} included`);
}

/** "3 with an overnight stay · 7 activities". */
export function describeItinerary(plan: readonly ViewedDay[]): string {
  const overnights = plan.filter(describeOvernight).length;
  const held = dotted(
    overnights > 0 && `${overnights} with an overnight stay`,
    activitiesText(sumOver(plan, activityCount)),
  );
  return held || 'Descriptions only';
}

/** Says so when the plan is longer or shorter than the trip. */
export function coverageNote(plan: readonly ViewedDay[], trip: Trip): string {
  const nights = tripNights(trip);
  // Five nights make six days, so a plan of six days needs no note, nor does a trip of unknown
  // length or an empty plan.
  if (plan.length === 0 || nights === null || nights + 1 === plan.length) return '';
  return `The trip runs ${plural(nights + 1, 'day')}; the itinerary describes ${plural(plan.length, 'day')}.`;
}

/** "Drafted with AI · updated 5 Mar." */
export function provenanceNote(isAiDraft: boolean, lastUpdated: string | null | undefined): string {
  const updated = formatDayAndMonth(dayOfInstant(lastUpdated));
  // Without a readable date only the AI origin is left to mention, and without that the note is
  // empty.
  if (!updated) return isAiDraft ? 'Drafted with AI.' : '';
  return isAiDraft ? `Drafted with AI · updated ${updated}.` : `Updated ${updated}.`;
}
