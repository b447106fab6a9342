import { e164 } from '@/core/contact/contactLinks';
import { formatDay } from '@/core/dates/formatDate';
import { joined } from '@/core/text/joined';
import { storedText } from '@/core/text/storedText';
import { type BankDetails, billedTo, type Invoice } from '@/records/invoices/Invoice';
import { invoiceMoney } from '@/records/invoices/invoiceMoney';
import { invoiceKind } from '@/records/invoices/invoiceStatus';

import { moneyText } from '../balance/invoiceFigures';
import { normalizeInvoicePhone } from '../editor/parties/invoicePartyPhones';

const issuerName = ({ billFrom }: Invoice): string => billedTo({ billTo: billFrom });

/** A message greets the person rather than their firm. */
export const customerName = (invoice: Invoice): string => invoice.billTo?.name?.trim() || billedTo(invoice);

/** Enough to pay to. */
export const hasBankAccount = ({ bankDetails }: Invoice): boolean =>
  !!(storedText(bankDetails?.bankName) || storedText(bankDetails?.accountNumber));

/** The customer's phone with its country code, from the address where it isn't written. WhatsApp takes no other. */
export const whatsappNumber = ({ billTo }: Invoice): string | null =>
  e164(normalizeInvoicePhone(storedText(billTo?.phone), billTo?.country));

function subject(start: string, invoice: Invoice): string {
  const issuer = issuerName(invoice);
  return joined([start, invoice.invoiceNumber, issuer && `from ${issuer}`], ' ').replace(/\s+/g, ' ');
}

/** "Credit note": a customer who reads of an invoice takes it for one. */
const documentName = (invoice: Invoice): string => invoiceKind(invoice)?.chip ?? 'Invoice';

export const emailSubject = (invoice: Invoice): string => subject(documentName(invoice), invoice);

export const reminderSubject = (invoice: Invoice): string => subject('Payment reminder: invoice', invoice);

const greeting = (invoice: Invoice) => `Dear ${customerName(invoice) || 'Customer'},`;

export function reminderMessage(invoice: Invoice, isAttached: boolean): string {
  const due = moneyText(invoice, invoiceMoney(invoice).due);
  const owed = joined([`This is a friendly reminder that ${due} is still due on invoice`, invoice.invoiceNumber], ' ');
  const since = invoice.dueDate ? `, which fell due on ${formatDay(invoice.dueDate)}` : '';
  return [
    greeting(invoice),
    `${owed}${since}.${isAttached ? ' The invoice is attached for your reference.' : ''}`,
    'If you have already paid, thank you — please share the payment reference so we can match it.',
  ].join('\n\n');
}

const lines = (...texts: unknown[]) => joined(texts, '\n');

const bankLines = ({ accountName, bankName, branch, accountNumber, ifscCode, swiftCode }: BankDetails) =>
  lines(
    '*Bank details for payment*',
    accountName && `Account name: ${accountName}`,
    bankName && `Bank: ${joined([bankName, branch])}`,
    accountNumber && `Account number: ${accountNumber}`,
    ifscCode && `IFSC: ${ifscCode}`,
    swiftCode && `SWIFT: ${swiftCode}`,
  );

export function whatsappMessage(invoice: Invoice): string {
  const { invoiceNumber, documentType, status, dueDate, bookingRef, bankDetails } = invoice;
  const { total, received, credited, due, fullyPaid, showMeter } = invoiceMoney(invoice);
  const isOwed = showMeter && !fullyPaid;
  const asksForMoney = isOwed || (documentType === 'proforma' && status === 'sent');
  const paragraphs = [
    greeting(invoice),
    `Here are the details of your ${documentName(invoice).toLowerCase()} *${invoiceNumber ?? ''}*:`,
    lines(
      `${invoiceKind(invoice)?.amountLabel ?? 'Invoice amount'}: *${moneyText(invoice, total)}*`,
      showMeter && received > 0 && `Received: ${moneyText(invoice, received)}`,
      showMeter && credited > 0 && `Credited: ${moneyText(invoice, credited)}`,
      isOwed && `Amount due: *${moneyText(invoice, due)}*`,
      asksForMoney && dueDate && `Due date: ${formatDay(dueDate)}`,
      bookingRef && `Booking: ${bookingRef}`,
    ),
    status === 'cancelled' && 'It has been cancelled.',
    asksForMoney && hasBankAccount(invoice) && bankLines(bankDetails ?? {}),
    'Please contact us if you have any questions.',
    lines('Regards,', issuerName(invoice) || 'Your travel partner'),
  ];
  return joined(paragraphs, '\n\n');
}
