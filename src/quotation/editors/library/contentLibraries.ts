/*
 * Describes, as plain data, the saved content for quotations and for invoices: the service path
 * that holds it, the roles that manage it and the categories it is split into. Each library is one
 * `ContentLibraryMaster` with an ordered list of `ContentCategory`, and optional marks on a
 * category say what its templates carry. `categoryOf` looks a category up by key, in the quotation
 * library unless it is given another. The constants are shared by all callers, so nothing should
 * write to them.
 */
import type { StaffRole } from '@/core/roles/roles';

/**
 * One named value of a category that sets `fields`; here only the invoice library's bank details
 * do.
 */
type BankField = { key: string; label: string; required: boolean; placeholder: string };

export type ContentCategory = {
  /** The `category` by which the service is asked for its templates. */
  key: string;
  label: string;
  tabLabel: string;
  /**
   * Typed as a plain string, so the compiler does not check it against a set of icon names and a
   * misspelt one still builds.
   */
  icon: string;
  description: string;
  example?: string;
  /** Its templates carry charge bands. */
  cancellation?: boolean;
  /** Its templates carry payments. */
  schedule?: boolean;
  /**
   * Set only by the saved itineraries, which also bring their own `endpoint`.
   */
  kind?: string;
  /**
   * A path of the category's own. The categories that leave it out have just the `endpoint` of
   * their library.
   */
  endpoint?: string;
  /**
   * The bank details set this and give no `example`: their content is a set of separate values,
   * not one text.
   */
  fields?: readonly BankField[];
};

/** The texts that an agency keeps for one kind of document. They are written on the web; the phone only reads them. */
export type ContentLibraryMaster = {
  /**
   * A closed union: a further library needs its id added here before it compiles.
   */
  id: 'quotation' | 'invoice';
  title: string;
  subtitle: string;
  backTo: string;
  backLabel: string;
  /**
   * Each library has its own path, so a key that both use, such as `terms`, stands for different
   * templates in each.
   */
  endpoint: string;
  noun: string;
  nounPlural: string;
  scope: string;
  /**
   * `managersLabel` puts the same roles into words, and no type ties the two together, so change
   * them as a pair. For quotations, `travel_consultant` is worded as "consultant".
   */
  manageRoles: readonly StaffRole[];
  managersLabel: string;
  categories: readonly ContentCategory[];
};

/**
 * `satisfies` checks every entry against `BankField`, while `as const` keeps the literal keys; a
 * plain type annotation would widen `key` to string. The bank, the account name and the account
 * number are required, and the two codes and the branch may be left out.
 */
const BANK_FIELDS = [
  { key: 'bankName', label: 'Bank name', required: true, placeholder: 'Malabar Bank' },
  { key: 'accountName', label: 'Account name', required: true, placeholder: 'Kesmora Travel Pvt Ltd' },
  { key: 'accountNumber', label: 'Account number', required: true, placeholder: '1234567890' },
  { key: 'ifscCode', label: 'IFSC code', required: false, placeholder: 'MLBR0001234' },
  { key: 'swiftCode', label: 'SWIFT code', required: false, placeholder: 'MLBRINBB' },
  { key: 'branch', label: 'Branch', required: false, placeholder: 'Andheri East, Mumbai' },
] as const satisfies readonly BankField[];

/**
 * Not exported: other modules reach its categories through the default argument of `categoryOf`.
 * Keys must stay unique within the list, because that lookup stops at the first match.
 * `cancellation` and `schedule` are each set on a single entry, the cancellation policy and the
 * payment schedule.
 */
const QUOTATION_MASTERS: ContentLibraryMaster = {
  id: 'quotation',
  title: 'Content Library',
  subtitle: 'Reusable content for the sections every quotation repeats.',
  backTo: '/app/quotations',
  backLabel: 'Back to quotations',
  endpoint: '/api/v1/quotation-master-data',
  noun: 'quotation',
  nounPlural: 'quotations',
  scope: 'Quotations',
  manageRoles: ['owner', 'admin', 'travel_consultant'],
  managersLabel: 'an owner, admin or consultant',
  categories: [
    {
      key: 'terms',
      label: 'Terms & Conditions',
      tabLabel: 'Terms',
      icon: 'gavel',
      description: 'Payment terms, service conditions and legal clauses, printed on every quotation that uses them.',
      example:
        'This quotation is valid for 7 days from the date of issue. Prices are subject to availability at the time of booking.',
    },
    {
      key: 'cancellation_policy',
      label: 'Cancellation Policy',
      tabLabel: 'Cancellation',
      icon: 'event_busy',
      cancellation: true,
      description:
        'What a customer is charged when they cancel, by how far ahead of departure they do it. The default one is carried onto every new quotation.',
      example:
        'Charges are counted from the day we receive your cancellation in writing. Visa fees and flight tickets follow the airline’s and embassy’s own rules and are not refundable by us.',
    },
    {
      key: 'inclusions',
      label: 'Inclusions',
      tabLabel: 'Inclusions',
      icon: 'check_circle',
      description: 'What the package price covers — accommodation, meals, transfers, sightseeing.',
      example:
        'Accommodation in the hotels named or similar · Daily breakfast · Airport transfers · All sightseeing per the itinerary.',
    },
    {
      key: 'exclusions',
      label: 'Exclusions',
      tabLabel: 'Exclusions',
      icon: 'cancel',
      description: 'What the price does not cover. The list that prevents an argument at settlement.',
      example:
        'Airfare · Visa fees and travel insurance · Personal expenses · Tips and gratuities · Anything not listed under inclusions.',
    },
    {
      key: 'payment_schedule',
      label: 'Payment Schedule',
      tabLabel: 'Schedule',
      icon: 'event_repeat',
      schedule: true,
      description:
        'How the total is split and when each part is due. The default one is carried onto every new quotation.',
      example: '40% on confirmation · 40% 30 days before departure · 20% 7 days before departure.',
    },
    {
      key: 'payment_instructions',
      label: 'Payment Instructions',
      tabLabel: 'Payment',
      icon: 'payments',
      description: 'How the customer pays — the methods you accept and the account to pay into.',
      example:
        'Bank transfer, UPI or card. Account: Kesmora Travel Pvt Ltd · Malabar Bank · A/C 12345678901234 · IFSC MLBR0001234.',
    },
    {
      key: 'itinerary',
      label: 'Saved Itineraries',
      tabLabel: 'Itineraries',
      icon: 'bookmarks',
      kind: 'itinerary',
      endpoint: '/api/v1/itinerary-templates',
      description:
        'Day-by-day programmes your agency reuses, with their photographs. Build one on a quotation and save it here.',
    },
  ],
};

/**
 * Repeats the keys `terms` and `cancellation_policy` of the quotation library, as separate entries
 * with their own wording. The cancellation policy here does not set `cancellation`, so whether
 * templates carry charge bands has to be read from that flag and not from the key.
 */
export const INVOICE_MASTERS: ContentLibraryMaster = {
  id: 'invoice',
  title: 'Content Library',
  subtitle: 'Reusable content for the sections every invoice repeats.',
  backTo: '/app/invoices',
  backLabel: 'Back to invoices',
  endpoint: '/api/v1/invoice-master-data',
  noun: 'invoice',
  nounPlural: 'invoices',
  scope: 'Invoices',
  manageRoles: ['owner', 'admin', 'accountant'],
  managersLabel: 'an owner, admin or accountant',
  categories: [
    {
      key: 'terms',
      label: 'Terms & Conditions',
      tabLabel: 'Terms',
      icon: 'gavel',
      description: 'Payment terms, service conditions and legal clauses, printed on every invoice that uses them.',
      example: 'Payment is due within 15 days of the invoice date. A late fee of 2% per month applies thereafter.',
    },
    {
      key: 'cancellation_policy',
      label: 'Cancellation Policy',
      tabLabel: 'Cancellation',
      icon: 'event_busy',
      description: 'What a customer is charged when they cancel, by how far ahead of departure they do it.',
      example: '30+ days before departure: full refund less the processing fee. 15–30 days: 50% cancellation charge.',
    },
    {
      key: 'refund_policy',
      label: 'Refund Policy',
      tabLabel: 'Refund',
      icon: 'policy',
      description: 'How a refund is paid, how long it takes, and which components are never refundable.',
      example: 'Refunds are processed within 7–10 business days to the original payment method.',
    },
    {
      key: 'customer_notes',
      label: 'Customer Notes',
      tabLabel: 'Notes',
      icon: 'sticky_note_2',
      description: 'Anything you want the customer to read that is not a term — a thank-you, a travel tip, a reminder.',
      example:
        'Thank you for travelling with us. Please carry a printed copy of this invoice for the duration of your trip.',
    },
    {
      key: 'bank_details',
      label: 'Bank Details',
      tabLabel: 'Bank',
      icon: 'account_balance',
      fields: BANK_FIELDS,
      description: 'The account a customer pays into. Printed under the payment instructions on the invoice.',
    },
  ],
};

/**
 * Gives undefined for a key that the library lacks, which callers have to handle.
 * `categoryOf('refund_policy')` searches the quotation library and finds nothing; with
 * `INVOICE_MASTERS` as the second argument the same key gives the refund policy. For a shared key
 * such as `terms`, leaving the library out gives the quotation's entry.
 */
export const categoryOf = (key: string, library = QUOTATION_MASTERS): ContentCategory | undefined =>
  library.categories.find((category) => category.key === key);
