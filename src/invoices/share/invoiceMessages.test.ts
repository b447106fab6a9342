import { formatDay } from '@/core/dates/formatDate';
import type { Invoice } from '@/records/invoices/Invoice';

import { emailSubject, reminderMessage, reminderSubject, whatsappMessage, whatsappNumber } from './invoiceMessages';

const invoice: Invoice = {
  invoiceNumber: 'INV-7',
  status: 'partial',
  dueDate: '2020-03-05',
  bookingRef: 'BK-1 · Goa',
  billTo: { name: ' Asha ', companyName: 'Acme' },
  billFrom: { name: 'Blue  Lagoon' },
  totals: { total: 1000, amountPaid: 400, amountDue: 600 },
  bankDetails: { bankName: 'Malabar Bank', branch: 'Kochi', accountNumber: '0042', swiftCode: '' },
};

it('writes the figures and the account to pay to', () => {
  expect(whatsappMessage(invoice)).toBe(`Dear Asha,

Here are the details of your invoice *INV-7*:

Invoice amount: *₹1,000*
Received: ₹400
Amount due: *₹600*
Due date: ${formatDay('2020-03-05')}
Booking: BK-1 · Goa

*Bank details for payment*
Bank: Malabar Bank, Kochi
Account number: 0042

Please contact us if you have any questions.

Regards,
Blue  Lagoon`);
});

it('tells what was credited, so that the figures add up', () => {
  const totals = { total: 1000, amountPaid: 400, creditedAmount: 250, amountDue: 350 };
  expect(whatsappMessage({ ...invoice, totals })).toContain('Received: ₹400\nCredited: ₹250\nAmount due: *₹350*');
});

it.each<Invoice>([{ status: 'paid' }, { status: 'draft' }, { status: 'cancelled' }, { documentType: 'credit_note' }])(
  'asks for no money on %j',
  (more) => expect(whatsappMessage({ ...invoice, ...more })).not.toMatch(/due|Bank/i),
);

it.each<[Invoice, string, string]>([
  [
    { documentType: 'credit_note', status: 'issued' },
    'Credit note INV-7',
    'your credit note *INV-7*:\n\nCredit amount:',
  ],
  [{ documentType: 'proforma', status: 'sent' }, 'Payment request INV-7', 'Amount requested: *₹1,000*\nDue date:'],
  [{ status: 'cancelled' }, 'Invoice INV-7', 'It has been cancelled.'],
])('calls a document what it is: %j', (more, subject, text) => {
  const document = { ...invoice, ...more };
  expect(emailSubject(document)).toBe(`${subject} from Blue Lagoon`);
  expect(whatsappMessage(document)).toContain(text);
});

it('leaves no gap where a number or an issuer is missing', () => {
  expect([emailSubject(invoice), emailSubject({})]).toEqual(['Invoice INV-7 from Blue Lagoon', 'Invoice']);
  expect(reminderSubject({ ...invoice, invoiceNumber: '' })).toBe('Payment reminder: invoice from Blue Lagoon');
  expect(reminderMessage({}, true)).toMatch(/^Dear Customer,\n\n.* ₹0 is still due on invoice\. The invoice/);
  expect(reminderMessage({}, false)).not.toMatch(/attached/);
});

it.each([
  ['98765 43210', 'India', '+919876543210'],
  // As older records hold it.
  [9876543210 as unknown as string, 'India', '+919876543210'],
  ['+44 7700-900123', 'India', '+447700900123'],
  ['98765 43210', '', null],
  ['12345', 'India', null],
])('addresses %s in "%s" as %s', (phone, country, number) => {
  expect(whatsappNumber({ billTo: { phone, country } })).toBe(number);
});
