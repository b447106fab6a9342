/*
 * Checks the functions that turn an invoice into what a user reads: status label, overdue flag,
 * money figures, caption, tax rows and the parameters of the list. Most tests are tables in which
 * a partial invoice goes through one function and the result is compared with a literal. The rows
 * share no state, so one can be added or moved without touching the others.
 */
import { billedTo, type Invoice, type InvoiceTax, partyAddress, refId } from './Invoice';
import { invoiceMoney, noMeterCaption, taxRows } from './invoiceMoney';
import { type InvoiceFilter, listParams, methodLabel } from './invoiceOptions';
import { invoiceKind, invoiceStatus, isOverdue } from './invoiceStatus';

// `sent` alone reads "Issued"; only a `sentAt` turns it into "Sent". A status without wording of
// its own is still shown, its underscores as spaces and in a neutral tone.
test.each<[Invoice, string]>([
  [{ status: 'sent' }, 'Issued accent'],
  [{ status: 'sent', sentAt: '2026-05-01T08:00:00Z' }, 'Sent accent'],
  [{ status: 'written_off_in_part' }, 'Written off in part neutral'],
  [{}, 'Status not recorded neutral'],
])('%p is labelled %p', (invoice, view) => {
  const { label, tone } = invoiceStatus(invoice);
  expect(`${label} ${tone}`).toBe(view);
});

test('what is paid or cancelled is never overdue', () => {
  const statuses = ['sent', 'overdue', 'paid', 'cancelled'];
  // The flag is true for all four, so the two false results prove that the status overrules it.
  expect(statuses.map((status) => isOverdue({ status, isOverdue: true }))).toEqual([true, true, false, false]);
  // The status is enough when the flag is absent.
  expect(isOverdue({ status: 'overdue' })).toBe(true);
});

// Overpaying 1200 on 1000 is held to 1000 received, 0 due and a ratio of 1. For a paid invoice
// whose payments say 400, the status lifts `received` to 1000 while the ratio stays 400 / 1000 =
// 0.4. With 200 credited, `received` must stay at 800, since 800 + 200 already make up the total.
// A missing total gives ratio 0, not a division by zero.
test.each<[string, Invoice, object]>([
  ['part paid', { totals: { total: 1000, amountPaid: 250, amountDue: 750 } }, { received: 250, due: 750, ratio: 0.25 }],
  ['overpaid', { totals: { total: 1000, amountPaid: 1200, amountDue: -200 } }, { received: 1000, due: 0, ratio: 1 }],
  [
    'paid, its payments lagging behind',
    { status: 'paid', totals: { total: 1000, amountPaid: 400 } },
    { received: 1000, fullyPaid: true, ratio: 0.4 },
  ],
  [
    'paid but for what was credited',
    { status: 'paid', totals: { total: 1000, amountPaid: 800, amountDue: 0, creditedAmount: 200 } },
    { received: 800, credited: 200, due: 0 },
  ],
  ['without a total', { totals: { amountPaid: 300 } }, { total: 0, received: 300, ratio: 0 }],
  ['a debit note', { documentType: 'debit_note', status: 'sent' }, { showMeter: true }],
  ['a credit note', { documentType: 'credit_note', status: 'issued' }, { showMeter: false }],
  ['a draft', { status: 'draft' }, { showMeter: false }],
])('money of an invoice: %s', (_name, invoice, money) => {
  // `toMatchObject` looks at the named figures alone, so a row lists just those it is about.
  expect(invoiceMoney(invoice)).toMatchObject(money);
});

// The status comes before the kind of document: a cancelled credit note speaks of the
// cancellation, and a converted proforma no longer awaits payment.
test.each<[Invoice, string]>([
  [{ status: 'cancelled', documentType: 'credit_note' }, 'Cancelled, nothing outstanding'],
  [{ documentType: 'credit_note', parentInvoiceNumber: 'INV-7' }, 'Credits INV-7, not a demand for payment'],
  [{ status: 'converted', documentType: 'proforma' }, 'Answered by invoice'],
  [{ status: 'sent', documentType: 'proforma' }, 'Not a tax invoice, awaiting payment'],
])('without a meter %p says %p', (invoice, caption) => {
  expect(noMeterCaption(invoice)).toBe(caption);
});

// Within a state a breakdown rate is shared by two taxes: 18 becomes 9% each, also when it arrives
// as text. Its SGST of 0 gets no row, hence three rows and not four. Without a breakdown
// `cgstRate` is already the half, so 6 stays 6%.
test.each<[string, InvoiceTax, string[]]>([
  [
    'within a state, by rate',
    {
      taxType: 'gst_intra',
      breakdown: [
        { rate: 5, cgstAmount: 25, sgstAmount: 25 },
        { rate: '18', cgstAmount: 90, sgstAmount: 0 },
      ],
    },
    ['CGST @ 2.5% 25', 'SGST @ 2.5% 25', 'CGST @ 9% 90'],
  ],
  ['between states, by rate', { taxType: 'gst_inter', breakdown: [{ rate: 12, taxAmount: 120 }] }, ['IGST @ 12% 120']],
  [
    'within a state',
    { taxType: 'gst_intra', breakdown: [], cgstRate: 6, cgstAmount: 60, sgstRate: 6, sgstAmount: 60 },
    ['CGST @ 6% 60', 'SGST @ 6% 60'],
  ],
  ['between states', { taxType: 'gst_inter', igstRate: 5, igstAmount: 50 }, ['IGST @ 5% 50']],
  ['a simple tax', { label: 'VAT', rate: 20, totalTaxAmount: 200 }, ['VAT @ 20% 200']],
  ['a tax without name or rate', { label: ' ', totalTaxAmount: 200 }, ['Tax 200']],
  ['a tax of nothing', { rate: 5, totalTaxAmount: 0 }, []],
])('tax rows: %s', (_name, tax, rows) => {
  expect(taxRows({ totals: { tax } }).map(({ label, amount }) => `${label} ${amount}`)).toEqual(rows);
});

// "unpaid" and "overdue" travel as words in the search, "paid" as a status. The sort is set when
// the user typed nothing, even if the filter itself fills `search`.
test.each<[string, InvoiceFilter, object]>([
  ['', 'all', { sortBy: 'issueDate', order: 'desc' }],
  ['', 'unpaid', { search: 'unpaid', sortBy: 'issueDate', order: 'desc' }],
  ['rao', 'overdue', { search: 'rao overdue' }],
  ['rao', 'paid', { search: 'rao', status: 'paid' }],
])('a search for %p among %s invoices', (search, filter, params) => {
  // `toEqual` fails on an extra parameter, so the rows for "rao" also prove that no sort is sent.
  expect(listParams(search, filter, '2026-05-10')).toEqual({ today: '2026-05-10', ...params });
});

test('names and references', () => {
  expect(billedTo({ billTo: { companyName: ' ', name: ' Asha Rao ' } })).toBe('Asha Rao');
  expect(partyAddress({ address: '4 Hill Road', city: ' ', country: 'India ' })).toBe('4 Hill Road, India');
  // A reference may be a bare id or an object that holds one; an empty id counts as none.
  expect([refId('b1'), refId({ _id: 'b1' }), refId(''), refId(null)]).toEqual(['b1', 'b1', null, null]);
  expect([methodLabel('payment_gateway'), methodLabel('gift_card'), methodLabel(null)]).toEqual([
    'Payment gateway',
    'gift card',
    '',
  ]);
  expect(invoiceKind({ documentType: 'proforma' })?.chip).toBe('Payment request');
  expect(invoiceKind({ documentType: 'tax_invoice' })).toBeUndefined();
});
