/*
 * Collects warnings on one sector as texts to show. The checks are independent, so several can
 * come back at once, and each is skipped while a value it needs is missing.
 */
import { MAX_LOCAL_TIME_REVERSAL_MS, wallClockMs } from '@/core/dates/wallClock';

import type { StoredSector } from './FlightSector';

/** What is wrong with a sector. Local times of different airports are compared as written. */
export function sectorProblems(sector: StoredSector, previousArrival?: string | null): string[] {
  const problems: string[] = [];
  const from = sector.origin?.code?.trim();
  if (from && from === sector.destination?.code?.trim()) problems.push(`Origin and destination are both ${from}.`);

  const departure = wallClockMs(sector.departureDateTime);
  const arrival = wallClockMs(sector.arrivalDateTime);
  const landed = wallClockMs(previousArrival);
  // Equal times pass. A shift within the limit may come from crossing the date line, so it gets
  // the milder text.
  if (departure !== null && arrival !== null && arrival < departure) {
    problems.push(
      departure - arrival <= MAX_LOCAL_TIME_REVERSAL_MS
        ? 'Arrives earlier than it departs in local time — right only when it crosses the date line.'
        : 'Arrives before it departs. An overnight flight arrives on a later day.',
    );
  }
  // A departure at the very minute of the landing is accepted.
  if (departure !== null && landed !== null && departure < landed) {
    problems.push('Departs before the previous sector has landed.');
  }
  return problems;
}
