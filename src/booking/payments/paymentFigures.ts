/*
 * Reads a booking's currency and its payment records into plain values ready to be shown. Both
 * exported functions accept missing input and answer with blanks, null or an empty list.
 */
import { sortTime } from '@/core/dates/dayKey';
import type { Booking } from '@/records/bookings/Booking';
import type { BookingPayment } from '@/records/bookings/payments/BookingPayment';
import { readAmount } from '@/records/bookings/readAmount';

import { installmentName } from './liveInstallments';

export type BookingCurrency = {
  baseCurrency: string;
  customerCurrency: string;
  /** Base units for one of the customer's. */
  exchangeRate: number | null;
  exchangeRateLocked: boolean;
  isDualCurrency: boolean;
};

export type HistoryPayment = Omit<BookingPayment, 'amount'> & { amount: number; installmentLabel: string };

/**
 * A rate of 0 becomes null, since nothing can be converted at it. The booking is dual only if the
 * customer's currency is named and differs from the base.
 */
export function bookingCurrencyOf(currency: Booking['currency']): BookingCurrency {
  const baseCurrency = currency?.baseCurrency ?? '';
  const customerCurrency = currency?.customerCurrency ?? '';
  return {
    baseCurrency,
    customerCurrency,
    exchangeRate: readAmount(currency?.exchangeRate) || null,
    exchangeRateLocked: Boolean(currency?.exchangeRateLocked),
    isDualCurrency: customerCurrency !== '' && customerCurrency !== baseCurrency,
  };
}

const timeOf = ({ paymentDate }: BookingPayment) => sortTime(paymentDate);

/** The customer's payments and refunds, newest first. */
export function paymentHistoryOf(
  payments: readonly BookingPayment[] | undefined,
  booking: Booking | undefined,
): HistoryPayment[] {
  // A label comes from the installment with the payment's ID, else from the payment's installment
  // number, else it is empty. Testing `_id` first keeps a payment without an installment from
  // matching an entry without an ID, as undefined equals undefined. The sort runs on the new
  // array, so the caller's list keeps its order.
  const schedule = booking?.payments?.installments ?? [];
  return (payments ?? [])
    .filter(({ paymentType, isDeleted }) => !isDeleted && ['customer_payment', 'refund'].includes(paymentType ?? ''))
    .map((payment) => ({
      ...payment,
      amount: readAmount(payment.amount),
      installmentLabel:
        schedule.find(({ _id }) => _id && _id === payment.installmentId)?.label ||
        (payment.installmentNumber ? installmentName(payment.installmentNumber) : ''),
    }))
    .sort((a, b) => timeOf(b) - timeOf(a));
}
