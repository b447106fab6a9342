import { DAY_MS, type DateValue } from '@/core/dates/dayKey';
import { plural } from '@/core/text/plural';
import { toNum } from '@/models/line/toNum';

import type { BookingRoom, BookingStay } from './BookingPackage';

type StayNights = Pick<BookingStay, 'checkInDate' | 'checkOutDate' | 'nights' | 'totalNights'>;

/** Counted between instants, so that a change of the clocks in between adds no night. */
function nightsBetween(checkIn: DateValue, checkOut: DateValue): number {
  if (!checkIn || !checkOut) return 0;
  const nights = Math.round((new Date(checkOut).getTime() - new Date(checkIn).getTime()) / DAY_MS);
  return Math.max(nights, 0);
}

/** The nights of the trip that a stored list names, ascending. */
function nightNumbers(nights: unknown): number[] {
  const stored: unknown[] = Array.isArray(nights) ? nights : [];
  return stored
    .map((value) => toNum(value))
    .filter((night) => Number.isInteger(night) && night >= 1)
    .sort((a, b) => a - b);
}

/** "Night 2", "Nights 1–3" or "Nights 1, 3". */
export function describeNightNumbers(nights: unknown): string {
  const numbers = nightNumbers(nights);
  const [first, ...rest] = numbers;
  if (first === undefined) return '';
  if (rest.length === 0) return `Night ${first}`;
  const isRun = rest.every((night, index) => night === first + index + 1);
  return isRun ? `Nights ${first}–${rest.at(-1)}` : `Nights ${numbers.join(', ')}`;
}

export function stayNightCount(stay?: StayNights | null): number {
  return (
    nightsBetween(stay?.checkInDate, stay?.checkOutDate) ||
    nightNumbers(stay?.nights).length ||
    toNum(stay?.totalNights)
  );
}

/** The nights of a room line: its own where it has some, else those of its stay. */
export function roomNights(
  room?: Pick<BookingRoom, 'nights'> | null,
  stay?: StayNights | null,
): { count: number; label: string } {
  const own = nightNumbers(room?.nights);
  if (own.length > 0) return { count: own.length, label: describeNightNumbers(own) };
  const count = stayNightCount(stay);
  return { count, label: describeNightNumbers(stay?.nights) || (count === 0 ? '' : plural(count, 'night')) };
}
