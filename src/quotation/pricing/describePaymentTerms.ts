// The app does not use it yet: payment terms in a sentence.
const LABELS: Record<string, string> = {
  immediate: 'Payment on booking',
  net15: 'Net 15 days',
  net30: 'Net 30 days',
  net45: 'Net 45 days',
  net60: 'Net 60 days',
  net90: 'Net 90 days',
};

/** When a customer has agreed to pay; a term that the app does not know is shown as it is stored, in capitals. */
export function describePaymentTerms(
  customer?: { paymentTerms?: string | null; customPaymentTerms?: string | null } | null,
): string {
  const terms = customer?.paymentTerms;
  if (!terms) return '';
  if (terms === 'custom') return customer.customPaymentTerms || 'Custom terms';
  return LABELS[terms] ?? terms.toUpperCase();
}
