import { type DateValue, dayKey, daysBetweenKeys } from '@/core/dates/dayKey';

/** Where the party sleeps on a trip day, and what it eats there. */
export type DayStay = { hotelName: string; mealPlans: string[] };

export const MEAL_PLAN_LABELS: Readonly<Record<string, string>> = {
  EP: 'EP (No Meals)',
  CP: 'CP (Breakfast)',
  MAP: 'MAP (Breakfast + Dinner)',
  AP: 'AP (All Meals)',
};

type StayDates = { checkInDate?: DateValue; checkOutDate?: DateValue };
type NightRoom = { nights?: readonly unknown[] | null; mealPlan?: string | null };
type NightStay = StayDates & {
  nights?: readonly unknown[] | null;
  rooms?: readonly NightRoom[] | null;
  hotelName?: string | null;
  hotelDisplayName?: string | null;
  cancelledByAmendmentId?: unknown;
};

/** The trip's night numbers between check-in and check-out; 0 and below lie before the trip starts. */
export function stayNightsFromDates(stay: StayDates, tripStart: DateValue): number[] | null {
  const start = dayKey(tripStart);
  const checkIn = dayKey(stay.checkInDate);
  const length = daysBetweenKeys(checkIn, stay.checkOutDate);
  if (!start || !checkIn || length < 1) return null;
  const offset = daysBetweenKeys(start, checkIn);
  return Array.from({ length }, (_, night) => offset + night + 1);
}

/** The first live stay that covers the day. Its dates win over its stored night numbers, which may count from elsewhere. */
export function resolveStayForDay(
  option: { accommodations?: readonly NightStay[] | null } | null | undefined,
  dayNumber: number,
  tripStart?: DateValue,
): DayStay | null {
  const stays = option?.accommodations;
  if (!Number.isFinite(dayNumber) || dayNumber < 1 || !Array.isArray(stays)) return null;

  for (const stay of stays as readonly NightStay[]) {
    const stored = (stay.nights ?? []).map(Number);
    const dated = stayNightsFromDates(stay, tripStart);
    const position = (dated ?? stored).indexOf(dayNumber);
    if (position < 0 || stay.cancelledByAmendmentId) continue;

    const hotelName = stay.hotelDisplayName?.trim() || stay.hotelName?.trim();
    if (!hotelName) return null;
    const night = dated?.length === stored.length ? stored[position] : dayNumber;
    const rooms = (stay.rooms ?? []).filter(
      ({ nights }) => !nights?.length || nights.map(Number).includes(Number(night)),
    );
    return { hotelName, mealPlans: [...new Set(rooms.flatMap(({ mealPlan }) => mealPlan || []))] };
  }
  return null;
}
