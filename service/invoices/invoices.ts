import { addDaysKey, dayKey, daysBetweenKeys, todayKey } from '@/core/dates/dayKey';
import { round2 } from '@/core/money/moneyRounding';
import { PERMISSIONS } from '@/core/roles/roles';
import { personName } from '@/core/text/personName';
import type { BookingInstallment } from '@/records/bookings/Booking';
import { readAmount } from '@/records/bookings/readAmount';
import type { Invoice } from '@/records/invoices/Invoice';

import { metaPage, need } from '../answers';
import { seedBookings } from '../bookings/bookingSeeds';
import type { SeededBooking } from '../bookings/bookingSideRecords';
import { type SeededCustomer, seedCustomers } from '../customers/customerSeeds';
import { idOf } from '../ids';
import { matches } from '../search';
import { type Area, recordsOf, type World } from '../World';

/** An installment is billed two weeks before it is due, or when money for it has come in. */
const BILLED_DAYS_AHEAD = 14;
const GST_RATE = 5;
const HOME_STATE = 'Karnataka';

function invoiceFor(world: World, booking: SeededBooking, due: BookingInstallment, number: number) {
  const today = todayKey(world.now());
  const customer = recordsOf(world, seedCustomers).find(({ _id }) => _id === booking.metadata?.customerId);
  const dueDate = dayKey(due.dueDate) || today;
  const issueDate = [addDaysKey(dueDate, -BILLED_DAYS_AHEAD), today].sort()[0] ?? today;
  return {
    _id: idOf('invoice', number),
    invoiceNumber: `INV-${3000 + number}`,
    prefix: 'INV',
    documentType: 'tax_invoice',
    invoiceType: 'booking_linked',
    issueDate,
    dueDate,
    sentAt: `${issueDate}T06:00:00.000Z`,
    createdAt: `${issueDate}T05:30:00.000Z`,
    currency: 'INR',
    customerId: customer?._id,
    billTo: partyOf(customer),
    bookingId: booking._id,
    bookingRef: `${booking.bookingNumber} · ${booking.title}`,
    installmentId: due._id,
    installmentNumber: due.installmentNumber,
    installmentAmount: readAmount(due.dueAmount),
    totalBookingValue: readAmount(booking.payments?.totalAmount),
  };
}

type SeededInvoice = ReturnType<typeof invoiceFor>;

/** The invoices of the bookings, from INV-3001 on. What is paid of them stands in the booking. */
export function seedInvoices(world: World): SeededInvoice[] {
  const today = todayKey(world.now());
  const isBilled = ({ dueDate, paidAmount }: BookingInstallment) =>
    readAmount(paidAmount) > 0 || daysBetweenKeys(today, dueDate) <= BILLED_DAYS_AHEAD;
  return recordsOf(world, seedBookings)
    .bookings.filter(({ status }) => status !== 'draft')
    .flatMap((booking) => (booking.payments?.installments ?? []).filter(isBilled).map((due) => ({ booking, due })))
    .map(({ booking, due }, i) => invoiceFor(world, booking, due, i + 1));
}

/** The installment's invoice, raised now if there is none yet. */
export function raiseInvoice(world: World, booking: SeededBooking, due: BookingInstallment): SeededInvoice {
  const all = recordsOf(world, seedInvoices);
  const raised = all.find(({ installmentId }) => installmentId === due._id);
  if (raised) return raised;
  const invoice = invoiceFor(world, booking, due, all.length + 1);
  all.push(invoice);
  return invoice;
}

function partyOf(customer: SeededCustomer | undefined) {
  const { companyName, businessAddress, address, primaryContact, mobile, email, ...person } =
    customer?.customerDetails ?? {};
  const { street, ...place } = businessAddress ?? address ?? {};
  const name = companyName ?? personName(person);
  return {
    userType: customer?.customerType,
    name,
    companyName,
    contactName: primaryContact?.name,
    email,
    phone: mobile,
    address: street,
    ...place,
  };
}

function statusOf(booking: SeededBooking | undefined, paid: number, due: number, isLate: boolean) {
  if (due === 0) return 'paid';
  if (booking?.status === 'cancelled') return 'cancelled';
  if (isLate) return 'overdue';
  return paid > 0 ? 'partial' : 'sent';
}

/** The invoice with its money as the booking's payments have left it. */
function describeInvoice(world: World, invoice: SeededInvoice) {
  const booking = recordsOf(world, seedBookings).bookings.find(({ _id }) => _id === invoice.bookingId);
  const installment = booking?.payments?.installments?.find(({ _id }) => _id === invoice.installmentId);
  const total = invoice.installmentAmount;
  const amountPaid = readAmount(installment?.paidAmount);
  const amountDue = Math.max(0, round2(total - amountPaid));
  const daysLate = daysBetweenKeys(invoice.dueDate, todayKey(world.now()));
  const status = statusOf(booking, amountPaid, amountDue, daysLate > 0);
  const taxableAmount = round2(total / (1 + GST_RATE / 100));
  const totalTaxAmount = round2(total - taxableAmount);
  const half = round2(totalTaxAmount / 2);
  const tax =
    invoice.billTo.state === HOME_STATE
      ? {
          taxType: 'gst_intra',
          cgstRate: GST_RATE / 2,
          sgstRate: GST_RATE / 2,
          cgstAmount: half,
          sgstAmount: round2(totalTaxAmount - half),
        }
      : { taxType: 'gst_inter', igstRate: GST_RATE, igstAmount: totalTaxAmount };
  const line = { _id: idOf('line', 1), description: booking?.title, qty: 1, unitPrice: taxableAmount, taxable: true };
  return {
    ...invoice,
    status,
    isOverdue: status === 'overdue',
    daysOverdue: status === 'overdue' ? daysLate : 0,
    items: [{ ...line, amount: taxableAmount }],
    totals: {
      subtotal: taxableAmount,
      taxableAmount,
      tax: { label: 'GST', ...tax, totalTaxAmount },
      total,
      amountPaid,
      amountDue: status === 'cancelled' ? 0 : amountDue,
      creditedAmount: 0,
    },
  } satisfies Invoice;
}

/** Newest first; of one customer where an id is given. */
export const invoicesOf = (world: World, customerId?: string) =>
  recordsOf(world, seedInvoices)
    .filter((invoice) => !customerId || invoice.customerId === customerId)
    .map((invoice) => describeInvoice(world, invoice))
    .sort((a, b) => b.issueDate.localeCompare(a.issueDate));

export const invoices: Area = (app) => {
  app.get('/invoices', (c) => {
    need(c, PERMISSIONS.INVOICE_READ);
    const { customerId, status, search } = c.req.query();
    const found = invoicesOf(c.get('world'), customerId).filter(
      (invoice) =>
        (!status || invoice.status === status) &&
        matches(search, [invoice.invoiceNumber, invoice.billTo.name, invoice.bookingRef]),
    );
    return metaPage(c, found);
  });
};
