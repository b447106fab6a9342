/*
 * Works out what a stored document is worth today: paid, credited, still due, and the status that
 * follows. Money comes from one of two sources, the booking's installment if the document bills
 * one, or else the document's own payments. `describeInvoice` gathers the amounts first, since
 * status, lateness and the amount due all depend on them, and leaves the stored record unchanged.
 */
import { dayKey, daysBetweenKeys, todayKey } from '@/core/dates/dayKey';
import { round2 } from '@/core/money/moneyRounding';
import { readAmount } from '@/records/bookings/readAmount';
import { type Invoice, type InvoicePayment, refId } from '@/records/invoices/Invoice';
import { isReceivable } from '@/records/invoices/invoiceStatus';

import { seedBookings } from '../bookings/bookingSeeds';
import { recordsOf, type World } from '../World';
import { seedInvoices } from './invoiceSeeds';
import type { StoredInvoice } from './StoredInvoice';

/**
 * Missing amounts count as 0, and rounding happens once, after adding.
 */
const sum = (amounts: readonly unknown[]) => round2(amounts.reduce<number>((all, one) => all + Number(one ?? 0), 0));

export const bookingBilled = (world: World, { bookingId }: Invoice) =>
  recordsOf(world, seedBookings).bookings.find(({ _id }) => _id === refId(bookingId));

/**
 * The installment's id decides if the document has one; its number is only the fallback.
 */
const installmentBilled = (world: World, invoice: Invoice) =>
  bookingBilled(world, invoice)?.payments?.installments?.find(({ _id, installmentNumber }) =>
    invoice.installmentId ? _id === invoice.installmentId : installmentNumber === invoice.installmentNumber,
  );

/** The document's own payments, or those of the booking's ledger for its installment. */
export function paymentsOn(world: World, invoice: StoredInvoice): InvoicePayment[] {
  const installment = installmentBilled(world, invoice);
  if (!installment) return invoice.payments ?? [];
  return recordsOf(world, seedBookings)
    .payments.filter(({ bookingId, isDeleted }) => bookingId === refId(invoice.bookingId) && !isDeleted)
    .filter(({ installmentId, paymentType }) => installmentId === installment._id && paymentType !== 'refund')
    .map(({ _id, paymentDate, amount, paymentMethod, transactionRef, paymentNumber, status }) => ({
      _id,
      paymentDate,
      amount: readAmount(amount),
      method: paymentMethod,
      reference: transactionRef,
      receiptNumber: paymentNumber,
      status,
    }));
}

function paidOn(world: World, invoice: StoredInvoice): number {
  if (invoice.status === 'draft' || !isReceivable(invoice)) return 0;
  const installment = installmentBilled(world, invoice);
  // The booking already keeps a paid total for the installment, so the ledger is not added up
  // here. A document's own payments count only once completed.
  if (installment) return readAmount(installment.paidAmount);
  return sum((invoice.payments ?? []).map(({ status, amount }) => (status === 'completed' ? amount : 0)));
}

export const creditedOn = (world: World, { _id }: StoredInvoice): number =>
  sum(
    recordsOf(world, seedInvoices)
      .filter(({ parentInvoiceId, status }) => parentInvoiceId === _id && status !== 'cancelled')
      .map(({ totals }) => totals?.total),
  );

/** The document with its money and state as payments, credit notes and the calendar have left them. */
export function describeInvoice(world: World, stored: StoredInvoice, today = todayKey(world.now())) {
  const { payments: _payments, pdfs: _pdfs, pdfTrouble: _trouble, ...invoice } = stored;
  const amountPaid = paidOn(world, stored);
  const creditedAmount = creditedOn(world, stored);
  // Never below zero: 10000 with 6000 paid and 5000 credited leaves 0.
  const left = Math.max(0, round2((invoice.totals?.total ?? 0) - amountPaid - creditedAmount));
  // Due today is 0 days late, so a document becomes overdue the day after.
  const daysLate = invoice.dueDate ? daysBetweenKeys(dayKey(invoice.dueDate), today) : 0;

  const statusNow = () => {
    if (!isReceivable(invoice) || invoice.status === 'draft' || invoice.status === 'cancelled') return invoice.status;
    // The order of these tests matters. Payment comes first, so a settled invoice stays paid when
    // its booking is cancelled. One cleared by credit notes alone is not called paid, while one
    // with a total of zero and no credit is.
    if (left === 0 && (amountPaid > 0 || creditedAmount === 0)) return 'paid';
    if (bookingBilled(world, invoice)?.status === 'cancelled') return 'cancelled';
    if (left > 0 && daysLate > 0) return 'overdue';
    return amountPaid > 0 ? 'partial' : invoice.status;
  };
  const status = statusNow();
  // Nothing is due on these, but what was paid or credited still shows.
  const isVoid = status === 'cancelled' || status === 'converted' || invoice.documentType === 'credit_note';
  // The last payment in the list gives the day, so `paidAt` depends on the list's order.
  const paidDay = status === 'paid' && dayKey(paymentsOn(world, stored).at(-1)?.paymentDate);
  return {
    ...invoice,
    status,
    paidAt: paidDay ? `${paidDay}T09:00:00.000Z` : null,
    isOverdue: status === 'overdue',
    daysOverdue: status === 'overdue' ? daysLate : 0,
    totals: { ...invoice.totals, amountPaid, amountDue: isVoid ? 0 : left, creditedAmount },
  } satisfies Invoice;
}
