import { type DateValue, daysBetweenKeys } from '@/core/dates/dayKey';
import { joinLabels } from '@/core/text/joined';

import { nightRange } from './stayNights';

/** How stays lie on the trip's nights. Every list is ascending. */
export type StayCoverage = {
  coveredCount: number;
  coveredNights: number[];
  /** Nights of the trip without a hotel. */
  gapNights: number[];
  /** Nights with two hotels or more. */
  overlapNights: number[];
  /** Nights booked after the trip's last one. */
  outsideNights: number[];
};

/** Without a trip length there are neither gaps nor nights outside the trip. */
export function analyseStayCoverage(
  stays: readonly { nights?: readonly unknown[] | null }[],
  tripNights: unknown,
): StayCoverage {
  const hotels = new Map<number, number>();
  for (const stay of stays) {
    for (const night of new Set(stay.nights?.map(Number))) {
      if (Number.isInteger(night) && night >= 1) hotels.set(night, (hotels.get(night) ?? 0) + 1);
    }
  }

  const lastNight = Number(tripNights) || 0;
  const coveredNights = [...hotels.keys()].sort((a, b) => a - b);
  return {
    coveredCount: coveredNights.length,
    coveredNights,
    gapNights: nightRange(1, lastNight).filter((night) => !hotels.has(night)),
    overlapNights: coveredNights.filter((night) => (hotels.get(night) ?? 0) > 1),
    outsideNights: lastNight > 0 ? coveredNights.filter((night) => night > lastNight) : [],
  };
}

/** Ascending nights for reading: "1–3, 5 and 7". */
export function formatNightList(nights: readonly number[]): string {
  const runs: { first: number; last: number }[] = [];
  for (const night of nights) {
    const run = runs.at(-1);
    if (run && night === run.last + 1) run.last = night;
    else runs.push({ first: night, last: night });
  }
  return joinLabels(runs.map(({ first, last }) => (first === last ? `${first}` : `${first}–${last}`)));
}

/** "night 2", "nights 4–5". */
export const nightsText = (noun: string, nights: readonly number[]): string =>
  `${noun}${nights.length === 1 ? '' : 's'} ${formatNightList(nights)}`;

export type EarlyHotel = { index: number; name: string; checkInDate: string; daysEarly: number };

/** The hotels that begin before the party has left. */
export function hotelsBeforeDeparture(
  stays: readonly { hotelName?: string; checkInDate?: string }[],
  departure: DateValue,
): EarlyHotel[] {
  return stays.flatMap(({ hotelName, checkInDate = '' }, index) => {
    const daysEarly = daysBetweenKeys(checkInDate, departure);
    return daysEarly > 0 ? { index, name: hotelName || `Hotel ${index + 1}`, checkInDate, daysEarly } : [];
  });
}
