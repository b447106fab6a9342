/*
 * Serves the invoice routes: a filtered list, one document, its payments and the deletion of a
 * draft. Stored invoices are looked up in the world's records and pass through describeInvoice
 * before they are listed or shown. The right is checked before any record is read.
 */
import { PERMISSIONS, type PermissionKey } from '@/core/roles/roles';
import { type Invoice, refId } from '@/records/invoices/Invoice';
import { invoiceMoney } from '@/records/invoices/invoiceMoney';

import { answer, answerPage, found, need, refuse } from '../answers';
import { matches } from '../search';
import { type Area, type Call, recordsOf, type World } from '../World';
import { describeInvoice, paymentsOn } from './describeInvoice';
import { seedInvoices } from './invoiceSeeds';

/** An id, so that "next-number" is not taken for one. */
export const ONE_INVOICE = '/invoices/:id{[0-9a-f]{24}}';

/** The stored document that a call is about, for somebody with this right. */
export function invoiceOf(c: Call, permission: PermissionKey = PERMISSIONS.INVOICE_READ) {
  need(c, permission);
  return found(
    recordsOf(c.get('world'), seedInvoices).find(({ _id }) => _id === c.req.param('id')),
    'Invoice',
  );
}

/**
 * The dates are compared as text. An invoice with neither date gives an empty string and so comes
 * last in the newest-first order.
 */
const dayOf = ({ issueDate, createdAt }: Invoice) => issueDate ?? createdAt ?? '';

/** Newest first; of one customer where an id is given. */
export const invoicesOf = (world: World, customerId?: string, today?: string) =>
  recordsOf(world, seedInvoices)
    .filter((invoice) => !customerId || refId(invoice.customerId) === customerId)
    .map((invoice) => describeInvoice(world, invoice, today))
    .reverse()
    .sort((a, b) => dayOf(b).localeCompare(dayOf(a)));

/** What a search finds it by: also the words "unpaid" and "overdue". */
function wordsOf(invoice: Invoice) {
  const { showMeter, due } = invoiceMoney(invoice);
  const { invoiceNumber, billTo, bookingRef, isOverdue } = invoice;
  return [
    invoiceNumber,
    billTo?.name,
    billTo?.companyName,
    bookingRef,
    showMeter && due > 0 && 'unpaid',
    isOverdue && 'overdue',
  ];
}

export const invoices: Area = (app) => {
  app.get('/invoices', (c) => {
    need(c, PERMISSIONS.INVOICE_READ);
    const { customerId, status, search, today, order } = c.req.query();
    // Filters run on described invoices, so status is compared with what describeInvoice returns,
    // not with the stored record.
    const listed = invoicesOf(c.get('world'), customerId, today).filter(
      (invoice) => (!status || invoice.status === status) && matches(search, wordsOf(invoice)),
    );
    // The filter has made a new array, so reversing it in place leaves the stored order alone.
    return answerPage(c, order === 'asc' ? listed.reverse() : listed);
  });

  app.get(ONE_INVOICE, (c) => answer(c, describeInvoice(c.get('world'), invoiceOf(c))));

  app.get(`${ONE_INVOICE}/payments`, (c) => answer(c, { payments: paymentsOn(c.get('world'), invoiceOf(c)) }));

  app.delete(ONE_INVOICE, (c) => {
    const invoice = invoiceOf(c, PERMISSIONS.INVOICE_DELETE);
    if (invoice.status !== 'draft') refuse(409, 'Only a draft can be deleted. Cancel this invoice instead.');
    const all = recordsOf(c.get('world'), seedInvoices);
    // This goes by identity: invoiceOf has to return the very object held in this list. For a copy
    // indexOf would give -1, and splice would then take out the last invoice.
    all.splice(all.indexOf(invoice), 1);
    return answer(c, null);
  });
};
