// The app does not use it yet: texts of the booking card as the web application draws it; the phone's is `src/booking/list/BookingCard.tsx`.
import { DAY_MS, type DateValue, readDate, twoDigits } from '@/core/dates/dayKey';
import { MONTHS, WEEKDAYS } from '@/core/dates/englishNames';
import { formatDateRange } from '@/core/dates/formatDateRange';

import type { AnyBooking } from '../AnyBooking';
import type { BookingPassenger } from '../Booking';
import type { BookingFlight } from '../BookingPackage';
import { listIn } from '../form/storedFields';

/** `dietary` has each requirement once. */
export type SpecialRequests = { requests: string[]; dietary: string[] };

/** `ticketed` counts the flights with a booking reference. */
export type FlightSummary = { total: number; ticketed: number; airlines: string[] };

/** `value` holds the days. */
export type TimeRemaining = { type: 'days'; value: number; text: string } | { type: 'timer'; text: string };

const HOUR_MS = 3_600_000;
const MINUTE_MS = 60_000;

const distinct = <Value>(values: readonly Value[]): Value[] => [...new Set(values)];
const trimmed = (value: unknown) => (typeof value === 'string' ? value.trim() : '');

/** Where the bookings go, in the order of the alphabet. */
export function collectDestinations(bookings?: readonly AnyBooking[] | null): string[] {
  const destinations = (bookings ?? []).flatMap(({ tripDetails, destination, quotationSnapshot }) => [
    ...listIn(tripDetails?.destinations),
    destination,
    quotationSnapshot?.overview?.destination,
  ]);
  return distinct(destinations.map(trimmed).filter(Boolean)).sort((a, b) => a.localeCompare(b));
}

export function collectSpecialRequests(passengers?: readonly BookingPassenger[] | null): SpecialRequests {
  const travellers = listIn(passengers);
  return {
    requests: travellers.map(({ specialRequests }) => trimmed(specialRequests)).filter(Boolean),
    dietary: distinct(
      travellers
        .flatMap(({ dietaryRequirements }) => listIn(dietaryRequirements))
        .filter((requirement) => requirement && requirement !== 'none'),
    ),
  };
}

export function summariseFlights(flights?: readonly BookingFlight[] | null): FlightSummary | null {
  const booked = listIn(flights);
  if (booked.length === 0) return null;
  return {
    total: booked.length,
    ticketed: booked.filter(({ pnr }) => String(pnr ?? '').trim()).length,
    airlines: distinct(booked.flatMap(({ airlineName }) => airlineName || [])),
  };
}

/** "3 days to go", "2h 5m to departure", and "Imminent" from the last minute on. */
export function getTimeRemaining(departure: DateValue, now: Date = new Date()): TimeRemaining {
  if (!departure) return { type: 'timer', text: '--' };
  const left = (readDate(departure)?.getTime() ?? 0) - now.getTime();
  const days = Math.floor(left / DAY_MS);
  if (days > 0) return { type: 'days', value: days, text: `${days} ${days === 1 ? 'day' : 'days'} to go` };
  const hours = Math.floor(left / HOUR_MS);
  const minutes = Math.floor((left % HOUR_MS) / MINUTE_MS);
  if (hours > 0) return { type: 'timer', text: `${hours}h ${minutes}m to departure` };
  return { type: 'timer', text: minutes > 0 ? `${minutes}m to departure` : 'Imminent' };
}

/** Empty unless both dates can be read. */
export function formatTravelDates(start: DateValue, end: DateValue): string {
  return readDate(start) && readDate(end) ? formatDateRange(start, end) : '';
}

/** "Mon, Jan 5, 2026", whatever the user's date format. @public */
export function formatDate(value: DateValue): string {
  const date = readDate(value);
  if (!date) return '';
  return `${WEEKDAYS[date.getDay()]}, ${MONTHS[date.getMonth()]} ${date.getDate()}, ${date.getFullYear()}`;
}

/** "09:05 AM", whatever the user's clock. @public */
export function formatTime(value: DateValue): string {
  const date = readDate(value);
  if (!date) return '';
  const hour = date.getHours();
  return `${twoDigits(hour % 12 || 12)}:${twoDigits(date.getMinutes())} ${hour < 12 ? 'AM' : 'PM'}`;
}
