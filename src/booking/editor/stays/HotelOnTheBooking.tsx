import { Notice } from '@/ui/editor/Notice';
import { isWithSupplier, supplierBadge } from '../frame/supplierBadge';
import type { EditedStay } from './EditedStay';

/** Whether the hotel has been asked, and that editing the stay tells it nothing. */
export function HotelOnTheBooking({ stay, isExchanged }: { stay: EditedStay; isExchanged: boolean }) {
  const badge = isWithSupplier(stay) && supplierBadge(stay);
  if (!badge) return null;
  // The sheet has the name of another hotel by then, which nobody has asked.
  const who = isExchanged ? stay.hotelName : 'Supplier';
  return (
    <Notice
      tone="info"
      icon="briefcase-outline"
      title="On this booking"
      lines={[`${who}: ${badge.label.toLowerCase()}`]}
      remark="Nothing is sent when you change, exchange or remove this hotel. Tell them afterwards, under Suppliers."
    />
  );
}
