import { daysFrom } from '@/core/dates/dayKey';
import { formatDay } from '@/core/dates/formatDate';
import { round2 } from '@/core/money/moneyRounding';
import { entriesOf } from '@/models/line/entriesOf';
import { commissionNow } from '@/quotation/pricing/commission';
import type { Booking } from '@/records/bookings/Booking';
import { PLAN_ROUNDING, withinPrice } from '@/records/bookings/payments/amountsAsked';
import { storedBalance } from '@/records/bookings/payments/paymentTexts';
import { readAmount } from '@/records/bookings/readAmount';
import type { Invoice } from '@/records/invoices/Invoice';
import { invoiceMoney } from '@/records/invoices/invoiceMoney';
import { isReceivable } from '@/records/invoices/invoiceStatus';

import { currencyOf, isBookingLinked, moneyText } from '../balance/invoiceFigures';
import type { InvoiceActs, InvoiceNextStep } from './invoiceActionRules';

/** Whether a step asks the customer for money that a booking may no longer want, or not yet. */
export const goesByBooking = (step: InvoiceNextStep | null, invoice: Invoice): boolean =>
  (step?.act === 'send' || step?.act === 'remind') && isBookingLinked(invoice) && isReceivable(invoice);

/** What to do instead of such a step, by what the booking says of the instalment; the same step where it agrees. */
export function bookingNextStep(
  step: InvoiceNextStep | null,
  invoice: Invoice,
  acts: InvoiceActs,
  booking: Booking,
  now = new Date(),
): InvoiceNextStep | null {
  const installments = entriesOf(booking.payments?.installments);
  const index = installments.findIndex(({ _id }) => _id && _id === invoice.installmentId);
  const installment = installments[index];
  if (!installment || currencyOf(invoice) !== (booking.currency?.baseCurrency || 'INR')) return step;

  const { total, credited, due } = invoiceMoney(invoice);
  const amount = withinPrice(booking)[index] ?? 0;
  const billed = Math.min(invoice.installmentAmount ?? 0, total);
  const tooMuch = round2(billed - credited - amount);
  // An invoice can bill more than its instalment: only what the price has lost since is no longer owed.
  const priceCut = (invoice.totalBookingValue || Number.POSITIVE_INFINITY) - readAmount(booking.payments?.totalAmount);
  if (tooMuch >= 1 && billed - amount < priceCut + PLAN_ROUNDING) {
    const fallen = `The booking's price has fallen: this instalment now comes to ${moneyText(invoice, amount)}.`;
    return acts.credit
      ? {
          reason: `${fallen} Credit ${moneyText(invoice, tooMuch)} first.`,
          label: 'Raise credit note',
          act: 'credit',
          amount: tooMuch,
        }
      : { reason: `${fallen} Edit the invoice first.`, label: 'Edit invoice', act: 'edit' };
  }

  if (step?.act !== 'remind') return step;
  const payment = (reason: string): InvoiceNextStep | null =>
    acts.recordPayment ? { reason, label: 'Record payment', act: 'payment' } : null;
  if ((daysFrom(installment.dueDate, now) ?? -1) >= 0) {
    const until = formatDay(installment.dueDate, now);
    return payment(`${moneyText(invoice, due)} still to collect. The booking gives them until ${until}.`);
  }
  const commission = commissionNow(booking.selectedPackage?.pricing ?? {}).agentCommission.amount;
  return commission > 0 && storedBalance(booking) <= commission
    ? payment("What is left is no more than the partner's commission. If it has been paid, record it.")
    : step;
}
