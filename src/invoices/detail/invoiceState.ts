import type { Invoice } from '@/records/invoices/Invoice';
import { invoiceMoney } from '@/records/invoices/invoiceMoney';
import { invoiceKind, isOverdue } from '@/records/invoices/invoiceStatus';
import type { IconName } from '@/ui/icons/Icon';

import { answeredText, creditsText, dueText, paidInFullText, receivedText } from '../balance/invoiceFigures';

const INVOICE_STATUS_ICONS: Readonly<Record<string, IconName>> = {
  draft: 'create-outline',
  sent: 'paper-plane',
  partial: 'pie-chart',
  paid: 'checkmark-circle',
  overdue: 'alert-circle',
  cancelled: 'ban',
  issued: 'document-text',
  partially_applied: 'pie-chart',
  applied: 'checkmark-circle',
  converted: 'swap-horizontal',
};

export const statusIcon = (invoice: Invoice): IconName =>
  isOverdue(invoice) ? 'alert-circle' : (INVOICE_STATUS_ICONS[invoice.status ?? ''] ?? 'ellipse');

const cancelledText = (invoice: Invoice) => (receivedText(invoice) ? 'Cancelled' : 'Cancelled — nothing outstanding');

/** The line under the total in the hero. */
export function stateLine(invoice: Invoice): string {
  const { showMeter, fullyPaid } = invoiceMoney(invoice);
  if (showMeter) return fullyPaid ? paidInFullText(invoice) : dueText(invoice, { withDay: true });
  if (invoice.status === 'draft') return 'Draft — not issued yet';
  if (invoice.status === 'cancelled') return cancelledText(invoice);
  return invoice.documentType === 'credit_note' ? creditsText(invoice) : (invoiceKind(invoice)?.chip ?? '');
}

/** Why the money card has no meter. */
export function whyNothingIsOwed(invoice: Invoice): string {
  if (invoice.status === 'draft') return 'Not issued yet — nothing is owed until it is sent.';
  if (invoice.status === 'cancelled') return `${cancelledText(invoice)}.`;
  if (invoice.documentType === 'credit_note') return `${creditsText(invoice)} — not a demand for payment.`;
  return invoice.status === 'converted' ? answeredText(invoice) : 'A request for payment, not a tax invoice.';
}
