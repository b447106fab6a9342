/*
 * Serves the routes that number, create, change and list invoices, and the booking figures a new
 * one can start from. A draft passes through `drafted`, which prices and checks it, before
 * `addInvoice` stores it or a patch is laid over the stored invoice. Once an invoice has left
 * draft, a patch skips `drafted` and may touch the `UNLOCKED` fields alone.
 */
import { PERMISSIONS } from '@/core/roles/roles';
import { readAmount } from '@/records/bookings/readAmount';
import { type Invoice, refId } from '@/records/invoices/Invoice';

import { answer, found, need, refuse } from '../answers';
import { seedBookings } from '../bookings/bookingSeeds';
import { type Area, nowOf, recordsOf, type World } from '../World';
import { describeInvoice } from './describeInvoice';
import { addInvoice, nextNumber } from './invoiceSeeds';
import { invoiceOf, invoicesOf, ONE_INVOICE } from './invoices';
import { pricedInvoice } from './storedTotals';

/** All that may still change once an invoice is issued. */
const UNLOCKED = [
  'terms',
  'notes',
  'customerNotes',
  'cancellationPolicy',
  'refundPolicy',
  'bankDetails',
  'pdfSettings',
];

const bookingWith = (world: World, id: string | null) =>
  found(
    recordsOf(world, seedBookings).bookings.find(({ _id }) => _id === id),
    'Booking',
  );

/** The draft with its amounts and the installment that it bills, unless it is refused. */
function drafted(world: World, draft: Invoice): Invoice {
  const priced = pricedInvoice(draft);
  const details = [
    !draft.customerId && 'A customer is required.',
    priced.items.length === 0 && 'At least one line is required.',
    priced.totals.total < 0 && 'The total cannot be less than zero.',
  ].filter(Boolean);
  // The reasons are gathered first, so a draft with neither customer nor lines is answered with
  // both at once. `refuse` does not return, so a bad draft goes no further.
  if (details.length > 0) refuse(422, 'The invoice is not valid.', { details });
  const installments = draft.bookingId ? bookingWith(world, refId(draft.bookingId)).payments?.installments : [];
  const billed = installments?.find(({ installmentNumber }) => installmentNumber === draft.installmentNumber);
  // `installmentId` is written last and follows the booking and installment number: a draft that
  // no longer names a booking loses the id it had.
  return { ...draft, ...priced, installmentId: billed?._id };
}

/** What the invoice editor asks of a booking, and what it writes. */
export const invoiceDrafting: Area = (app) => {
  // Looks at the number without taking it. The counter moves in `addInvoice`, so two editors
  // opened together are shown the same one.
  app.get('/invoices/next-number', (c) => {
    need(c, PERMISSIONS.INVOICE_CREATE);
    return answer(c, { invoiceNumber: nextNumber(c.get('world'), c.req.query('prefix')).invoiceNumber });
  });

  app.post('/invoices', async (c) => {
    need(c, PERMISSIONS.INVOICE_CREATE);
    const world = c.get('world');
    const draft = drafted(world, await c.req.json());
    // These fields follow the draft, so a type, status or creation time sent with it is
    // overwritten.
    const stored = addInvoice(world, { ...draft, documentType: 'tax_invoice', status: 'draft', createdAt: nowOf(c) });
    return answer(c, describeInvoice(world, stored), 201);
  });

  app.patch(ONE_INVOICE, async (c) => {
    const world = c.get('world');
    const stored = invoiceOf(c, PERMISSIONS.INVOICE_UPDATE);
    const changes: Invoice = await c.req.json();
    const isDraft = stored.status === 'draft';
    // One locked field refuses the whole patch: `notes` sent together with `items` changes
    // neither.
    if (!isDraft && Object.keys(changes).some((field) => !UNLOCKED.includes(field))) {
      refuse(409, 'This invoice has been issued. Correct it with a credit note.');
    }
    // A draft is merged, priced and checked before anything is assigned, so a refusal leaves the
    // stored invoice as it was.
    Object.assign(stored, isDraft ? drafted(world, { ...stored, ...changes }) : changes);
    return answer(c, describeInvoice(world, stored));
  });

  app.get('/helper/booking/:id/price-summary', (c) => {
    need(c, PERMISSIONS.INVOICE_READ);
    const { title, payments, currency, metadata } = bookingWith(c.get('world'), c.req.param('id'));
    return answer(c, {
      bookingTitle: title,
      pricing: { totalAmount: readAmount(payments?.totalAmount), baseCurrency: currency?.baseCurrency },
      customerId: metadata?.customerId,
    });
  });

  app.get('/helper/invoice/invoices/:id', (c) => {
    need(c, PERMISSIONS.INVOICE_READ);
    // `filter` has made a new array, so reversing it leaves the stored order alone.
    const raised = invoicesOf(c.get('world')).filter(({ bookingId }) => refId(bookingId) === c.req.param('id'));
    return c.json({ success: true, invoices: raised.reverse() });
  });
};
