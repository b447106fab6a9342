/*
 * Derives a changed booking and its amendments from a given one, building new objects for the
 * package and the payments. The same charge is entered as an amendment and as an instalment that
 * points to it.
 */
import { type Amended, changed } from '../bookings/amendedBookings';
import type { SeededBooking } from '../bookings/bookingSideRecords';
import { idOf } from '../ids';

const CHARGE = 4000;

/** Every supplier has confirmed, and a late check-out has been added with an instalment of its own. */
export function readyToConfirm(booking: SeededBooking, at: string): Amended {
  let orders = Number(booking.bookingNumber.slice(3)) * 10;
  // The reviver visits every nested value, so lines are found at any depth.
  const lines = JSON.parse(JSON.stringify(booking.selectedPackage), (_, value) =>
    value?.supplierStatus
      ? { ...value, supplierStatus: 'confirmed', supplierManagementId: idOf('supplier', ++orders) }
      : value,
  );
  const description = 'Late check-out on the last day';
  const change = { type: 'service_addition', status: 'approved', description, selling: CHARGE, cost: 3200, taxRate: 0 };
  const { booking: amended, amendments } = changed(booking, lines, [change], at);
  const installments = amended.payments?.installments ?? [];
  const charge = {
    _id: idOf('due', orders),
    installmentNumber: installments.length + 1,
    label: 'Late check-out',
    dueDate: installments.at(-1)?.dueDate,
    dueDateType: 'custom',
    dueAmount: CHARGE,
    notes: '',
    amendmentId: amendments[0]?.id,
  };
  return {
    amendments,
    booking: { ...amended, payments: { ...amended.payments, installments: [...installments, charge] } },
  };
}
