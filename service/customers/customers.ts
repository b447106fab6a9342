/*
 * Answers the calls about customers: listing, creating, changing, archiving and restoring them,
 * and summing up their bookings. A middleware checks the right for each call before its handler
 * runs. Handlers work directly on the world's records, so a change to a customer object is already
 * stored. Creating and changing both go through `save`, which validates before it writes.
 * Archiving only marks a record, after `deletionCheck` has looked for unpaid bookings, which is
 * why a customer can be restored.
 */
import { randomUUID } from 'node:crypto';

import { formatDay } from '@/core/dates/formatDate';
import { formatMoney } from '@/core/money/formatMoney';
import { PERMISSIONS, type PermissionKey } from '@/core/roles/roles';
import { readAmount } from '@/records/bookings/readAmount';
import type { Customer, CustomerSummary, DeletionCheck } from '@/records/customers/Customer';

import { answer, found, need, paginationPage, refuse } from '../answers';
import { seedBookings } from '../bookings/bookingSeeds';
import type { SeededBooking } from '../bookings/bookingSideRecords';
import { idOf } from '../ids';
import { invoicesOf } from '../invoices/invoices';
import { seedQuotations } from '../quotations/quotationSeeds';
import { matches } from '../search';
import { type Area, type Call, nowOf, recordsOf, type World } from '../World';
import { normalizedMobile, type SeededCustomer, seedCustomers } from './customerSeeds';

/**
 * Gives the stored list itself, archived customers included; creating a customer relies on this
 * when it pushes onto it.
 */
const customersIn = (c: Call) => recordsOf(c.get('world'), seedCustomers);

/**
 * Finds archived customers too, which restoring needs; a handler that must not touch them has to
 * check `isDeleted` itself.
 */
const customerOf = (c: Call) =>
  found(
    customersIn(c).find(({ _id }) => _id === c.req.param('id')),
    'Customer',
  );

/** Newest first. */
const bookingsOf = (world: World, customerId: string) =>
  recordsOf(world, seedBookings)
    .bookings.filter(({ metadata }) => metadata?.customerId === customerId)
    .sort((a, b) => (b.bookingDate ?? '').localeCompare(a.bookingDate ?? ''));

/**
 * Drafts and cancelled bookings bring in no money and owe none, so sums and archiving leave them
 * out.
 */
const isSold = ({ status }: SeededBooking) => status !== 'draft' && status !== 'cancelled';
const sum = (amounts: readonly unknown[]) => amounts.reduce<number>((total, amount) => total + readAmount(amount), 0);

/**
 * Money and completed trips come from sold bookings, while the total and the last booking take in
 * all of them. With a new draft, an older closed booking and a cancelled one, `totalBookings` is
 * 3, `tripsCompleted` 1 and `lastBooking` the draft. A customer without bookings gets zeros and
 * null.
 */
function summaryOf(world: World, customerId: string): CustomerSummary {
  const bookings = bookingsOf(world, customerId);
  const sold = bookings.filter(isSold);
  const [last] = bookings;
  return {
    totalSpent: sum(sold.map(({ payments }) => payments?.totalPaid)),
    outstandingBalance: sum(sold.map(({ payments }) => payments?.balanceDue)),
    tripsCompleted: sold.filter(({ status }) => status === 'completed' || status === 'closed').length,
    totalBookings: bookings.length,
    lastBooking: last
      ? {
          _id: last._id,
          bookingNumber: last.bookingNumber,
          status: last.status,
          destination: last.tripDetails?.destinations?.join(', '),
          startDate: last.tripDetails?.startDate,
          endDate: last.tripDetails?.endDate,
          createdAt: last.bookingDate,
        }
      : null,
  };
}

/** Who still owes money can't be archived; a trip to come is only mentioned. */
function deletionCheck(world: World, customerId: string) {
  const bookings = bookingsOf(world, customerId);
  // A balance of zero or below does not block, so an overpaid booking is no obstacle.
  const owing = bookings.filter((booking) => isSold(booking) && readAmount(booking.payments?.balanceDue) > 0);
  // ISO dates in the same form sort as text in order of time. A booking without a start date never
  // counts as coming.
  const coming = bookings.filter(
    (booking) => isSold(booking) && (booking.tripDetails?.startDate ?? '') > world.now().toISOString(),
  );
  // Only `blockers` stop the archiving call; `warnings` and `counts` are there to be shown. The
  // counts include drafts and cancelled bookings.
  return {
    blockers: owing.map(({ bookingNumber, payments }) => ({
      detail: `${formatMoney(payments?.balanceDue)} to pay on ${bookingNumber}`,
    })),
    warnings: coming.map(({ bookingNumber, tripDetails }) => ({
      detail: `${bookingNumber} starts on ${formatDay(tripDetails?.startDate, world.now())}`,
    })),
    counts: {
      bookings: bookings.length,
      invoices: invoicesOf(world, customerId).length,
      quotations: recordsOf(world, seedQuotations).filter(({ metadata }) => metadata.customerId === customerId).length,
    },
  } satisfies DeletionCheck;
}

/**
 * Shows either current or archived customers, never both: only `archived=only` asks for the
 * latter. The comparison is strict, so a record needs a real true or false in `isDeleted` to
 * appear at all. `filter` makes a new array, so sorting leaves the stored order alone, on which
 * new numbers do not depend.
 */
function listed(c: Call): SeededCustomer[] {
  const { customerType, customerTier, archived, search } = c.req.query();
  return customersIn(c)
    .filter(({ customerDetails, ...customer }) => {
      const { firstName, lastName, companyName, mobile, mobileNormalized, email } = customerDetails;
      return (
        customer.isDeleted === (archived === 'only') &&
        (!customerType || customer.customerType === customerType) &&
        (!customerTier || customer.customerTier === customerTier) &&
        matches(search, [firstName, lastName, companyName, mobile, mobileNormalized, email, customer.customerId])
      );
    })
    .sort((a, b) => b.createdAt.localeCompare(a.createdAt));
}

/** Takes over what was sent. The details of the person or company are replaced whole; what else is left out stays. */
function save(c: Call, customer: SeededCustomer, { customerDetails: sent, ...body }: Customer) {
  const { _id, customerId, createdAt } = customer;
  // Nothing is merged within the details. A change that sends only a new first name therefore
  // fails for want of a mobile number, even if the stored customer has one.
  const customerDetails = sent ?? customer.customerDetails;
  const { firstName, companyName, mobile } = customerDetails;
  const errors = [
    ...(firstName || companyName ? [] : [{ message: 'Name is required' }]),
    ...(mobile ? [] : [{ message: 'Mobile number is required' }]),
  ];
  // Comes before anything is written, so a refused call leaves the customer as it was; both errors
  // are collected first to be reported together. The code below counts on `refuse` not returning.
  if (errors.length > 0) refuse(422, 'Validation failed', { errors });
  const { firstName: first, lastName, email } = c.get('user');
  // A sent list replaces the stored one, so documents missing from it are gone. Those with an
  // `_id` keep it, because the document is spread over the fresh one.
  const documents = body.identificationDocuments ?? customer.identificationDocuments ?? [];
  // Changes the stored object in place and returns it. The ids and `createdAt` come after `body`,
  // so values sent for them have no effect, and the normalized mobile is worked out anew each
  // time.
  return Object.assign(customer, body, {
    identificationDocuments: documents.map((document) => ({ _id: randomUUID(), ...document })),
    _id,
    customerId,
    createdAt,
    customerDetails: { ...customerDetails, mobileNormalized: normalizedMobile(mobile ?? '') },
    updatedAt: nowOf(c),
    updatedBy: { firstName: first, lastName, email },
  });
}

/**
 * Methods not named here, such as POST and PATCH, ask for the right to update.
 */
const RIGHTS: Record<string, PermissionKey> = {
  GET: PERMISSIONS.CUSTOMER_READ,
  DELETE: PERMISSIONS.CUSTOMER_DELETE,
};

export const customers: Area = (app) => {
  app.use('/customers/*', (c, next) => {
    // This call is a POST only to carry its list of ids; it changes nothing, so reading is enough.
    const onlyReads = c.req.path.endsWith('/batch-summary');
    need(c, onlyReads ? PERMISSIONS.CUSTOMER_READ : (RIGHTS[c.req.method] ?? PERMISSIONS.CUSTOMER_UPDATE));
    return next();
  });

  // Registered ahead of `/customers/:id`, which would otherwise take "all-customers" for an id.
  app.get('/customers/all-customers', (c) => {
    const { items: data, pagination } = paginationPage(c, listed(c));
    return c.json({ success: true, data, pagination });
  });

  app.post('/customers/batch-summary', async (c) => {
    const { customerIds } = await c.req.json<{ customerIds: string[] }>();
    // Keyed by id, so an id sent twice appears once, and one without bookings gets an empty
    // summary instead of failing the batch.
    return answer(c, Object.fromEntries(customerIds.map((id) => [id, summaryOf(c.get('world'), id)])));
  });

  app.post('/customers/create-customer', async (c) => {
    // Asked in addition to the update right that the middleware wants for this POST.
    need(c, PERMISSIONS.CUSTOMER_CREATE);
    const all = customersIn(c);
    // Counting works as a numbering because archived customers stay in the list. With just the 37
    // seeded rows, the next is CUS-0038; taking records out would give a number twice.
    const number = all.length + 1;
    const blank: SeededCustomer = {
      _id: idOf('customer', number),
      customerId: `CUS-${String(number).padStart(4, '0')}`,
      customerTier: 'regular',
      isDeleted: false,
      createdAt: nowOf(c),
      customerDetails: {},
    };
    // The blank joins the list only after `save` has accepted it, so a refused creation leaves no
    // trace and uses up no number.
    const customer = save(c, blank, await c.req.json());
    customer.createdBy = customer.updatedBy;
    all.push(customer);
    return answer(c, customer, 201);
  });

  app.delete('/customers/delete', async (c) => {
    const { ids } = await c.req.json<{ ids: string[] }>();
    const world = c.get('world');
    const asked = customersIn(c).filter(({ _id }) => ids.includes(_id));
    // Each customer is judged alone, so one who owes money does not hold back the rest. Ids that
    // match nobody are passed over: of four ids, one unknown and one owing, two are archived and
    // one is reported as blocked.
    const blocked = asked.flatMap(({ _id: id }) => {
      const { blockers } = deletionCheck(world, id);
      return blockers.length > 0 ? [{ id, blockers }] : [];
    });
    for (const customer of asked.filter(({ _id }) => !blocked.some(({ id }) => id === _id))) {
      const { firstName, lastName, email } = c.get('user');
      const deletedBy = { firstName, lastName, email };
      Object.assign(customer, { isDeleted: true, deletedAt: nowOf(c), deletedBy });
    }
    return answer(c, { archived: asked.length - blocked.length, blocked });
  });

  app.get('/customers/:id', (c) => answer(c, customerOf(c)));

  app.patch('/customers/:id', async (c) => {
    const customer = customerOf(c);
    // Keeps an archived record unchanged until it is restored.
    if (customer.isDeleted) refuse(409, 'Restore this customer before changing it.');
    return answer(c, save(c, customer, await c.req.json()));
  });

  app.get('/customers/:id/financial-summary', (c) => answer(c, summaryOf(c.get('world'), customerOf(c)._id)));

  app.get('/customers/:id/deletion-check', (c) => answer(c, deletionCheck(c.get('world'), customerOf(c)._id)));

  // Clears the marks that archiving set; everything else about the customer was kept and needs no
  // repair.
  app.post('/customers/:id/restore', (c) =>
    answer(c, Object.assign(customerOf(c), { isDeleted: false, deletedAt: null, deletedBy: null })),
  );
};
