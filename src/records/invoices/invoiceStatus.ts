import { capitalised } from '@/core/text/capitalised';
import type { BadgeTone } from '@/ui/badges/badgeTones';

import type { Invoice, InvoiceDocumentType, InvoiceStatus } from './Invoice';

export type InvoiceStatusView = { label: string; tone: BadgeTone };

export const STATUS: Readonly<Record<InvoiceStatus, InvoiceStatusView>> = {
  draft: { label: 'Draft', tone: 'neutral' },
  sent: { label: 'Sent', tone: 'accent' },
  partial: { label: 'Partially paid', tone: 'info' },
  paid: { label: 'Paid', tone: 'success' },
  overdue: { label: 'Overdue', tone: 'danger' },
  cancelled: { label: 'Cancelled', tone: 'neutral' },
  issued: { label: 'Issued', tone: 'accent' },
  partially_applied: { label: 'Partly applied', tone: 'info' },
  applied: { label: 'Applied', tone: 'success' },
  converted: { label: 'Invoiced', tone: 'success' },
};

export type InvoiceKind = { chip: string; amountLabel: string };

/** What sets a document apart from a tax invoice. */
const KIND: Readonly<Record<Exclude<InvoiceDocumentType, 'tax_invoice'>, InvoiceKind>> = {
  credit_note: { chip: 'Credit note', amountLabel: 'Credit amount' },
  proforma: { chip: 'Payment request', amountLabel: 'Amount requested' },
  debit_note: { chip: 'Debit note', amountLabel: 'Invoice amount' },
};

/** A status that has no label here, in its own words. */
export const invoiceStatusWords = (status: string): string => capitalised(status.replaceAll('_', ' '));

export function invoiceStatus({ status, sentAt }: Pick<Invoice, 'status' | 'sentAt'>): InvoiceStatusView {
  if (!status) return { label: 'Status not recorded', tone: 'neutral' };
  // Marked as sent, but never sent from here.
  if (status === 'sent' && !sentAt) return STATUS.issued;
  return STATUS[status as InvoiceStatus] ?? { label: invoiceStatusWords(status), tone: 'neutral' };
}

export function invoiceKind({ documentType }: Pick<Invoice, 'documentType'>): InvoiceKind | undefined {
  return KIND[documentType as keyof typeof KIND];
}

/** Whether the document asks for money that is owed. */
export function isReceivable({ documentType }: Pick<Invoice, 'documentType'>): boolean {
  return !documentType || documentType === 'tax_invoice' || documentType === 'debit_note';
}

/** The service's flag can outlive the payment. */
export function isOverdue({ status, isOverdue: flagged }: Pick<Invoice, 'status' | 'isOverdue'>): boolean {
  return status === 'overdue' || (flagged === true && status !== 'paid' && status !== 'cancelled');
}
