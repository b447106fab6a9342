import type { CalendarDayKey } from '@/core/dates/dayKey';
import { PAYMENT_METHOD_LABELS, type PaymentMethod } from '@/core/payments/paymentMethods';
import type { ChoiceOption } from '@/ui/fields/ChoiceOption';

/** How a payment on an invoice came in. */
const PAYMENT_METHODS: Readonly<Record<string, string>> = {
  ...PAYMENT_METHOD_LABELS,
  payment_gateway: 'Payment gateway',
};

const CAN_BE_RECORDED: Readonly<Record<PaymentMethod, boolean>> = {
  cash: true,
  card: true,
  bank_transfer: true,
  upi: true,
  paynow: true,
  duitnow: true,
  zelle: true,
  cheque: true,
  other: true,
  payment_gateway: false,
  wallet: false,
  emi: false,
};

/** The methods that a payment can be recorded with; the others come from the service alone. */
export const INVOICE_PAYMENT_METHODS: readonly string[] = Object.entries(CAN_BE_RECORDED).flatMap(([method, can]) =>
  can ? method : [],
);

export function methodLabel(method: string | null | undefined): string {
  return method ? (PAYMENT_METHODS[method] ?? method.replaceAll('_', ' ')) : '';
}

/** Why an invoice is credited. */
export const CREDIT_REASONS: readonly ChoiceOption[] = [
  { value: 'service_not_rendered', label: 'Service not provided' },
  { value: 'price_correction', label: 'Price correction' },
  { value: 'cancellation', label: 'Booking cancelled' },
  { value: 'tax_correction', label: 'Tax correction' },
  { value: 'duplicate_invoice', label: 'Duplicate invoice' },
  { value: 'goodwill', label: 'Goodwill gesture' },
  { value: 'other', label: 'Other' },
];

export type InvoiceFilter = 'all' | 'unpaid' | 'overdue' | 'paid' | 'draft';

export const INVOICE_FILTERS: readonly ChoiceOption<InvoiceFilter>[] = [
  { value: 'all', label: 'All' },
  { value: 'unpaid', label: 'Unpaid' },
  { value: 'overdue', label: 'Overdue' },
  { value: 'paid', label: 'Paid' },
  { value: 'draft', label: 'Drafts' },
];

export type InvoiceListParams = {
  today: CalendarDayKey;
  search?: string;
  status?: string;
  sortBy?: string;
  order?: 'asc' | 'desc';
};

/** The query of the invoice list. The service finds unpaid and overdue invoices by these words in the search. */
export function listParams(search: string, filter: InvoiceFilter, today: CalendarDayKey): InvoiceListParams {
  const isWord = filter === 'unpaid' || filter === 'overdue';
  const words = `${search} ${isWord ? filter : ''}`.trim();
  return {
    today,
    ...(words && { search: words }),
    ...((filter === 'paid' || filter === 'draft') && { status: filter }),
    // A search keeps the service's order.
    ...(!search && { sortBy: 'issueDate', order: 'desc' }),
  };
}
