import { toDateInputValue } from '@/core/dates/calendarDays';
import { type DateValue, dayKeyToIso, todayKey } from '@/core/dates/dayKey';
import { composeWallClock } from '@/core/dates/wallClock';

import { addDays, dateForDay, dateForNight, toDate } from './tripDates';

const isoText = (day: Date | null): string | null => day && dayKeyToIso(todayKey(day));

/** The days with their dates; a day without a number takes the one of its place in the list. */
export function deriveItineraryDates<Day extends { dayNumber?: unknown }>(
  days: readonly Day[] | null | undefined,
  tripStart: DateValue,
): readonly (Day & { date?: string | null })[] {
  const start = toDate(tripStart);
  if (!Array.isArray(days) || !start) return days ?? [];
  return days.map((day, index) => ({ ...day, date: isoText(dateForDay(start, day.dayNumber || index + 1)) }));
}

type DatedStay = {
  nights?: readonly unknown[] | null;
  rooms?: readonly { nights?: readonly unknown[] | null }[] | null;
};

/**
 * The stay with the dates of its nights. A night list with a hole still runs to the morning after its last night.
 * @public
 */
export function deriveAccommodationDates<Stay extends DatedStay>(stay: Stay, tripStart: DateValue): Stay {
  const nights = (stay.nights ?? [])
    .map(Number)
    .filter((night) => Number.isFinite(night) && night >= 1)
    .sort((a, b) => a - b);
  const checkIn = dateForNight(tripStart, nights[0]);
  const checkOut = addDays(dateForNight(tripStart, nights.at(-1)), 1);
  if (!checkIn || !checkOut) return stay;

  return {
    ...stay,
    checkInDate: isoText(checkIn),
    checkOutDate: isoText(checkOut),
    totalNights: nights.length,
    ...(stay.rooms && {
      rooms: stay.rooms.map((room) => ({ ...room, nights: room.nights?.length ? room.nights : nights })),
    }),
  };
}

type DatedTransport = { validity?: { startDay?: unknown; endDay?: unknown } | null };

/** The line with the dates of its first and last day of service. @public */
export function deriveTransportationDates<Line extends DatedTransport>(
  line: Line,
  tripStart: DateValue,
): Line & { serviceDates?: { startDate: string | null; endDate: string | null } } {
  const start = toDate(tripStart);
  if (!start) return line;
  const startDay = Number(line.validity?.startDay) || 1;
  const endDay = Number(line.validity?.endDay) || startDay;
  return {
    ...line,
    serviceDates: { startDate: isoText(dateForDay(start, startDay)), endDate: isoText(dateForDay(start, endDay)) },
  };
}

type PlannedSector = {
  _dayNumber?: unknown;
  _departureTime?: string | null;
  _arrivalTime?: string | null;
  _arrivalDayOffset?: unknown;
  departureDateTime?: string | null;
  arrivalDateTime?: string | null;
};

/** The flight with the times of those sectors that are planned by trip day. @public */
export function deriveFlightDates<Flight extends { segments?: readonly PlannedSector[] | null }>(
  flight: Flight,
  tripStart: DateValue,
): Flight {
  const start = toDate(tripStart);
  const sectors = flight.segments;
  if (!start || !Array.isArray(sectors)) return flight;

  const timed = sectors.map((sector: PlannedSector) => {
    const departure = dateForDay(start, sector._dayNumber);
    if (!departure) return sector;
    const arrival = addDays(departure, Number(sector._arrivalDayOffset) || 0);
    return {
      ...sector,
      departureDateTime: composeWallClock(toDateInputValue(departure), sector._departureTime || undefined),
      arrivalDateTime: composeWallClock(toDateInputValue(arrival), sector._arrivalTime || undefined),
    };
  });
  return timed.some((sector, index) => sector !== sectors[index]) ? { ...flight, segments: timed } : flight;
}

/** The rows with the day each falls due; a row left blank is due on the day the trip starts. @public */
export function deriveInstallmentDueDates<Row extends { daysBeforeDeparture?: unknown }>(
  rows: readonly Row[] | null | undefined,
  tripStart: DateValue,
): readonly (Row & { dueDate?: string | null })[] {
  const start = toDate(tripStart);
  if (!Array.isArray(rows) || !start) return rows ?? [];
  return rows.map((row) => {
    const daysBefore = Number(row.daysBeforeDeparture);
    return daysBefore >= 0 ? { ...row, dueDate: isoText(addDays(start, -daysBefore)) } : row;
  });
}
