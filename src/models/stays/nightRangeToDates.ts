// The app does not use it yet: check-in and check-out of a run of nights.
import type { DateValue } from '@/core/dates/dayKey';
import { addDays, dateForNight } from '@/models/package/tripDates';

import type { RoomLine } from './rooms/RoomLine';

export type StayDates = { checkInDate: string; checkOutDate: string };

/** Check-in and check-out of a run of the trip's nights, null when they have no date. */
export function nightRangeToDates(tripStart: DateValue, startNight: unknown, nightCount: unknown): StayDates | null {
  const checkIn = dateForNight(tripStart, startNight);
  const checkOut = checkIn && addDays(checkIn, Math.max(1, Number(nightCount)));
  return checkOut && { checkInDate: checkIn.toISOString(), checkOutDate: checkOut.toISOString() };
}

/** The line's first night. */
export function startNightFrom(line: RoomLine, fallback = 1): number {
  const nights = (line.nights ?? []).map(Number).filter((night) => Number.isFinite(night) && night >= 1);
  return nights.length > 0 ? Math.min(...nights) : fallback;
}

export function withNightRange<Stay extends object>(
  stay: Stay,
  tripStart: DateValue,
  startNight: unknown,
  nightCount: unknown,
): (Stay & StayDates) | null {
  const dates = Number(nightCount) >= 1 ? nightRangeToDates(tripStart, startNight, nightCount) : null;
  return dates && { ...stay, ...dates };
}
