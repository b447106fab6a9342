/*
 * Builds the invoices a world starts with and adds the later ones. `seedInvoices` bills the
 * installments of bookings through `invoiceFor`, then turns each row into a document through
 * `standalone`. A counter, seeded from the number of booking invoices, hands out what follows. New
 * documents go through `addInvoice`, which takes a number and stores the record; `raiseInvoice`
 * uses it for an installment that has no live invoice.
 */
import { addDaysKey, DAY_MS, dayKey, daysBetweenKeys, todayKey } from '@/core/dates/dayKey';
import { round2 } from '@/core/money/moneyRounding';
import type { BookingInstallment } from '@/records/bookings/Booking';
import { readAmount } from '@/records/bookings/readAmount';
import type { Invoice, InvoiceTax } from '@/records/invoices/Invoice';

import { seedBookings } from '../bookings/bookingSeeds';
import type { SeededBooking } from '../bookings/bookingSideRecords';
import { seedCustomers } from '../customers/customerSeeds';
import { idOf } from '../ids';
import { recordsOf, type World } from '../World';
import { AGENCY_ACCOUNT, AGENCY_PARTY, gstFor, partyOf } from './invoiceParties';
import { INVOICE_ROWS, type InvoicePurpose, SEEDED_INVOICES } from './invoiceRows';
import { printedLines } from './printedLines';
import type { StoredInvoice } from './StoredInvoice';
import { pricedInvoice } from './storedTotals';

/** An installment is billed two weeks before it is due, or when money for it has come in. */
const BILLED_DAYS_AHEAD = 14;
/**
 * In percent. For bookings it is taken out of the amount due, for standalone documents it is added
 * to the unit prices.
 */
const GST_RATE = 5;

/**
 * Spread first wherever it is used, so a document can replace its currency, type or bank details.
 */
const ISSUER = { documentType: 'tax_invoice', currency: 'INR', billFrom: AGENCY_PARTY, bankDetails: AGENCY_ACCOUNT };

/** One line that comes to exactly this total, with the tax at these rates inside it. */
export function billedInOneLine(description: Invoice['invoiceTitle'], total: number, rates: InvoiceTax, rate: number) {
  // Works back from the total: 21,000 at 5% is 20,000 and 1,000 of tax. The tax is what remains
  // after rounding, not a second percentage, so the two add up to the total.
  const taxableAmount = round2(total / (1 + rate / 100));
  const totalTaxAmount = round2(total - taxableAmount);
  // The second half is also a remainder. A tax of 4.81 cannot be halved in whole paise, yet both
  // parts still sum to 4.81.
  const cgstAmount = round2(totalTaxAmount / 2);
  const parts =
    rates.taxType === 'gst_intra'
      ? { cgstAmount, sgstAmount: round2(totalTaxAmount - cgstAmount) }
      : { igstAmount: rates.taxType === 'gst_inter' ? totalTaxAmount : 0 };
  return {
    items: [
      { _id: idOf('line', 1), description, qty: 1, unitPrice: taxableAmount, taxable: true, amount: taxableAmount },
    ],
    totals: {
      subtotal: taxableAmount,
      taxableAmount,
      tax: { ...rates, breakdown: [], ...parts, totalTaxAmount },
      total,
    },
  };
}

function invoiceFor(world: World, booking: SeededBooking, due: BookingInstallment, serial: number): StoredInvoice {
  const today = todayKey(world.now());
  const customer = recordsOf(world, seedCustomers).find(({ _id }) => _id === booking.metadata?.customerId);
  const billTo = partyOf(customer);
  // An installment without a usable due date counts as due today.
  const dueDate = dayKey(due.dueDate) || today;
  const paidDays = recordsOf(world, seedBookings)
    .payments.filter(({ bookingId, installmentId }) => bookingId === booking._id && installmentId === due._id)
    .map(({ paymentDate }) => dayKey(paymentDate) || today);
  // The earliest of the candidates; day keys sort as text in date order. Due in 30 days but paid
  // five days ago, it was issued five days ago. Having today among them keeps the issue date out
  // of the future.
  const issueDate = [addDaysKey(dueDate, -BILLED_DAYS_AHEAD), today, ...paidDays].sort()[0] ?? today;
  return {
    ...ISSUER,
    ...numbered(serial),
    ...billedInOneLine(booking.title, readAmount(due.dueAmount), gstFor(billTo, GST_RATE), GST_RATE),
    invoiceType: 'booking_linked',
    status: 'sent',
    issueDate,
    dueDate,
    sentAt: `${issueDate}T06:00:00.000Z`,
    createdAt: `${issueDate}T05:30:00.000Z`,
    customerId: customer?._id,
    billTo,
    placeOfSupply: billTo.state,
    bookingId: booking._id,
    bookingRef: `${booking.bookingNumber} · ${booking.title}`,
    installmentId: due._id,
    installmentNumber: due.installmentNumber,
    installmentAmount: readAmount(due.dueAmount),
    totalBookingValue: readAmount(booking.payments?.totalAmount),
  };
}

function standalone(world: World, purpose: InvoicePurpose): StoredInvoice {
  const {
    to,
    status,
    issued,
    lines,
    mailed,
    payments = [],
    pdfs = 0,
    pdfTrouble,
    totals,
    more,
  } = INVOICE_ROWS[purpose];
  const { id, number } = SEEDED_INVOICES[purpose];
  // Customers are numbered from 1 in the rows, hence the step back to the index.
  const customer = typeof to === 'number' ? recordsOf(world, seedCustomers)[to - 1] : undefined;
  const billTo = typeof to === 'number' ? partyOf(customer) : to;
  const daysAgo = (days: number) => new Date(world.now().getTime() - days * DAY_MS).toISOString();
  const issueDate = addDaysKey(todayKey(world.now()), -issued);
  // The order of the spreads matters: the issuer's defaults, the priced lines, the dates and
  // party, then `more`, and last the id and number, which other rows refer to.
  const invoice: StoredInvoice = {
    ...ISSUER,
    ...pricedInvoice({
      items: lines.map(([description, unitPrice, line]) => ({ description, unitPrice, taxable: true, ...line })),
      totals: { tax: gstFor(billTo, GST_RATE), ...totals },
    }),
    prefix: number.split('-')[0],
    invoiceType: 'standalone',
    status,
    issueDate,
    dueDate: addDaysKey(issueDate, BILLED_DAYS_AHEAD),
    createdAt: daysAgo(issued),
    sentAt: mailed ? daysAgo(issued) : null,
    cancelledAt: status === 'cancelled' ? daysAgo(issued - 1) : null,
    customerId: customer?._id,
    billTo,
    placeOfSupply: billTo.state,
    payments: payments.map(([amount, method, payment], i) => ({
      _id: idOf('invpay', i + 1),
      paymentDate: addDaysKey(issueDate, i),
      amount,
      method,
      receiptNumber: `RCT-${number.slice(-4)}-${i + 1}`,
      status: 'completed',
      ...payment,
    })),
    pdfTrouble,
    ...more,
    _id: id,
    invoiceNumber: number,
  };
  // Newest first, as `jobsOf` expects. Issued 17 days ago with three files, they were asked for
  // 15, 16 and 17 days ago. The finished invoice is needed for the printed lines, so the files are
  // added after it.
  const file = (i: number) => ({ askedAt: daysAgo(issued - pdfs + i + 1), lines: printedLines(invoice) });
  return { ...invoice, pdfs: Array.from({ length: pdfs }, (_, i) => file(i)) };
}

/**
 * Id and number share one serial: 1 gives INV-3001, and 42 with the prefix CN gives CN-3042.
 * Serials have to stay below 901, where the ids of the standalone documents begin.
 */
const numbered = (serial: number, prefix = 'INV') => ({
  _id: idOf('invoice', serial),
  prefix,
  invoiceNumber: `${prefix}-${3000 + serial}`,
});

/** The invoices of the bookings, from INV-3001 on, then the documents that bill no booking. */
export function seedInvoices(world: World): StoredInvoice[] {
  const today = todayKey(world.now());
  // Overdue installments pass too, as their days are negative. One due in 15 days waits unless
  // something has been paid on it.
  const isBilled = ({ dueDate, paidAmount }: BookingInstallment) =>
    readAmount(paidAmount) > 0 || daysBetweenKeys(today, dueDate) <= BILLED_DAYS_AHEAD;
  // The serial is given after flattening, so numbers run on from one booking to the next without
  // gaps.
  const ofBookings = recordsOf(world, seedBookings)
    .bookings.filter(({ status }) => status !== 'draft')
    .flatMap((booking) => (booking.payments?.installments ?? []).filter(isBilled).map((due) => ({ booking, due })))
    .map(({ booking, due }, i) => invoiceFor(world, booking, due, i + 1));
  const purposes = Object.keys(INVOICE_ROWS) as InvoicePurpose[];
  return [...ofBookings, ...purposes.map((purpose) => standalone(world, purpose))];
}

/** The number of a deleted draft is not given again. */
const seedCounter = (world: World) => ({
  last: recordsOf(world, seedInvoices).filter(({ bookingId }) => bookingId).length,
});

/** The id and number that the next document will get. */
export const nextNumber = (world: World, prefix?: string) => numbered(recordsOf(world, seedCounter).last + 1, prefix);

/** Stores a document under the next number. */
export function addInvoice(world: World, fields: Invoice): StoredInvoice {
  // The new id and number come last and replace those in `fields`; an empty prefix falls back to
  // INV. This step must precede the push: it seeds the counter from the stored invoices, and a
  // booking document already among them would be counted and a number skipped.
  const invoice = { ...fields, ...nextNumber(world, fields.prefix || undefined) };
  recordsOf(world, seedCounter).last += 1;
  recordsOf(world, seedInvoices).push(invoice);
  return invoice;
}

/** A cancelled invoice leaves its installment to be billed again. */
export const invoiceOfInstallment = (world: World, { _id }: BookingInstallment): StoredInvoice | undefined =>
  recordsOf(world, seedInvoices).find(({ installmentId, status }) => installmentId === _id && status !== 'cancelled');

/** The installment's invoice, raised now if there is none yet. */
export function raiseInvoice(world: World, booking: SeededBooking, due: BookingInstallment): StoredInvoice {
  const now = world.now();
  const today = { issueDate: todayKey(now), createdAt: now.toISOString(), sentAt: now.toISOString() };
  // Asking twice gives the same invoice. The serial 0 is a filler that `addInvoice` replaces, and
  // `today` overrides the worked-out issue date and times, while the due date stays that of the
  // installment.
  return invoiceOfInstallment(world, due) ?? addInvoice(world, { ...invoiceFor(world, booking, due, 0), ...today });
}
