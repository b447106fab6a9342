/*
 * Shows the written texts of an invoice, one section after another, and the bank account below
 * them. A fixed table says which form field each section edits and how it is worded; TextSection
 * joins an entry with its HTML from the form and writes changes back to that one field.
 */
import { categoryOf, INVOICE_MASTERS } from '@/quotation/editors/library/contentLibraries';

import type { ChangeInvoice, InvoiceText } from '../form/InvoiceForm';
import type { InvoiceTabProps } from '../frame/InvoiceTabProps';
import { BankSection } from './BankSection';
import { TextBlock, type TextBlockProps } from './TextBlock';

/**
 * What is left out here depends on the form or is derived from the title, so the table holds only
 * fixed wording.
 */
type Section = { field: InvoiceText } & Omit<TextBlockProps, 'html' | 'onChange' | 'emptyLabel'>;

/**
 * Gives the category along with its example, so that spreading the result into a section also
 * turns on its template button. An unknown category gives an empty example.
 */
const fromLibrary = (category: string) => ({ category, example: categoryOf(category, INVOICE_MASTERS)?.example ?? '' });

/**
 * The sections appear in this order, and each field may occur once, as it is also the React key.
 * The internal notes have no category, and so no templates.
 */
const SECTIONS: readonly Section[] = [
  {
    field: 'notes',
    title: 'Internal Notes',
    subtitle: 'Private notes for your team — never printed on the invoice',
    icon: 'lock-closed-outline',
    example: 'Follow up with the customer’s accounts team before the 5th.',
    notice: {
      tone: 'warning',
      icon: 'eye-off-outline',
      text: 'For your team only — the customer never sees these. Use them for reminders, follow-ups or special handling.',
    },
  },
  {
    field: 'customerNotes',
    title: 'Customer Notes',
    subtitle: 'Shown to the customer on the invoice',
    icon: 'chatbox-ellipses-outline',
    ...fromLibrary('customer_notes'),
    notice: {
      tone: 'info',
      icon: 'eye-outline',
      text: 'These appear on the customer’s invoice: a thank-you, special instructions, delivery details.',
    },
  },
  {
    field: 'terms',
    title: 'Terms & Conditions',
    subtitle: 'Payment terms and the legal conditions of this invoice',
    icon: 'document-text-outline',
    ...fromLibrary('terms'),
  },
  {
    field: 'cancellationPolicy',
    title: 'Cancellation Policy',
    subtitle: 'Cancellation timelines, charges and conditions',
    icon: 'close-circle-outline',
    ...fromLibrary('cancellation_policy'),
  },
  {
    field: 'refundPolicy',
    title: 'Refund Policy',
    subtitle: 'How refunds are calculated, and how long they take',
    icon: 'return-down-back-outline',
    ...fromLibrary('refund_policy'),
  },
];

/** All of it stays open to edit after the invoice has been issued. */
export const TermsTab = ({ form, change }: Pick<InvoiceTabProps, 'form' | 'change'>) => (
  <>
    {SECTIONS.map((section) => (
      <TextSection key={section.field} section={section} html={form[section.field]} change={change} />
    ))}
    <BankSection bank={form.bankDetails} change={change} />
  </>
);

/**
 * One section bound to its form field: the change spreads the form handed in and replaces that
 * field alone, so an edit to the terms leaves the refund policy as it is.
 */
function TextSection({ section, html, change }: { section: Section; html: string; change: ChangeInvoice }) {
  // The field is taken out because TextBlock has no such prop; the rest is passed on as it stands.
  // The title "Refund Policy" gives "No refund policy on this invoice" as the empty label.
  const { field, ...block } = section;
  return (
    <TextBlock
      {...block}
      emptyLabel={`No ${block.title.toLowerCase()} on this invoice`}
      html={html}
      onChange={(text) => change((form) => ({ ...form, [field]: text }))}
    />
  );
}
