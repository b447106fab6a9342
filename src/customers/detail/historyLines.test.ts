/*
 * Checks the texts and amounts of history lines for sparse records, a foreign currency, a price of
 * zero and invoices in different states.
 */
import type { QuotationRecord } from '@/quotation/data/QuotationRecord';
import type { Invoice } from '@/records/invoices/Invoice';

import { bookingLine, invoiceLine, quotationLine } from './historyLines';

// The amount comes as { $numberDecimal: '1200' }, MongoDB's JSON form of a decimal, and the
// booking's USD wins over the INR passed in.
test('a booking is priced in its own currency, and one that tells nothing still has a line', () => {
  const priced = { payments: { totalAmount: { $numberDecimal: '1200' } }, currency: { baseCurrency: 'USD' } };
  expect(bookingLine(priced, 'INR').amount).toBe('$1,200');
  expect(bookingLine({}, 'INR')).toMatchObject({ title: 'Booking', meta: 'No trip details recorded', amount: '' });
});

// A total of 0 counts as no price here, whereas the empty invoice below shows ₹0.
test('a quotation without a price shows no amount', () => {
  const quotation = { _id: 'q', packageOptions: [{ pricing: { totalAmount: 0 } }] } as QuotationRecord;
  expect(quotationLine(quotation, 'INR')).toMatchObject({ title: 'Quotation', meta: 'Untitled quotation', amount: '' });
});

const totals = { total: 900, amountDue: 400 };

// Three rows share the same totals, so the status decides whether the 400 due is mentioned.
test.each<[object, string, string]>([
  [{ status: 'sent', currency: 'USD', totals }, '$400 outstanding', '$900'],
  [{ status: 'draft', totals }, 'No issue date recorded', '₹900'],
  [{ status: 'cancelled', totals }, 'No issue date recorded', '₹900'],
  [{}, 'No issue date recorded', '₹0'],
])('the invoice %j', (invoice, meta, amount) => {
  expect(invoiceLine(invoice as Invoice, 'INR')).toMatchObject({ meta, amount });
});
