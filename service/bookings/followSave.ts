/*
 * Runs once the booking holds its new package, with the former one passed as `before`. It writes
 * to the stays of the booking and to the shared list of orders, so nothing is returned.
 */
import { dayKey } from '@/core/dates/dayKey';
import type { BookingPackage, BookingStay } from '@/records/bookings/BookingPackage';
import { idOf } from '../ids';
import { bookedLines, moveTo, type WorkOrder } from '../suppliers/workOrders';
import type { World } from '../World';
import { type SeededBooking, workOrdersOf } from './bookingSideRecords';

/**
 * Calendar days, so that another time on the same day doesn't count as a change.
 */
const datesOf = ({ checkInDate, checkOutDate }: BookingStay) => `${dayKey(checkInDate)} ${dayKey(checkOutDate)}`;

/**
 * What a saved package means for suppliers and vouchers: each stay has a work order, that of a dropped line ends, and
 * the voucher of a stay with other dates no longer holds.
 */
export function followSave(
  world: World,
  booking: SeededBooking,
  before: BookingPackage | null | undefined,
  orders: WorkOrder[],
): void {
  for (const stay of booking.selectedPackage?.accommodations ?? []) {
    const earlier = before?.accommodations?.find(({ _id }) => _id === stay._id);
    if (earlier && stay.voucherGenerated && datesOf(earlier) !== datesOf(stay)) stay.voucherReissueRequired = true;
    // Sync counts as on unless it is `false`, so a stay that says nothing of it gets an order.
    if (stay.supplierManagementId || stay.supplierSync?.enabled === false || stay.cancelledByAmendmentId) continue;
    // The id goes on the stay first, because the filter below finds the new order by it.
    stay.supplierManagementId = idOf('neworder', orders.length + 1);
    stay.supplierStatus ||= 'draft';
    orders.push(...workOrdersOf(world, booking).filter(({ _id }) => _id === stay.supplierManagementId));
  }
  const heldBy = (selectedPackage: typeof before) =>
    bookedLines({ selectedPackage }).map(({ supplierManagementId }) => supplierManagementId);
  const held = heldBy(booking.selectedPackage);
  // Compared by order, so a line that was edited but keeps its order isn't dropped.
  const dropped = heldBy(before).filter((id) => !held.includes(id));
  for (const order of orders.filter(({ _id, status }) => dropped.includes(_id) && status !== 'cancelled')) {
    order.cancelReason = 'No longer on the booking';
    moveTo(booking, order, 'cancelled', world.now().toISOString(), order.cancelReason);
  }
}
