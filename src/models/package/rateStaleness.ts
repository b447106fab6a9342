// The app does not use it yet: whether a rate taken down earlier still holds.
import { diffCalendarDays } from '@/core/dates/calendarDays';
import type { DateValue } from '@/core/dates/dayKey';
import { BRITISH_MONTHS } from '@/core/dates/englishNames';

import { toDate } from './tripDates';

/**
 * Severity warn goes only with a trip two or more months off; reason is null when the rate is
 * fresh.
 */
export type RateStaleness = { stale: boolean; severity: 'none' | 'info' | 'warn'; reason: string | null };

type CapturedRate = { capturedAt?: DateValue; capturedForDates?: { startDate?: DateValue } | null };

const RATE_STALE_AFTER_DAYS = 30;

const FRESH: RateStaleness = { stale: false, severity: 'none', reason: null };

/**
 * Counts months on one running scale, so a turn of the year is one step: December 2024 is 24299,
 * January 2025 is 24300.
 */
const monthNumber = (date: Date) => date.getFullYear() * 12 + date.getMonth();

/** Whether a rate taken down earlier still fits the trip: another month outweighs its age. */
export function assessRateStaleness(
  rate: CapturedRate | null | undefined,
  tripStart: DateValue,
  now: Date = new Date(),
): RateStaleness {
  const trip = toDate(tripStart);
  const pricedFor = toDate(rate?.capturedForDates?.startDate);
  // Needs both dates. With either missing, or both in the same month, the decision falls to the
  // age of the rate below.
  if (trip && pricedFor) {
    const monthsApart = Math.abs(monthNumber(trip) - monthNumber(pricedFor));
    if (monthsApart >= 2) {
      const month = `${BRITISH_MONTHS[pricedFor.getMonth()]} ${pricedFor.getFullYear()}`;
      return { stale: true, severity: 'warn', reason: `Priced for ${month} — this trip is a different season` };
    }
    if (monthsApart === 1) return { stale: true, severity: 'info', reason: 'Priced for a different month' };
  }

  const age = diffCalendarDays(now, toDate(rate?.capturedAt));
  // An unknown age counts as fresh, and so does exactly 30 days; day 31 is the first stale one.
  if (age === null || age <= RATE_STALE_AFTER_DAYS) return FRESH;
  return { stale: true, severity: 'info', reason: `Rate is ${age} days old` };
}
