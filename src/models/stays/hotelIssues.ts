/*
 * Gives short texts about a stay: what is left to check in it and which meal plans its rooms have.
 * The checks run on the accommodation entry built from the stay, not on the stay itself.
 */
import type { CalendarDayKey } from '@/core/dates/dayKey';
import type { HotelStay } from './HotelStay';
import { collectChildBandWarnings } from './rooming/validateRoomCapacity';
import type { RoomLine } from './rooms/RoomLine';
import { hotelAccommodation } from './storedStay';
import { validateAccommodation } from './validateAccommodation';

/** What is left to check in a stay. One just begun is left in peace. */
export function hotelIssues(stay: HotelStay, startDate: CalendarDayKey | null | undefined): string[] {
  // A stay without a name or without rooms gives no issues, whatever else it lacks.
  if (!stay.hotelName.trim() || stay.rooms.length === 0) return [];
  const entry = hotelAccommodation(stay, startDate);
  // Without a trip start, missing dates are no issue.
  return [
    ...validateAccommodation(entry, null, { requireDates: Boolean(startDate) }),
    ...entry.rooms.flatMap((line, index) => collectChildBandWarnings(line, `Room ${index + 1}:`)),
  ];
}

/** The stay's meal plans with their rooms: "CP×3, MAP". */
export function mealPlanSummary({ rooms }: { rooms: readonly Pick<RoomLine, 'mealPlan' | 'roomCount'>[] }): string {
  const counts = new Map<string, number>();
  for (const { mealPlan, roomCount } of rooms) {
    const plan = mealPlan?.toUpperCase();
    // A missing or zero room count is one room, so "cp" with 2 rooms and "CP" with none give
    // "CP×3".
    if (plan) counts.set(plan, (counts.get(plan) ?? 0) + (Number(roomCount) || 1));
  }
  return [...counts].map(([plan, count]) => (count > 1 ? `${plan}×${count}` : plan)).join(', ');
}
