/*
 * Works out which sectors of a flight belong together and words the result. `buildJourneys` first
 * reads each sector's times, then walks through them in stored order, joining a sector to the
 * current run when `layoverBetween` finds a stop and starting a new run when it doesn't. Nothing
 * is sorted, so the order of the stored list matters. The times are readings of local clocks
 * throughout, and the pass functions format them without converting.
 */
import { MONTHS, WEEKDAYS } from '@/core/dates/englishNames';
import { formatWallTime, wallClockDate, wallClockDayOffset } from '@/core/dates/wallClock';
import { plural } from '@/core/text/plural';
import type { BookingFlightSegment as StoredSector } from '@/records/bookings/BookingPackage';

import type { StoredList } from '../lines/ViewedPackage';

/** A reading of an airport's clock, held in the UTC fields. No time zone is ever applied to it. */
type Reading = Date | null;

export type TimedSector = StoredSector & {
  dep: Reading;
  arr: Reading;
  durationLabel: string;
  arrivalDayOffset: number;
};

/** The stop before a sector. */
export type JourneyLayover = { code: string; city: string; mins: number | null; label: string };

/** Sectors that are flown one after the other. */
export type FlightJourney = {
  key: string;
  /**
   * Null when the flight has a single journey, which needs no telling apart.
   */
  label: string | null;
  segments: TimedSector[];
  /** One for each sector after the first. */
  layovers: JourneyLayover[];
  origin: StoredSector['origin'];
  destination: StoredSector['destination'];
  departure: Reading;
  arrival: Reading;
  connectionsLabel: string | null;
  totalDurationLabel: string;
  arrivalDayOffset: number;
};

/**
 * Exclusive: a wait of 1439 minutes is a layover, one of 1440 begins a new journey.
 */
const LONGEST_LAYOVER_MINS = 1440;

export const passTime = (reading: Reading): string => formatWallTime(reading) || '--:--';

/** "Mon, 5 Jan". */
export function passDate(reading: Reading): string {
  // Only the UTC getters fit a `Reading`. The local ones would shift it by the device's time zone
  // and could name the wrong day.
  return reading ? `${WEEKDAYS[reading.getUTCDay()]}, ${reading.getUTCDate()} ${MONTHS[reading.getUTCMonth()]}` : '';
}

/**
 * Null means that one of the readings is missing, which callers must keep apart from a wait of 0
 * minutes.
 */
const minutesBetween = (from: Reading, to: Reading) => (from && to ? (to.getTime() - from.getTime()) / 60_000 : null);

/** "1h 30m", "2h", "45m"; nothing for a time that isn't known or doesn't run forward. */
function fmtDuration(minutes: number | null): string {
  if (minutes === null || minutes <= 0) return '';
  const hours = Math.floor(minutes / 60);
  const rest = minutes % 60;
  // Zero parts are dropped: 150 gives "2h 30m", 120 gives "2h" and 45 gives "45m".
  return [hours > 0 && `${hours}h`, rest > 0 && `${rest}m`].filter(Boolean).join(' ');
}

function enrichSegment(sector: StoredSector | null | undefined): TimedSector {
  const dep = wallClockDate(sector?.departureDateTime);
  const arr = wallClockDate(sector?.arrivalDateTime);
  // A stored duration goes first; the difference between the two clocks only fills in when it is
  // blank.
  const durationLabel = sector?.duration?.trim() || fmtDuration(minutesBetween(dep, arr));
  return { ...sector, dep, arr, durationLabel, arrivalDayOffset: wallClockDayOffset(dep, arr) };
}

/** Without times only a one-way flight is known to go on: any other may turn round there. */
function layoverBetween(before: TimedSector, next: TimedSector, tripType: unknown): JourneyLayover | null {
  const code = next.origin?.code;
  // Both sectors must name the same airport. A missing code never matches, not even another
  // missing one.
  if (!code || code !== before.destination?.code) return null;
  const mins = minutesBetween(before.arr, next.dep);
  // With both times known the trip type plays no part: a wait of 150 minutes connects on a round
  // trip too. A wait of zero or less, as from overlapping sectors, does not.
  const connects = mins === null ? tripType === 'one_way' : mins > 0 && mins < LONGEST_LAYOVER_MINS;
  return connects ? { code, city: next.origin?.city ?? '', mins, label: fmtDuration(mins) } : null;
}

function journeyLabel(index: number, count: number, tripType: unknown): string | null {
  if (count < 2) return null;
  // Three journeys on a round trip are numbered, since "Return" would fit only one of them.
  if (count === 2 && tripType === 'round_trip') return index === 0 ? 'Outbound' : 'Return';
  return `Journey ${index + 1}`;
}

/**
 * A journey still being built, with its outer sectors at hand for the ends and times.
 */
type Run = Pick<FlightJourney, 'segments' | 'layovers'> & { first: TimedSector; last: TimedSector };

export function buildJourneys(sectors: StoredList<StoredSector>, tripType?: string | null): FlightJourney[] {
  const runs: Run[] = [];
  for (const sector of (sectors ?? []).map(enrichSegment)) {
    // Undefined for the first sector, so `layover` is undefined too and a run is opened.
    const run = runs.at(-1);
    const layover = run && layoverBetween(run.last, sector, tripType);
    if (layover) {
      run.segments.push(sector);
      run.layovers.push(layover);
      // Has to move on with each sector, or the next one would be compared with the start of the
      // run. `segments` and `layovers` grow together, which keeps one layover for each sector
      // after the first.
      run.last = sector;
    } else runs.push({ segments: [sector], layovers: [], first: sector, last: sector });
  }
  // Done after the walk because the labels depend on the final number of runs. The index in the
  // key keeps two journeys between the same airports apart.
  return runs.map(({ segments, layovers, first, last }, index) => ({
    key: `${first.origin?.code || 'x'}-${last.destination?.code || 'x'}-${index}`,
    label: journeyLabel(index, runs.length, tripType),
    segments,
    layovers,
    origin: first.origin,
    destination: last.destination,
    departure: first.dep,
    arrival: last.arr,
    connectionsLabel: layovers.length > 0 ? plural(layovers.length, 'connection') : null,
    totalDurationLabel: fmtDuration(minutesBetween(first.dep, last.arr)),
    arrivalDayOffset: wallClockDayOffset(first.dep, last.arr),
  }));
}

/** "1h 35m layover in BOM (Mumbai)". */
export function describeLayover({ label, code, city }: JourneyLayover): string {
  // A stop of unknown length reads "Connection in BOM". The city is added only when it says more
  // than the code does.
  return [label ? `${label} layover` : 'Connection', code && `in ${code}`, city && city !== code && `(${city})`]
    .filter(Boolean)
    .join(' ');
}
