/*
 * Answers requests on bookings and their payments out of the world's seeded records, and changes
 * those records in place. A write checks the caller's right, finds the booking and refuses a
 * locked one before it touches anything. What was written then goes through `resettle`, so that
 * the booking's money agrees with its payments before the answer is built. `described` makes the
 * copy that is sent, and the stored booking keeps its plain ids.
 */
import { DAY_MS } from '@/core/dates/dayKey';
import { PERMISSIONS } from '@/core/roles/roles';
import { isLocked } from '@/records/bookings/Booking';
import { PAYABLE_STATUSES } from '@/records/bookings/bookingStatus';
import { readAmount } from '@/records/bookings/readAmount';

import { answer, found, need, pageOf, refuse } from '../answers';
import { seedCustomers } from '../customers/customerSeeds';
import { idOf } from '../ids';
import { invoiceOfInstallment, raiseInvoice } from '../invoices/invoiceSeeds';
import { markCredited } from '../invoices/markCredited';
import { BOOKING_PAGE_DEFAULTS } from '../quotations/linkPage';
import { matches } from '../search';
import { type Area, type Call, nowOf, recordsOf } from '../World';
import { settle, withDecimals } from './bookingMoney';
import { seedBookings } from './bookingSeeds';
import type { SeededBooking } from './bookingSideRecords';
import { updatedBooking } from './bookingUpdate';
import { followSave } from './followSave';

const recordsIn = (c: Call) => recordsOf(c.get('world'), seedBookings);

export const bookingOf = (c: Call, id = c.req.param('id')) =>
  found(
    recordsIn(c).bookings.find(({ _id }) => _id === id),
    'Booking',
  );

/** The booking as it is sent: with its customer in place of the id, and the invoices of its installments. */
function described(c: Call, booking: SeededBooking) {
  // Stored bookings hold the customer's id alone. If no customer has that id, the spread further
  // down adds nothing and the id is sent as it stands.
  const customer = recordsOf(c.get('world'), seedCustomers).find(({ _id }) => _id === booking.metadata?.customerId);
  const { _id, customerType, customerDetails } = customer ?? {};
  // Without a start date this is the time of an invalid date, so `days` becomes NaN and is sent as
  // 0. Part days round up: a trip that starts in 36 hours is 2 days away.
  const days = new Date(booking.tripDetails?.startDate ?? '').getTime() - c.get('world').now().getTime();
  const installments = (booking.payments?.installments ?? []).map((installment) => {
    const invoice = invoiceOfInstallment(c.get('world'), installment);
    return { ...installment, ...(invoice && { invoiceId: invoice._id, invoiceNumber: invoice.invoiceNumber }) };
  });
  // Spreads into new objects on purpose: `listed` compares `metadata.customerId` with an id from
  // the query, and would find nothing once the customer stood there in the record itself.
  return {
    ...booking,
    payments: { ...booking.payments, installments },
    metadata: { ...booking.metadata, ...(customer && { customerId: { _id, customerType, customerDetails } }) },
    daysUntilTrip: Number.isNaN(days) ? 0 : Math.ceil(days / DAY_MS),
  };
}

/**
 * The key to sort by. Matching the end of `sort` lets the leading minus through, and a name that
 * isn't known here falls back to the start date. A missing date becomes an empty string, which
 * comes first in ascending order.
 */
function dateAt({ tripDetails, bookingDate }: SeededBooking, sort: string): string {
  if (sort.endsWith('createdAt')) return bookingDate ?? '';
  return (sort.endsWith('endDate') ? tripDetails?.endDate : tripDetails?.startDate) ?? '';
}

function listed(c: Call): SeededBooking[] {
  // Dates are compared as text. A booking without a start date counts as an empty string: it
  // passes the default `startDate` and any `endDate`, but drops out as soon as a `startDate` is
  // asked for.
  const { q, status, customerId, startDate = '', endDate, sort = '-tripDetails.startDate' } = c.req.query();
  const direction = sort.startsWith('-') ? -1 : 1;
  return recordsIn(c)
    .bookings.filter(({ bookingNumber, title, metadata, tripDetails, status: own }) => {
      const { name, phone, email } = metadata?.leadTraveller ?? {};
      const isTheirs = !customerId || metadata?.customerId === customerId;
      // Several states may be asked for at once, separated by commas: `draft,confirmed` lets
      // either through.
      const isAsked = isTheirs && (!status || status.split(',').includes(own ?? ''));
      const texts = [bookingNumber, title, name, phone, email, ...(tripDetails?.destinations ?? [])];
      const starts = tripDetails?.startDate ?? '';
      return isAsked && starts >= startDate && (!endDate || starts <= endDate) && matches(q, texts);
    })
    .sort((a, b) => direction * dateAt(a, sort).localeCompare(dateAt(b, sort)));
}

/**
 * Callers carry on right after this without looking at a result, so they depend on `refuse` ending
 * the request.
 */
export const refuseIfLocked = (booking: SeededBooking) => {
  if (isLocked(booking)) refuse(423, 'This booking is closed and takes no more changes.', { code: 'BOOKING_CLOSED' });
};

/** Puts the booking's money right after its payments, its credit notes or its price have changed. */
export function resettle(c: Call, booking: SeededBooking): void {
  // Picked by booking alone, so payments marked as deleted are handed to `settle` too, with their
  // mark.
  const own = recordsIn(c).payments.filter(({ bookingId }) => bookingId === booking._id);
  settle(booking, own, c.get('world').now());
  markCredited(c.get('world'), booking);
}

export const bookings: Area = (app) => {
  // In Hono this pattern covers `/bookings` itself as well as what lies below it. The routes for
  // suppliers, documents and payments have other paths and must ask for their rights themselves.
  app.use('/bookings/*', (c, next) => {
    need(c, c.req.method === 'GET' ? PERMISSIONS.BOOKING_READ : PERMISSIONS.BOOKING_UPDATE);
    return next();
  });

  app.get('/bookings', (c) => {
    // Only the page is described: that takes long for a thousand.
    const { items, ...meta } = pageOf(c, listed(c), 20);
    return c.json({ success: true, data: items.map((booking) => described(c, booking)), meta });
  });

  app.get('/bookings/:id', (c) => answer(c, described(c, bookingOf(c))));

  app.put('/bookings/:id', async (c) => {
    const booking = bookingOf(c);
    refuseIfLocked(booking);
    const body = await c.req.json();
    const { startDate, endDate } = body.tripDetails ?? {};
    // Both faults are gathered before refusing, so that the form can show them together. An empty
    // title is refused only if the booking already has one, so an untitled booking can still be
    // saved. The dates are compared when both were sent.
    const errors = [
      ...(booking.title && body.title === '' ? [{ message: 'Give the trip a title' }] : []),
      ...(startDate && endDate && endDate < startDate ? [{ message: 'The trip ends before it starts' }] : []),
    ];
    if (errors.length > 0) refuse(422, 'Validation failed', { errors });
    // Must be read before the assignment below, which puts a new package on the booking.
    // `followSave` needs the old one to see which lines were dropped and which stays have other
    // dates.
    const { selectedPackage: before } = booking;
    // Written into the same object, because the list of records holds that object.
    Object.assign(booking, updatedBooking(booking, body));
    if (body.selectedPackage) followSave(c.get('world'), booking, before, recordsIn(c).suppliers);
    resettle(c, booking);
    return answer(c, described(c, booking));
  });

  app.get('/bookings/:id/web-settings', (c) => {
    const { webSettings, quotation } = bookingOf(c);
    // `settings` is always complete, as the defaults fill what the booking has not set; `stored`
    // tells whether it has settings of its own.
    return answer(c, {
      settings: { ...BOOKING_PAGE_DEFAULTS, ...webSettings },
      stored: Boolean(webSettings),
      fromQuotation: Boolean(quotation?.quotationId),
      pdf: quotation?.quotationId ? { colorTheme: 'teal', cover: idOf('asset', 1) } : null,
    });
  });

  app.get('/bookings/:id/amendments', (c) => {
    const { _id } = bookingOf(c);
    return answer(
      c,
      recordsIn(c).amendments.filter(({ bookingId }) => bookingId === _id),
    );
  });

  for (const kind of ['suppliers', 'documents', 'payments'] as const) {
    app.get(`/${kind}/booking/:id`, (c) => {
      need(c, PERMISSIONS.BOOKING_READ);
      const { _id } = bookingOf(c);
      // The deletion mark is optional in this type, so that one filter serves the three kinds: a
      // record without it counts as present.
      const records: readonly { bookingId: string; isDeleted?: boolean | null }[] = recordsIn(c)[kind];
      return answer(
        c,
        records.filter(({ bookingId, isDeleted }) => bookingId === _id && !isDeleted),
      );
    });
  }

  app.post('/payments', async (c) => {
    need(c, PERMISSIONS.PAYMENT_RECORD);
    const { payments } = recordsIn(c);
    // `raiseInvoice` is an instruction and is taken out here, or it would be stored with the
    // payment.
    const { raiseInvoice: isInvoiced, ...body } = await c.req.json();
    // The answer to the first attempt may have been lost on the way.
    const repeated = payments.find(({ idempotencyKey }) => idempotencyKey && idempotencyKey === body.idempotencyKey);
    // Comes before the checks on lock, status and balance, which the first attempt may itself have
    // changed: a repeat of a payment in full could otherwise be refused for exceeding the balance.
    // Payments sent without a key never count as repeats.
    if (repeated) return answer(c, repeated);

    const booking = bookingOf(c, body.bookingId);
    refuseIfLocked(booking);
    if (!PAYABLE_STATUSES.includes(booking.status ?? '')) refuse(409, `A ${booking.status} booking takes no payments.`);
    const installment = found(
      booking.payments?.installments?.find(({ _id }) => _id === body.installmentId),
      'Installment',
    );
    // Written as a negation so that a missing amount is refused too: `undefined > 0` is false, but
    // so is `undefined <= 0`.
    if (!(body.amount > 0)) refuse(422, 'Enter an amount above zero.');
    if (body.amount > readAmount(installment.balanceAmount))
      refuse(422, 'This is more than the installment still owes.');
    // Deleted payments stay in the list, so the count doesn't fall and a number isn't given twice.
    // With 12 on record the next is PAY-9013.
    const number = payments.length + 1;
    const payment = withDecimals({
      ...body,
      _id: idOf('newpay', number),
      paymentNumber: `PAY-${9000 + number}`,
      isDeleted: false,
      createdAt: nowOf(c),
    });
    payments.push(payment);
    resettle(c, booking);
    const raisedInvoice = isInvoiced && {
      invoiceNumber: raiseInvoice(c.get('world'), booking, installment).invoiceNumber,
    };
    return c.json({ success: true, data: payment, raisedInvoice }, 201);
  });

  app.delete('/payments/:id', (c) => {
    need(c, PERMISSIONS.PAYMENT_MANAGE);
    // A payment that is already deleted counts as not found, so a second attempt doesn't settle
    // the booking again.
    const payment = found(
      recordsIn(c).payments.find(({ _id, isDeleted }) => _id === c.req.param('id') && !isDeleted),
      'Payment',
    );
    const booking = bookingOf(c, payment.bookingId);
    refuseIfLocked(booking);
    payment.isDeleted = true;
    resettle(c, booking);
    return answer(c, null);
  });
};
