import type { CalendarDayKey } from '@/core/dates/dayKey';
import type { BankDetails, InvoiceParty } from '@/records/invoices/Invoice';

export type DiscountType = 'amount' | 'percent';
type InvoiceTaxType = 'none' | 'simple' | 'gst_intra' | 'gst_inter';
type InvoiceRoundingMode = 'none' | 'nearest' | 'up' | 'down';

/** The rates are in per cent. */
export type InvoiceTaxSettings = {
  taxType: InvoiceTaxType | (string & {});
  /** The name of a single-rate tax. */
  label: string;
  rate: number;
  cgstRate: number;
  sgstRate: number;
  igstRate: number;
};

export type InvoiceTotalsSettings = {
  discount: number;
  discountType: DiscountType;
  tax: InvoiceTaxSettings;
  /** Added after tax; negative for a deduction. */
  adjustments: number;
  roundingMode: InvoiceRoundingMode | (string & {});
  roundingUnit: number;
};

export type PdfToggle = 'showTaxBreakdown' | 'showPaymentHistory' | 'showBankDetails' | 'showTerms' | 'showNotes';

export type InvoicePdfSettings = Record<PdfToggle, boolean> & {
  colorTheme: string;
  fontFamily: string;
  customFooterText: string;
};

export type InvoiceLine = {
  key: string;
  description: string;
  qty: number;
  unit: string;
  unitPrice: number;
  discount: number;
  discountType: DiscountType;
  hsnSacCode: string;
  taxable: boolean;
  /** Empty follows the invoice's rate; 0 is a rate of its own. */
  taxRate: number | '';
};

type LoadedInvoice = {
  id: string;
  status: string;
  sentAt?: string;
  documentType: string;
  total: number;
  /** What it asked for of the booking's price. */
  installmentAmount: number;
  paid: number;
  credited: number;
};

/** `notes` are the agency's own and never printed. */
export type InvoiceText = 'terms' | 'notes' | 'customerNotes' | 'cancellationPolicy' | 'refundPolicy';

export type InvoiceForm = Record<InvoiceText, string> & {
  /** Null while the invoice is being created. */
  loaded: LoadedInvoice | null;
  mode: 'simple' | 'booking';
  invoiceTitle: string;
  prefix: string;
  /** Only shown: the service assigns it. */
  invoiceNumber: string;
  issueDate: CalendarDayKey;
  dueDate: CalendarDayKey;
  currency: string;
  placeOfSupply: string;
  customerId: string | null;
  billFrom: InvoiceParty;
  billTo: InvoiceParty;
  items: readonly InvoiceLine[];
  totals: InvoiceTotalsSettings;
  bookingId: string | null;
  bookingRef: string;
  /** 0 for none. */
  installmentNumber: number;
  installmentAmount: number;
  totalBookingValue: number;
  /** The key of the line that linking the booking made, and the due date that it set. Empty for none; never stored. */
  linkedLine: string;
  linkedDueDate: CalendarDayKey;
  bankDetails: BankDetails;
  pdfSettings: InvoicePdfSettings;
};

/** Every edit is made on the form as it is at that moment. */
export type ChangeInvoice = (update: (form: InvoiceForm) => InvoiceForm) => void;

/** Once the customer has an invoice, only its texts, bank account and design may change. */
export const isLocked = ({ loaded }: Pick<InvoiceForm, 'loaded'>): boolean => !!loaded && loaded.status !== 'draft';

export const isLinked = ({ mode, bookingId }: Pick<InvoiceForm, 'mode' | 'bookingId'>): boolean =>
  mode === 'booking' && !!bookingId;
