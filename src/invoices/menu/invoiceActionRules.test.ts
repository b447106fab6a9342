import type { Invoice } from '@/records/invoices/Invoice';

import { invoiceActs, invoiceNextStep } from './invoiceActionRules';

const ALL = { update: true, remove: true, payments: true };
const CASHIER = { update: false, remove: false, payments: true };
const NONE = { update: false, remove: false, payments: false };

const invoice = (more: Invoice): Invoice => ({
  status: 'sent',
  sentAt: '2020-03-01T10:00:00Z',
  totals: { total: 1000, amountDue: 1000 },
  ...more,
});

describe('the acts', () => {
  it.each<[string, Invoice, string]>([
    ['a sent invoice', {}, 'edit share recordPayment credit cancel'],
    ['one without a status, as a draft', { status: null }, 'edit share issue paymentBlocked remove'],
    ['a draft with money on it', { status: 'draft', totals: { amountPaid: 5 } }, 'edit share issue'],
    ['a paid one', { status: 'paid' }, 'share credit cancel'],
    ['a cancelled one', { status: 'cancelled' }, 'share'],
    ['one credited in full', { totals: { total: 1000, creditedAmount: 1200 } }, 'edit share cancel'],
    ['one whose booking is missing', { invoiceType: 'booking_linked' }, 'edit share credit cancel'],
    ['a payment request', { documentType: 'proforma' }, 'edit share cancel'],
    ['an answered request', { documentType: 'proforma', status: 'converted' }, 'edit share'],
    ['a credit note', { documentType: 'credit_note', status: 'issued' }, 'edit share voidCredit'],
    ['a void credit note', { documentType: 'credit_note', status: 'cancelled' }, 'share'],
  ])('of %s', (_, more, allowed) => {
    const { creditable: _amount, cancelLabel: _label, ...acts } = invoiceActs(invoice(more), ALL);
    expect(Object.entries(acts).flatMap(([act, on]) => (on ? act : []))).toEqual(allowed.split(' '));
  });

  it('credit what has been paid too, and send a booking’s money to its ledger', () => {
    const totals = { total: 1000.3, amountPaid: 800, amountDue: 100, creditedAmount: 100.1 };
    const billed = invoice({ totals, invoiceType: 'booking_linked', bookingId: { _id: 'b' } });
    expect(invoiceActs(billed, ALL)).toMatchObject({ creditable: 900.2, recordPayment: 'booking' });
  });
});

describe('the next step', () => {
  const late = { isOverdue: true, daysOverdue: -1 };
  it.each<[Invoice, typeof ALL, string | undefined, string?]>([
    [{ status: 'draft' }, ALL, 'send'],
    [{ status: 'draft' }, CASHIER, undefined],
    [{ ...late, sentAt: null }, ALL, 'send', 'Issued, but not emailed from here yet'],
    [{ documentType: 'debit_note', status: 'issued', ...late, sentAt: null }, ALL, 'send'],
    [late, ALL, 'remind', '1 day overdue, with ₹1,000 still due. A short reminder'],
    [{ status: 'overdue' }, CASHIER, 'payment', 'Overdue, with ₹1,000 still due. If it has been paid'],
    [late, NONE, undefined],
    [{}, ALL, 'payment', '₹1,000 still to collect.'],
    [{ totals: { total: 1000 } }, ALL, undefined],
    [{ documentType: 'proforma' }, ALL, undefined],
    [{ documentType: 'credit_note', sentAt: null }, ALL, undefined],
    [{ status: 'paid', ...late }, ALL, undefined],
  ])('of %j with %j is %s', (more, rights, act, ...[reason = '']) => {
    const step = invoiceNextStep(invoice(more), invoiceActs(invoice(more), rights));
    expect(step?.act).toBe(act);
    expect(step?.reason ?? '').toContain(reason);
  });
});
