import type { ChoiceOption } from '@/ui/fields/ChoiceOption';
import type { IconName } from '@/ui/icons/Icon';

import type { PdfToggle } from './InvoiceForm';

const TAB_NAMES = ['Invoice Details', 'Items & Pricing', 'Terms & Notes', 'PDF Settings'] as const;

export type InvoiceTab = (typeof TAB_NAMES)[number];

export const INVOICE_TABS = TAB_NAMES.map((name) => ({ key: name, label: name }));

export const INVOICE_CURRENCIES: readonly ChoiceOption[] = Object.entries({
  INR: 'Indian Rupee',
  AED: 'UAE Dirham',
  AUD: 'Australian Dollar',
  CAD: 'Canadian Dollar',
  CHF: 'Swiss Franc',
  CNY: 'Chinese Yuan',
  EUR: 'Euro',
  GBP: 'British Pound',
  HKD: 'Hong Kong Dollar',
  IDR: 'Indonesian Rupiah',
  JPY: 'Japanese Yen',
  KRW: 'South Korean Won',
  MYR: 'Malaysian Ringgit',
  SGD: 'Singapore Dollar',
  THB: 'Thai Baht',
  TWD: 'Taiwan Dollar',
  USD: 'US Dollar',
  VND: 'Vietnamese Dong',
}).map(([code, name]) => ({ value: code, label: code, detail: name }));

/** The states and union territories, as a place of supply is stored. */
export const INDIAN_STATES: readonly string[] = [
  'Andaman and Nicobar Islands',
  'Andhra Pradesh',
  'Arunachal Pradesh',
  'Assam',
  'Bihar',
  'Chandigarh',
  'Chhattisgarh',
  'Dadra and Nagar Haveli and Daman and Diu',
  'Delhi',
  'Goa',
  'Gujarat',
  'Haryana',
  'Himachal Pradesh',
  'Jammu and Kashmir',
  'Jharkhand',
  'Karnataka',
  'Kerala',
  'Ladakh',
  'Lakshadweep',
  'Madhya Pradesh',
  'Maharashtra',
  'Manipur',
  'Meghalaya',
  'Mizoram',
  'Nagaland',
  'Odisha',
  'Puducherry',
  'Punjab',
  'Rajasthan',
  'Sikkim',
  'Tamil Nadu',
  'Telangana',
  'Tripura',
  'Uttar Pradesh',
  'Uttarakhand',
  'West Bengal',
];

export const COMMON_GST_RATES: readonly number[] = [0, 5, 12, 18, 28];

export const ROUNDING_MODES: readonly ChoiceOption[] = [
  { value: 'none', label: 'No rounding', detail: 'Bill the exact figure, to the paisa' },
  { value: 'nearest', label: 'Round to nearest', detail: 'Up or down to the nearest unit' },
  { value: 'up', label: 'Round up', detail: 'Always up to the next unit' },
  { value: 'down', label: 'Round down', detail: 'Always down to the unit below' },
];

export const UNIT_SUGGESTIONS: readonly string[] = ['Package', 'Night', 'Room', 'Person', 'Transfer', 'Day', 'Unit'];

export const PDF_CONTENT_TOGGLES: readonly { key: PdfToggle; label: string; hint: string; icon: IconName }[] = [
  {
    key: 'showTaxBreakdown',
    label: 'Tax breakdown',
    hint: 'Show GST/CGST/SGST/IGST details on the invoice',
    icon: 'calculator-outline',
  },
  {
    key: 'showPaymentHistory',
    label: 'Payment history',
    hint: 'Display previous payments and the balance due',
    icon: 'time-outline',
  },
  {
    key: 'showBankDetails',
    label: 'Bank details',
    hint: 'Show the bank account the customer should pay into',
    icon: 'business-outline',
  },
  {
    key: 'showTerms',
    label: 'Terms & conditions',
    hint: 'Include the terms, cancellation and refund policies',
    icon: 'document-text-outline',
  },
  {
    key: 'showNotes',
    label: 'Customer notes',
    hint: 'Show the customer-facing notes on the invoice',
    icon: 'chatbox-ellipses-outline',
  },
];
