import { addDaysKey, type CalendarDayKey } from '@/core/dates/dayKey';

import type { HotelStay } from './HotelStay';

type StaySpan = Pick<HotelStay, 'fromNight' | 'nights'>;

export function nightRange(first: number, count: number): number[] {
  return Array.from({ length: Math.max(0, count) }, (_, index) => first + index);
}

export function stayNightsOf(stay: StaySpan): number[] {
  return nightRange(stay.fromNight, stay.nights);
}

/** The days of check-in and check-out; empty while the trip has no start date. */
export function stayDays(
  stay: StaySpan,
  startDate: CalendarDayKey | null | undefined,
): { checkIn: CalendarDayKey; checkOut: CalendarDayKey } {
  if (!startDate) return { checkIn: '', checkOut: '' };
  const checkIn = addDaysKey(startDate, stay.fromNight - 1);
  return { checkIn, checkOut: addDaysKey(checkIn, stay.nights) };
}

/** "Night 3" or "Nights 3–5". */
export function nightsLabel({ fromNight, nights }: StaySpan): string {
  return nights === 1 ? `Night ${fromNight}` : `Nights ${fromNight}–${fromNight + nights - 1}`;
}
