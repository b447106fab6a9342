/*
 * Brings a seeded booking's records into the state that its row's `desk` names; a row with another
 * value, or none, leaves them alone. `workAtDesks` changes what it is given: work orders and
 * amendments are replaced on `own`, while further payments are pushed onto the existing list.
 * Callers must therefore read the lists from `own` afterwards.
 */
import { changedOften } from '../amendments/changedOften';
import { workedOrders } from '../suppliers/workedOrders';
import type { WorkOrder } from '../suppliers/workOrders';
import type { World } from '../World';
import type { BookingRow } from './bookingRows';
import type { SeededAmendment, SeededBooking, SeededPayment } from './bookingSideRecords';

type OwnRecords = {
  booking: SeededBooking;
  payments: SeededPayment[];
  suppliers: WorkOrder[];
  amendments: SeededAmendment[];
};

/** Billed in dollars, with a receipt, a refund and a cheque that has not cleared. */
function withMixedPayments({ booking, payments }: OwnRecords): void {
  // There must be at least one payment, since the others are copied from it.
  const [first] = payments as [SeededPayment];
  const [, second] = booking.payments?.installments ?? [];
  // The copy's id has `n` in place of its first character, and its number has `n` added at the
  // end: PAY-7 leads to PAY-71 and PAY-72.
  const further = (n: number, fields: Partial<SeededPayment>) => ({
    ...first,
    _id: `${n}${first._id.slice(1)}`,
    paymentNumber: `${first.paymentNumber}${n}`,
    ...fields,
  });
  const cheque = {
    paymentMethod: 'cheque',
    status: 'pending',
    transactionRef: '004417',
    reconciliation: { status: 'pending' },
  };
  payments.push(
    further(1, { paymentType: 'refund', amount: 1500.5, notes: 'Paid twice for the boat ride' }),
    further(2, { ...cheque, amount: 10_000, installmentId: second?._id, installmentNumber: 2 }),
  );
  // Set after the copies were made, so that the refund and the cheque don't carry this receipt.
  first.receipt = { number: 'RC-0412' };
  booking.currency = { baseCurrency: 'INR', customerCurrency: 'USD', exchangeRate: 83.25, exchangeRateLocked: true };
}

/** Works a booking's records into the states that its row is there to show. */
export function workAtDesks(world: World, { desk }: BookingRow, own: OwnRecords): void {
  const { booking } = own;
  if (desk === 'suppliers') own.suppliers = workedOrders(world, booking, own.suppliers);
  if (desk === 'changes') own.amendments = changedOften(world, booking);
  if (desk === 'mixedPayments') withMixedPayments(own);
  if (desk === 'noSchedule') booking.payments = { ...booking.payments, installments: [] };
  if (desk === 'settled') booking.settlement = { isClosed: true };
}
