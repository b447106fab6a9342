import type { SupplierWorkOrder } from '@/booking/suppliers/orders/SupplierWorkOrder';
import type { Booking } from '@/records/bookings/Booking';
import type { BookingAddOn } from '@/records/bookings/BookingPackage';

export type WorkOrder = SupplierWorkOrder & { bookingId: string };

/** A line of any kind, as far as the desks write on it. */
export type BookedLine = BookingAddOn & {
  hotelName?: string | null;
  vehicleName?: string | null;
  sourceAmendmentId?: string;
};

/** The booking's own lines, not copies: what is written on one is in the booking. */
export function bookedLines({ selectedPackage }: Booking): BookedLine[] {
  const { accommodations, transportation, flights, additionalItems } = selectedPackage ?? {};
  const lists = [accommodations, transportation, flights, Object.values(additionalItems ?? {})];
  return lists.flat(2).filter(Boolean) as BookedLine[];
}

/** Puts the work order, its services and the booking's lines that it holds into the status. */
export function moveTo(booking: Booking, order: WorkOrder, status: string, at: string, notes = ''): void {
  order.status = status;
  order.services = order.services?.map((service) => ({ ...service, status }));
  const history = order.statusHistory ?? [];
  order.statusHistory = [...history, { _id: `${order._id}-${history.length}`, status, changedAt: at, notes }];
  if (status === 'requested') order.requestedAt = at;
  for (const line of bookedLines(booking).filter(({ supplierManagementId }) => supplierManagementId === order._id)) {
    line.supplierStatus = status;
    line.supplierConfirmedAt = status === 'confirmed' ? at : undefined;
  }
}
