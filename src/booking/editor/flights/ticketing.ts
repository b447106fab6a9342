/*
 * Reads and writes the ticketing fields of a flight. Numbers go from pasted text to a list without
 * duplicates, and are counted for the labels and checks. The time of issue is split into a day and
 * a time for editing and composed back into an ISO string for storing, both on the device's local
 * clock, so an untouched value returns as it was.
 */
import { type CalendarDayKey, type DateValue, readDate, todayKey, twoDigits } from '@/core/dates/dayKey';
import { plural } from '@/core/text/plural';
import { parseClock } from '@/models/flights/sectorTimes';

type Tickets = { ticketNumbers: readonly string[]; ticketedAt: string | null; quantity: number };

/** When the tickets were issued, as it stands in its fields: on the phone's clock. */
export type IssuedAt = { day: CalendarDayKey; time: string };

export const numberedTickets = ({ ticketNumbers }: Tickets): number =>
  ticketNumbers.filter((number) => number.trim()).length;

export const isTicketed = (flight: Tickets): boolean => numberedTickets(flight) > 0 || !!flight.ticketedAt;

/** "2 e-tickets", "1 of 3 e-tickets", or nothing without numbers. */
export function ticketCount(flight: Tickets): string {
  const numbered = numberedTickets(flight);
  // A quantity of 0 still counts as one ticket. More numbers than tickets is not capped: 3 on 2
  // reads "3 of 2 e-tickets".
  const tickets = Math.max(1, flight.quantity || 1);
  if (numbered === 0) return '';
  return numbered === tickets ? plural(numbered, 'e-ticket') : `${numbered} of ${tickets} e-tickets`;
}

/** Several may be pasted at once. */
export const parseTicketNumbers = (typed: string): string[] =>
  [...new Set(typed.toUpperCase().split(/[\s,;]+/))].filter(Boolean);

/**
 * Stored numbers keep their order and their own repeats; only new ones are added at the end. The
 * comparison is exact, against typed text already in capitals.
 */
export const withTypedNumbers = (numbers: readonly string[], typed: string): string[] => [
  ...numbers,
  ...parseTicketNumbers(typed).filter((number) => !numbers.includes(number)),
];

export function splitInstant(instant: DateValue): IssuedAt {
  const date = readDate(instant);
  if (!date) return { day: '', time: '' };
  return { day: todayKey(date), time: `${twoDigits(date.getHours())}:${twoDigits(date.getMinutes())}` };
}

function composeInstant(day: CalendarDayKey, time: string): string | null {
  // An empty day leaves the month as NaN, which makes the date invalid and the result null. A
  // missing time falls back to midnight below.
  const [year = Number.NaN, month = Number.NaN, date = Number.NaN] = day.split('-').map(Number);
  const [hour, minute] = time.split(':').map(Number);
  const instant = new Date(year, month - 1, date, hour || 0, minute || 0);
  return Number.isNaN(instant.getTime()) ? null : instant.toISOString();
}

/** The fields hold no seconds: while they read as the stored instant, that one stays. */
export function issuedToKeep(stored: string | null, { day, time }: IssuedAt): string | null {
  // Splitting the stored value the same way as the fields were filled is what makes the comparison
  // fair: 14:30:42 reads as "14:30" on both sides, so it is kept with its seconds.
  const was = splitInstant(stored);
  return was.day === day && was.time === time ? stored : composeInstant(day, parseClock(time) ?? '');
}

export const issuedTimeError = ({ time }: IssuedAt): string | null =>
  time.trim() && !parseClock(time) ? 'Enter a 24-hour time, like 14:30.' : null;
