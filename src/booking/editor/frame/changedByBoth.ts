import type { EditBookingTab } from '@/records/bookings/bookingTabs';
import type { BookingForm } from '@/records/bookings/form/BookingForm';

const LISTS = [
  ['accommodations', 'Accommodations'],
  ['transportation', 'Transportation'],
  ['flights', 'Flights'],
  ['additionalItems', 'Additional'],
] as const satisfies readonly (readonly [string, EditBookingTab])[];

/**
 * The tab on which a merge may bill one service twice: the user and a colleague have both added a line, perhaps in place
 * of the same one, or a line that was removed is back with the user's new price.
 */
export function changedByBoth(opened: BookingForm, merged: BookingForm, stored: BookingForm): EditBookingTab | null {
  const isDoubtful = ([list]: (typeof LISTS)[number]) => {
    const idsOf = ({ selectedPackage }: BookingForm) => selectedPackage[list].map(({ _id }) => _id);
    const [before, now, ids] = [idsOf(opened), idsOf(stored), idsOf(merged)];
    const isBack = ids.some((id) => id && before.includes(id) && !now.includes(id));
    return isBack || (ids.some((id) => !id) && now.some((id) => id && !before.includes(id)));
  };
  return LISTS.find(isDoubtful)?.[1] ?? null;
}
