/*
 * Turns a sector's stored departure and arrival into four editable strings and back again.
 * typedTimesOf fills the fields, withDepartureDay changes them when the departure day is picked,
 * and readTimes rebuilds the sector along with its errors and the line about the landing day. An
 * arrival day worked out from the clocks is returned beside the sector and never written into the
 * typed fields, so it keeps following the times.
 */
import { addDaysKey, type CalendarDayKey, daysBetweenKeys } from '@/core/dates/dayKey';
import type { FlightSector } from '@/models/flights/FlightSector';
import { arrivalDayFor, composeTime, parseClock, splitWallClock, withTypedTimes } from '@/models/flights/sectorTimes';
import { writeDay } from '@/ui/date/calendar';

/** A sector's times as they stand in their fields. An arrival day that only follows from the times is not among them. */
export type TypedTimes = { departureDay: string; departureTime: string; arrivalDay: string; arrivalTime: string };

/**
 * Both days belong to the trip.
 */
export type TripWindow = { first: CalendarDayKey; last: CalendarDayKey };

/**
 * A stored arrival comes back with its day filled in, so readTimes then treats that day as picked
 * and no longer works it out.
 */
export function typedTimesOf(sector: FlightSector): TypedTimes {
  const departure = splitWallClock(sector.departureDateTime);
  const arrival = splitWallClock(sector.arrivalDateTime);
  return {
    departureDay: departure.day,
    departureTime: departure.time,
    arrivalDay: arrival.day,
    arrivalTime: arrival.time,
  };
}

/** A picked arrival day keeps its distance from the departure. */
export function withDepartureDay(times: TypedTimes, departureDay: string): TypedTimes {
  // The shift is signed, so an earlier departure pulls the arrival back too.
  const shift = daysBetweenKeys(times.departureDay, departureDay);
  // An empty arrival day stays empty, which leaves it to be worked out in readTimes.
  return { ...times, departureDay, arrivalDay: times.arrivalDay && addDaysKey(times.arrivalDay, shift) };
}

/**
 * The lacksDay flag is separate from the day because an arrival may do without its own day while
 * the departure has one.
 */
function timeError(day: string, time: string, lacksDay: boolean): string | null {
  // Must come first: an empty time is an error only beside a day, and an empty pair is fine.
  if (!time.trim()) return day ? 'Add the time, or clear the day.' : null;
  if (!parseClock(time)) return 'Enter a 24-hour time, like 22:45.';
  return lacksDay ? 'Pick the day.' : null;
}

function offsetLine(offset: number, isImplied: boolean): string {
  if (offset > 0) return `Lands ${offset === 1 ? 'the next day' : `${offset} days later`} (+${offset})`;
  if (offset < 0) return `Lands the day before in local time (−${-offset})`;
  // Only a worked-out day gets the hint; someone who picked the same day needs no advice.
  return isImplied ? 'Same day as the departure — pick another day for an overnight flight.' : '';
}

/** A time that still reads as the stored one is handed back as it was stored. */
function composed(stored: string, day: string, time: string): string {
  // The typed clock is compared after parsing, so "115" still matches a stored 01:15 and the
  // stored string, seconds included, is kept.
  const was = splitWallClock(stored);
  return day && was.day === day && was.time === parseClock(time) ? stored : composeTime(day, time);
}

/** The sector that the fields describe, and what is to be said about them. */
export function readTimes(sector: FlightSector, times: TypedTimes) {
  const { departureDay, departureTime, arrivalTime } = times;
  // The departure is composed first because the implied arrival day is derived from it.
  const departureDateTime = composed(sector.departureDateTime, departureDay, departureTime);
  const arrivalClock = parseClock(arrivalTime);
  const arrivalDay =
    times.arrivalDay || (arrivalClock ? arrivalDayFor({ departureDateTime, arrivalDateTime: '' }, arrivalClock) : '');
  const arrivalDateTime = composed(sector.arrivalDateTime, arrivalDay, arrivalTime);
  // Stays 0 until both times are complete, so a half-filled pair is never said to land on another
  // day.
  const offset = departureDateTime && arrivalDateTime ? daysBetweenKeys(departureDay, arrivalDay) : 0;

  return {
    sector: withTypedTimes(sector, { departureDateTime, arrivalDateTime }),
    arrivalDay,
    offset,
    offsetLine: offsetLine(offset, !times.arrivalDay && !!arrivalClock && !!departureDay),
    departureError: timeError(departureDay, departureTime, !departureDay),
    arrivalError: timeError(arrivalDay, arrivalTime, !arrivalDay && !departureDay),
  };
}

export function outsideTrip(day: CalendarDayKey, trip: TripWindow | undefined): string[] {
  // Day keys are written year first with fixed widths, so comparing them as strings compares the
  // dates.
  if (!trip || !day || (day >= trip.first && day <= trip.last)) return [];
  return [`Departs ${writeDay(day)}, outside the trip (${writeDay(trip.first)} to ${writeDay(trip.last)}).`];
}
