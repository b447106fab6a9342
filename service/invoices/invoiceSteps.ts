/*
 * Carries a written document through sending, issuing, cancelling, crediting and paying. The
 * routes find the invoice with `invoiceOf`, check that the step is allowed, and then change the
 * stored record. Amounts are checked against `invoiceMoney`, worked out from the described
 * invoice. Cancelling and crediting also resettle the booking, after the change is stored;
 * payments for a booking are turned away, since they belong on the booking itself.
 */
import { isEmailAddress } from '@/core/contact/emailAddresses';
import { todayKey } from '@/core/dates/dayKey';
import { round2 } from '@/core/money/moneyRounding';
import { PERMISSIONS } from '@/core/roles/roles';
import { invoiceMoney } from '@/records/invoices/invoiceMoney';

import { answer, refuse } from '../answers';
import { resettle } from '../bookings/bookings';
import { idOf } from '../ids';
import { type Area, type Call, nowOf } from '../World';
import { bookingBilled, describeInvoice } from './describeInvoice';
import { askForPdf } from './invoiceFiles';
import { addInvoice, billedInOneLine } from './invoiceSeeds';
import { invoiceOf, ONE_INVOICE } from './invoices';
import type { StoredInvoice } from './StoredInvoice';

const described = (c: Call, invoice: StoredInvoice) => describeInvoice(c.get('world'), invoice);

/**
 * Declared as `never`, so code after a failed check is not reached. The field is named in the
 * details beside the message.
 */
const invalid = (field: string, message: string): never => refuse(422, message, { details: [{ field, message }] });

function resettleBooking(c: Call, invoice: StoredInvoice): void {
  const booking = bookingBilled(c.get('world'), invoice);
  if (booking) resettle(c, booking);
}

function issue(c: Call, invoice: StoredInvoice): void {
  // `drafted` already asks for a line, but a seeded draft can be empty and is stopped here.
  if (!invoice.items?.length) invalid('items', 'Add at least one line before issuing this invoice.');
  invoice.status = 'sent';
  // A date chosen in the draft is kept; today fills in a missing one.
  invoice.issueDate ||= todayKey(c.get('world').now());
}

function cancel(c: Call, invoice: StoredInvoice, reason: string | undefined): void {
  if (['draft', 'cancelled', 'converted'].includes(invoice.status ?? '')) {
    refuse(409, `${invoice.invoiceNumber} can no longer be cancelled.`);
  }
  if (!reason?.trim()) invalid('reason', 'Give a reason.');
  // The status changes before the booking is resettled, so that step meets an invoice already
  // cancelled.
  Object.assign(invoice, { status: 'cancelled', cancelledAt: nowOf(c), cancellationReason: reason });
  resettleBooking(c, invoice);
}

/** What is done with a document once it is written: sending, cancelling, crediting, paying. */
export const invoiceSteps: Area = (app) => {
  app.post(`${ONE_INVOICE}/send`, async (c) => {
    const invoice = invoiceOf(c, PERMISSIONS.INVOICE_UPDATE);
    const { recipientEmail, attachPdf } = await c.req.json();
    // Checked before anything changes, so a bad address does not issue the draft.
    if (!isEmailAddress(recipientEmail)) invalid('recipientEmail', 'Enter a valid email address.');
    if (invoice.status === 'draft') issue(c, invoice);
    invoice.sentAt = nowOf(c);
    // Comes after `issue`, so the lines are printed from the issued invoice with its date.
    if (attachPdf) askForPdf(c, invoice);
    return c.json({ success: true, message: `${invoice.invoiceNumber} sent to ${recipientEmail}` });
  });

  app.post(`${ONE_INVOICE}/status`, async (c) => {
    const invoice = invoiceOf(c, PERMISSIONS.INVOICE_UPDATE);
    const { status, cancellationReason } = await c.req.json();
    // Cancelling is looked at first, and `cancel` itself turns a draft away. Issuing from here
    // leaves `sentAt` alone, unlike sending.
    if (status === 'cancelled') cancel(c, invoice, cancellationReason);
    else if (invoice.status === 'draft') issue(c, invoice);
    else refuse(409, `${invoice.invoiceNumber} has been issued already.`);
    return answer(c, described(c, invoice));
  });

  app.post(`${ONE_INVOICE}/credit-notes`, async (c) => {
    const invoice = invoiceOf(c, PERMISSIONS.INVOICE_UPDATE);
    const { amount, reason, note } = await c.req.json();
    const { showMeter, total, credited } = invoiceMoney(described(c, invoice));
    if (!showMeter) refuse(409, 'Only an issued invoice can be credited.');
    // Written as `!(amount > 0)` to catch a missing amount as well as zero. With 31,500 billed and
    // 5,250 credited, 26,250 is left, and 0.01 is allowed on top for rounding.
    if (!(amount > 0) || round2(amount) > round2(total - credited + 0.01)) {
      invalid('amount', 'This is more than is left to credit.');
    }
    const { currency, customerId, billTo, billFrom, placeOfSupply, bookingId, bookingRef, totals } = invoice;
    // The rate is worked back from the whole invoice: 1,500 of tax in 31,500 gives 100 × 1,500 /
    // 30,000, which is 5. An invoice with several rates is credited at their blend.
    const tax = totals?.tax?.totalTaxAmount ?? 0;
    // The booking is carried over but the installment is not, so `invoiceOfInstallment` does not
    // take the note for the installment's invoice.
    const creditNote = addInvoice(c.get('world'), {
      ...{ currency, customerId, billTo, billFrom, placeOfSupply, bookingId, bookingRef },
      ...billedInOneLine(
        `Credit against ${invoice.invoiceNumber}`,
        amount,
        totals?.tax ?? {},
        (100 * tax) / (total - tax),
      ),
      prefix: 'CN',
      documentType: 'credit_note',
      invoiceType: 'standalone',
      status: 'issued',
      issueDate: todayKey(c.get('world').now()),
      createdAt: nowOf(c),
      parentInvoiceId: invoice._id,
      parentInvoiceNumber: invoice.invoiceNumber,
      creditReason: reason,
      creditReasonNote: note,
    });
    resettleBooking(c, invoice);
    return answer(c, { creditNote: described(c, creditNote) }, 201);
  });

  app.post('/invoices/credit-notes/:id/void', async (c) => {
    const note = invoiceOf(c, PERMISSIONS.INVOICE_UPDATE);
    if (note.documentType !== 'credit_note') refuse(404, 'Credit note not found');
    // Voiding is cancelling under another name: the note stays stored with its number, and a
    // reason is required.
    cancel(c, note, (await c.req.json()).reason);
    return answer(c, described(c, note));
  });

  app.post(`${ONE_INVOICE}/payments`, async (c) => {
    const invoice = invoiceOf(c, PERMISSIONS.PAYMENT_MANAGE);
    const body = await c.req.json();
    const { showMeter, due } = invoiceMoney(described(c, invoice));
    // Asked before `showMeter`, so an invoice of a booking gets the answer that says where the
    // payment belongs.
    if (invoice.bookingId) refuse(409, 'Record this payment on the booking.');
    if (!showMeter) refuse(409, `${invoice.invoiceNumber} takes no payments.`);
    // With 4,200 due, 4,200.01 still passes and 4,200.02 does not.
    if (!(body.amount > 0) || body.amount > round2(due + 0.01)) invalid('amount', 'This is more than is still due.');
    const earlier = invoice.payments ?? [];
    // `body` is spread first, so an id, receipt number or status sent with it is overwritten. The
    // second payment on INV-3012 gets RCT-3012-2.
    const payment = {
      ...body,
      _id: idOf('invpay', earlier.length + 1),
      receiptNumber: `RCT-${invoice.invoiceNumber.slice(-4)}-${earlier.length + 1}`,
      status: 'completed',
    };
    invoice.payments = [...earlier, payment];
    return answer(c, payment, 201);
  });
};
