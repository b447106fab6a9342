/*
 * Works out a booking's money from its payments and puts amounts into the decimal form the
 * database holds. `settle` keeps the payments that count, sums them once for each installment and
 * once for the whole booking, and writes the results into the booking it is given. It wraps only
 * `booking.payments`; `seedBookings` wraps the rest. Amounts are read through `readAmount`,
 * because a booking that is settled again already holds wrapped ones.
 */
import { round2 } from '@/core/money/moneyRounding';
import type { Booking, BookingInstallment } from '@/records/bookings/Booking';
import type { BookingPayment } from '@/records/bookings/payments/BookingPayment';
import { isPastDue } from '@/records/bookings/payments/isPastDue';
import { readAmount } from '@/records/bookings/readAmount';

const DECIMALS = new Set([
  ...['costPrice', 'sellingPrice', 'unitPrice', 'driverAllowance', 'parkingTolls', 'nightHaltCharges'],
  ...['roomRatePerNight', 'sellingRatePerNight', 'totalRoomCost', 'totalRoomSelling'],
  ...['extraBedChargePerBed', 'extraBedSellingPerBed', 'extraBedChildChargePerBed', 'extraBedChildSellingPerBed'],
  ...['noBedChargePerChild', 'noBedSellingPerChild'],
  ...['accommodationSubtotal', 'transportationSubtotal', 'flightsSubtotal', 'additionalSubtotal'],
  ...['sightseeingSubtotal', 'mealsSubtotal', 'servicesSubtotal', 'permitsSubtotal', 'miscellaneousSubtotal'],
  ...['subtotalBeforeDiscount', 'subtotalAfterDiscount', 'totalBeforeTCS', 'roundingAdjustment', 'totalAmount'],
  ...['baseBookingAmount', 'totalAmendmentCharges', 'totalPaid', 'balanceDue', 'exchangeRate'],
  ...['amount', 'dueAmount', 'paidAmount', 'balanceAmount'],
  ...['cancellationCharge', 'cancellationCharges', 'refundAmount', 'netRefund'],
]);

/** The record as the database holds it, with its amounts as decimal objects. */
export const withDecimals = <Value>(record: Value): Value =>
  JSON.parse(JSON.stringify(record), (field, value) => {
    // The match is by field name at any depth. 1200 under `totalAmount` becomes { $numberDecimal:
    // '1200' }; null, an empty string and an amount already wrapped stay as they are, so wrapping
    // twice changes nothing.
    const isAmount = DECIMALS.has(field) && ['number', 'string'].includes(typeof value) && value !== '';
    return isAmount ? { $numberDecimal: String(value) } : value;
  });

export const sumOf = (amounts: readonly number[]) => round2(amounts.reduce((sum, amount) => sum + amount, 0));

const signed = ({ paymentType, amount }: BookingPayment) => readAmount(amount) * (paymentType === 'refund' ? -1 : 1);

const counts = ({ isDeleted, status }: BookingPayment) => !isDeleted && status === 'completed';

/**
 * The order of the checks decides. With 1000 due and 400 paid, the status is 'partial' before the
 * due date and 'overdue' once it has passed; an installment with nothing due and nothing paid
 * counts as paid.
 */
function statusOf(due: number, paid: number, dueDate: string | null | undefined, now: Date): string {
  if (paid >= due) return 'paid';
  if (isPastDue(dueDate, now)) return 'overdue';
  return paid > 0 ? 'partial' : 'pending';
}

/** What the booking says of its money, worked out from the payments received. */
export function settle(booking: Booking, payments: readonly BookingPayment[], now: Date): void {
  const received = payments.filter(counts);
  const installments = (booking.payments?.installments ?? []).map((installment): BookingInstallment => {
    // A payment without a matching `installmentId` is left out here but still counts in
    // `totalPaid`.
    const paidAmount = sumOf(received.filter(({ installmentId }) => installmentId === installment._id).map(signed));
    const due = readAmount(installment.dueAmount);
    const status = statusOf(due, paidAmount, installment.dueDate, now);
    return { ...installment, paidAmount, balanceAmount: Math.max(0, round2(due - paidAmount)), status };
  });
  const baseBookingAmount = readAmount(booking.selectedPackage?.pricing?.totalAmount);
  const totalAmount = round2(baseBookingAmount + readAmount(booking.payments?.totalAmendmentCharges));
  const totalPaid = sumOf(received.map(signed));
  const balanceDue = Math.max(0, round2(totalAmount - totalPaid));
  booking.payments = withDecimals({
    ...booking.payments,
    installments,
    baseBookingAmount,
    totalAmount,
    totalPaid,
    balanceDue,
    depositReceived: totalPaid > 0,
  });
  // A booking with a total of 0 stays at 0 and is not fully paid; an overpaid one stops at 100.
  booking.paymentProgress = totalAmount > 0 ? Math.min(100, Math.round((totalPaid / totalAmount) * 100)) : 0;
  booking.isFullyPaid = totalAmount > 0 && balanceDue === 0;
}
