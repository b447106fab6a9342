/*
 * Books the amount of an amendment into a booking's payment plan and adds it to the running total
 * of amendment charges. The instalments are copied first, and the booking then gets a new payments
 * object.
 */
import { round2 } from '@/core/money/moneyRounding';
import type { Booking } from '@/records/bookings/Booking';
import { readAmount } from '@/records/bookings/readAmount';

import type { StoredAmendment } from './pricedAmendment';

/** A charge gets an instalment of its own; a credit comes off what is still unpaid, from the last instalment on. */
export function moveContract(booking: Booking, amount: number, { id = '', amendmentNumber }: StoredAmendment): void {
  const installments = (booking.payments?.installments ?? []).map((installment) => ({ ...installment }));
  if (amount > 0) {
    const charge = {
      _id: `c${id?.slice(1)}`,
      installmentNumber: installments.length + 1,
      label: `Change ${amendmentNumber}`,
      dueDate: booking.tripDetails?.startDate,
      dueDateType: 'custom',
      dueAmount: amount,
      notes: '',
      amendmentId: id,
    };
    installments.push(charge);
  }
  // Zero for a charge, so the loop then takes nothing off. A credit of 3000 against unpaid
  // instalments of 4000 and 2000 uses up the last one, which is filtered out below, and leaves
  // 1000 to take from the first, now 3000.
  let credit = Math.max(0, -amount);
  // Reverses a copy, because reverse works in place; the objects are shared, so the new amounts
  // reach the list that is saved.
  for (const installment of [...installments].reverse()) {
    const due = readAmount(installment.dueAmount);
    const taken = Math.min(credit, Math.max(0, due - readAmount(installment.paidAmount)));
    installment.dueAmount = round2(due - taken);
    credit = round2(credit - taken);
  }
  booking.payments = {
    ...booking.payments,
    installments: installments.filter(({ dueAmount }) => readAmount(dueAmount) > 0),
    totalAmendmentCharges: round2(readAmount(booking.payments?.totalAmendmentCharges) + amount),
  };
}
