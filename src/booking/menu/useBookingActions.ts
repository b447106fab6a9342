import { router } from 'expo-router';
import type { Booking } from '@/records/bookings/Booking';
import type { MaterialIconName } from '@/ui/icons/MaterialIcon';
import type { ActionItem } from '@/ui/menu/ActionItem';
import { menuGroups } from '@/ui/menu/menuGroups';

import type { BookingSheetRequest } from './BookingSheetHost';
import { useBookingDesks } from './useBookingDesks';

const entry = (label: string, icon: MaterialIconName, onPress: () => void): ActionItem => ({
  label,
  icon: { material: icon },
  onPress,
});

/** The menu of a booking's card and, with `onPage`, of its own screen. */
export function useBookingActions(
  booking: Booking,
  onSheet: (request: BookingSheetRequest) => void,
  { onPage = false } = {},
): ActionItem[] {
  const may = useBookingDesks(booking);
  return menuGroups(
    [
      may.edit && entry('Edit booking', 'edit', () => router.push(`/booking/edit/${booking._id}`)),
      may.changes && entry('Manage changes', 'edit-note', () => onSheet({ sheet: 'changes' })),
      !onPage && entry('View booking', 'visibility', () => router.push(`/bookings/${booking._id}`)),
    ],
    [
      may.confirmation && entry('Send confirmation', 'mail-outline', () => onSheet({ sheet: 'share', tab: 'email' })),
      may.vouchers && entry('Generate voucher', 'receipt-long', () => onSheet({ sheet: 'vouchers' })),
      may.suppliers && entry('Supplier coordination', 'storefront', () => onSheet({ sheet: 'suppliers' })),
      may.tripLink && entry('Share trip link', 'link', () => onSheet({ sheet: 'share', tab: 'link' })),
    ],
    [may.payment && entry('Record payment', 'payments', () => onSheet({ sheet: 'payment' }))],
  );
}
