import type { Invoice } from '@/records/invoices/Invoice';

import { receivedText } from '../balance/invoiceFigures';
import { balanceRows, chargeRows, lineDetail } from './invoiceSummary';

const summary = (invoice: Invoice) =>
  [...chargeRows(invoice), ...balanceRows(invoice)].map(({ label, amount }) => `${label} ${amount}`);

it('adds an invoice up to what is still due', () => {
  const tax = { taxType: 'gst_inter', igstRate: 5, igstAmount: 45 };
  const charges = { subtotal: 1000, discount: 10, discountType: 'percent', discountAmount: 100, taxableAmount: 900 };
  const balance = { total: 956, amountPaid: 500, creditedAmount: 56, amountDue: 400 };
  const invoice = { status: 'overdue', totals: { ...charges, tax, adjustments: -10.5, roundOff: 0.5, ...balance } };
  expect(summary(invoice)).toEqual([
    'Subtotal ₹1,000',
    'Discount (10%) − ₹100',
    'Taxable value ₹900',
    'IGST @ 5% ₹45',
    'Adjustments − ₹10.50',
    'Round off + ₹0.50',
    'Total ₹956',
    'Received ₹500',
    'Credited − ₹56',
    'Amount due ₹400',
  ]);
  expect(balanceRows(invoice).at(-1)?.tone).toBe('error');
});

it('shows no balance where nothing is owed, and no row that says nothing', () => {
  const totals = { subtotal: 20, taxableAmount: 18, roundOff: 0.004, total: 20 };
  expect(summary({ documentType: 'proforma', currency: 'USD', totals })).toEqual([
    'Subtotal $20',
    'Amount requested $20',
  ]);
  expect(summary({ status: 'draft' })).toEqual(['Subtotal ₹0', 'Total ₹0']);
});

it('describes a line by what is out of the ordinary', () => {
  expect(lineDetail({}, { unitPrice: 50, taxRate: 0 })).toBe('');
  expect(lineDetail({}, { qty: 2, unit: 'Unit', unitPrice: 50 })).toBe('2 × ₹50');
  expect(lineDetail({}, { qty: 2, unit: 'Night', unitPrice: 50, hsnSacCode: '9963', taxRate: 12 })).toBe(
    '2 × ₹50 · Night · SAC 9963 · Tax 12%',
  );
});

it.each<[Invoice, string]>([
  [{ status: 'cancelled' }, '₹50 was received on it. Settle it with the customer.'],
  [{ invoiceType: 'booking_linked' }, '₹50 was received on it.'],
  [{ documentType: 'proforma' }, ''],
  [{ documentType: 'credit_note' }, ''],
])('what has come in on %j stays to be settled', (invoice, text) =>
  expect(receivedText({ ...invoice, totals: { total: 80, amountPaid: 50 } })).toBe(text),
);
