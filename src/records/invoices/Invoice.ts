import type { MoneyAmount } from '@/core/money/toNumber';
import { joined } from '@/core/text/joined';
import { storedText } from '@/core/text/storedText';

import type { Stored } from '@/core/values/Stored';

type Id = string;
/** "2026-05-10"; older days come with a time. */
type Day = string;
type DateTime = string;
type Html = string;

/** A record that is sent by its id, or whole. */
export type Reference = Id | Stored<{ _id: Id }>;

export type InvoiceStatus =
  | 'draft'
  | 'sent'
  | 'partial'
  | 'paid'
  | 'overdue'
  | 'cancelled'
  | 'issued'
  | 'partially_applied'
  | 'applied'
  | 'converted';

/** A payment request is a "proforma". */
export type InvoiceDocumentType = 'tax_invoice' | 'proforma' | 'credit_note' | 'debit_note';

export type InvoiceParty = Stored<
  Record<
    | 'userType'
    | 'name'
    | 'companyName'
    | 'contactName'
    | 'email'
    | 'phone'
    | 'address'
    | 'city'
    | 'state'
    | 'postalCode'
    | 'country'
    | 'gstin'
    | 'pan'
    | 'website'
    | 'taxLabel'
    | 'taxNumber',
    string
  >
>;

export type BankDetails = Stored<
  Record<'accountName' | 'bankName' | 'branch' | 'accountNumber' | 'ifscCode' | 'swiftCode', string>
>;

type SplitTax = { cgstAmount: number; sgstAmount: number };

export type InvoiceTax = Stored<
  SplitTax & {
    /** Within a state GST is split into a central and a state half. */
    taxType: 'none' | 'simple' | 'gst_intra' | 'gst_inter' | (string & {});
    /** The name of a simple tax. */
    label: string;
    /** In per cent, like the other three. */
    rate: MoneyAmount;
    cgstRate: MoneyAmount;
    sgstRate: MoneyAmount;
    igstRate: MoneyAmount;
    igstAmount: number;
    totalTaxAmount: number;
    /** A group for each rate on the invoice. */
    breakdown: readonly Stored<SplitTax & { rate: MoneyAmount; taxAmount: number }>[];
  }
>;

type InvoiceTotals = Stored<{
  subtotal: number;
  /** As entered: an amount, or a percentage of the subtotal. */
  discount: number;
  discountType: 'percent' | 'amount' | (string & {});
  discountAmount: number;
  taxableAmount: number;
  adjustments: number;
  roundOff: number;
  roundingMode: 'nearest' | 'up' | 'down' | 'none' | (string & {});
  roundingUnit: number;
  total: number;
  amountPaid: number;
  amountDue: number;
  /** What credit notes have taken off. */
  creditedAmount: number;
  tax: InvoiceTax;
}>;

/** A line as stored. `amount` is what the service made of it. */
export type StoredInvoiceLine = Stored<{
  _id: Id;
  description: string;
  qty: MoneyAmount;
  unit: string;
  unitPrice: MoneyAmount;
  discount: MoneyAmount;
  discountType: 'percent' | 'amount' | (string & {});
  hsnSacCode: string;
  taxable: boolean;
  /** None stands for the rate of the document. */
  taxRate: MoneyAmount;
  amount: number;
}>;

/** An invoice, payment request, credit note or debit note as the service sends it, in a currency of its own. */
export type Invoice = Stored<{
  _id: Id;
  invoiceNumber: string;
  prefix: string;
  invoiceTitle: string;
  /** Without one it is a tax invoice. */
  documentType: InvoiceDocumentType | (string & {});
  invoiceType: 'booking_linked' | 'standalone' | (string & {});
  status: InvoiceStatus | (string & {});
  /** Only when the service sent it to the customer. */
  sentAt: DateTime;
  paidAt: DateTime;
  cancelledAt: DateTime;
  cancellationReason: string;
  createdAt: DateTime;
  issueDate: Day;
  dueDate: Day;
  isOverdue: boolean;
  daysOverdue: number;
  currency: string;
  placeOfSupply: string;
  customerId: Reference;
  billTo: InvoiceParty;
  billFrom: InvoiceParty;
  bookingId: Reference;
  bookingRef: string;
  /** The installment of the booking that it bills. */
  installmentId: Id;
  installmentNumber: number;
  installmentAmount: number;
  totalBookingValue: number;
  /** The invoice that a credit note credits. */
  parentInvoiceId: Id;
  parentInvoiceNumber: string;
  creditReason: string;
  creditReasonNote: string;
  /** The invoice that answered a payment request. */
  convertedInvoiceId: Id;
  convertedInvoiceNumber: string;
  items: readonly StoredInvoiceLine[];
  totals: InvoiceTotals;
  terms: Html;
  customerNotes: Html;
  cancellationPolicy: Html;
  refundPolicy: Html;
  /** For the agency alone. */
  notes: Html;
  bankDetails: BankDetails;
  pdfSettings: Record<string, unknown>;
}>;

/** Its total is what it takes off the invoice that it credits. */
export type CreditNote = Invoice & { documentType: 'credit_note' };

/** For a document that bills a booking these are the payments of the booking's ledger. */
export type InvoicePayment = Stored<{
  _id: Id;
  paymentDate: Day;
  amount: number;
  method: string;
  reference: string;
  receiptNumber: string;
  status: 'completed' | 'cleared' | (string & {});
}>;

/** A generated file. Either address may be missing. */
export type InvoicePdf = Stored<{
  cacheKey: string;
  url: string;
  viewUrl: string;
  generatedAt: DateTime;
  size: number;
}>;

/** How far the service is with a PDF: any other status means that it is still at work. */
export type InvoicePdfJob = Stored<{
  status: 'ready' | 'failed' | (string & {});
  url: string;
  viewUrl: string;
  cacheKey: string;
}>;

export function refId(reference: Reference | null | undefined): Id | null {
  return (typeof reference === 'object' ? reference?._id : reference) || null;
}

export function billedTo({ billTo }: Pick<Invoice, 'billTo'>): string {
  return billTo?.companyName?.trim() || billTo?.name?.trim() || '';
}

export function partyAddress(party: InvoiceParty | null | undefined): string {
  return joined([party?.address, party?.city, party?.state, storedText(party?.postalCode), party?.country]);
}
