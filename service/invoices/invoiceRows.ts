/*
 * Describes, as data, the seeded documents that bill no booking, one for each situation worth
 * showing. `PURPOSES` fixes their order and so their ids and numbers, which `SEEDED_INVOICES`
 * works out before the rows are written, since some rows point at others. `INVOICE_ROWS` then says
 * what each holds. `standalone` in the seeds turns a row into a stored invoice, counting its days
 * back from the world's present, so the situations do not age.
 */
import type { Invoice, InvoiceParty, InvoicePayment } from '@/records/invoices/Invoice';

import { idOf } from '../ids';
import type { PdfTrouble } from './StoredInvoice';

/**
 * A row states what is particular to its document. Dates, tax, the issuer and payment ids are
 * filled in by `standalone`, and `more` can replace most of that.
 */
export type InvoiceRow = {
  /** The number of a seeded customer, or somebody who has no record. */
  to: number | InvoiceParty;
  /**
   * Stored as it stands. `cancelled` also gives the document a cancellation time, one day after
   * its issue.
   */
  status: string;
  /** Days ago; the document falls due a fortnight later. */
  issued: number;
  /**
   * The price is per unit and before tax: 10,000 with a `qty` of 2 becomes 21,000 at 5%. The third
   * part is laid over the line last, so it may set its own tax rate.
   */
  lines: [description: string, unitPrice: number, more?: NonNullable<Invoice['items']>[number]][];
  /**
   * Left out, the document has no sending time, even where its status is `sent`.
   */
  mailed?: boolean;
  /**
   * The first payment is dated on the day of issue, the next a day later, and so on. Each is
   * `completed` unless its third part says otherwise, as the uncleared cheque does.
   */
  payments?: [amount: number, method: string, more?: InvoicePayment][];
  /**
   * How many were drawn, one a day from the day of issue. More than `issued` plus one would put
   * the newest in the future.
   */
  pdfs?: number;
  /**
   * Holds for all PDFs of the document, including those asked for later, which is why a row can
   * have trouble and no PDFs yet.
   */
  pdfTrouble?: PdfTrouble;
  /**
   * Laid over the tax chosen from the party's state, so a `tax` given here replaces that choice
   * entirely.
   */
  totals?: Invoice['totals'];
  /**
   * Laid over nearly everything else. The id and number are set after it and cannot be changed
   * here.
   */
  more?: Invoice;
};

/** The purposes of the documents that bill no booking, in the order of their numbers. */
const PURPOSES = [
  'overdue',
  'sent',
  'neverMailed',
  'partlyPaid',
  'paid',
  'draft',
  'emptyDraft',
  'cancelled',
  'request',
  'answeredRequest',
  'credited',
  'creditNote',
  'debitNote',
  'foreign',
  'slowPdf',
  'failingPdf',
] as const;

/**
 * Drawn from the list, so a purpose added there makes the compiler ask for a row as well.
 */
export type InvoicePurpose = (typeof PURPOSES)[number];

/**
 * A purpose not named here gets INV. The number runs on regardless of prefix: the credit note,
 * twelfth in the list, is CN-2912.
 */
const PREFIXES: Partial<Record<InvoicePurpose, string>> = {
  request: 'PR',
  answeredRequest: 'PR',
  creditNote: 'CN',
  debitNote: 'DN',
};

/** They are numbered from 2901, below the bookings' invoices. */
export const SEEDED_INVOICES = Object.fromEntries(
  PURPOSES.map((purpose, i) => [
    purpose,
    { id: idOf('invoice', 901 + i), number: `${PREFIXES[purpose] ?? 'INV'}-${2901 + i}` },
  ]),
) as Record<InvoicePurpose, { id: string; number: string }>;

/**
 * Has a list and a table, so that printing and editing meet more than plain paragraphs.
 */
const TERMS =
  '<p>Payment is due within 14 days of the invoice date.</p><ul><li>Rates hold for the dates shown.</li><li>Bank charges are borne by the payer.</li></ul>' +
  '<table><tbody><tr><th>Paid late by</th><th>Interest</th></tr><tr><td>Up to 30 days</td><td>1%</td></tr><tr><td>More than 30 days</td><td>2% a month</td></tr></tbody></table>';

/**
 * In the agency's own state, so its tax is split into CGST and SGST. As a plain party it leaves
 * the invoice without a customer id.
 */
const WALK_IN: InvoiceParty = {
  userType: 'b2c',
  name: 'Nikhil Shetty',
  email: 'nikhil.shetty@mail.example',
  phone: '98450 77120',
  city: 'Mangaluru',
  state: 'Karnataka',
  country: 'India',
};

/**
 * In another state than the agency, so it is charged IGST.
 */
const FIRM: InvoiceParty = {
  userType: 'b2b',
  name: 'Lakshmi Narayan',
  companyName: 'Coromandel Precision Tools and Castings',
  email: 'payables@coromandel.example',
  phone: '+914428150042',
  address: '7 Guindy Industrial Estate',
  city: 'Chennai',
  state: 'Tamil Nadu',
  postalCode: '600032',
  country: 'India',
  gstin: '33AACCC7310M1ZQ',
};

/**
 * Taken out under short names for the two rows that refer to these documents by id and number.
 */
const { paid, credited } = SEEDED_INVOICES;

/**
 * Some rows have to agree. The payment of 4200 in `paid` settles 4000 plus 5% tax, so a new tax
 * rate would leave it partly paid or overpaid. The order of the keys is the order in which the
 * documents are stored, while their numbers follow `PURPOSES`.
 */
export const INVOICE_ROWS: Readonly<Record<InvoicePurpose, InvoiceRow>> = {
  /** 42,000, three days late, to a phone without a country code. */
  overdue: {
    to: WALK_IN,
    status: 'sent',
    issued: 17,
    mailed: true,
    lines: [['Coorg homestay, three nights', 40_000]],
    pdfs: 3,
  },
  /** 21,000, and no PDF yet. */
  sent: { to: 12, status: 'sent', issued: 2, mailed: true, lines: [['Schengen visa assistance', 10_000, { qty: 2 }]] },
  neverMailed: { to: 13, status: 'sent', issued: 20, lines: [['Travel insurance, family of four', 6400]] },
  /** Lines at three rates, a discount, an adjustment, every text, and a cheque that has not cleared. */
  partlyPaid: {
    to: FIRM,
    status: 'sent',
    issued: 1,
    mailed: true,
    lines: [
      ['Dealer meet, Kovalam: rooms', 7250, { qty: 24, unit: 'nights', hsnSacCode: '996311', taxRate: 12 }],
      ['Coach from the airport and back', 18_400, { qty: 2, hsnSacCode: '996601' }],
      ['Event management fee', 24_999, { hsnSacCode: '998596', taxRate: 18 }],
    ],
    totals: { discount: 10, discountType: 'percent', adjustments: -500 },
    payments: [
      [100_000, 'bank_transfer', { reference: 'UTR40917745' }],
      [50_000, 'cheque', { reference: '004217', status: 'pending_clearance' }],
    ],
    pdfs: 1,
    more: {
      invoiceTitle: 'Dealer meet',
      terms: TERMS,
      customerNotes: '<p>Thank you for travelling with us. Please quote the invoice number with your payment.</p>',
      cancellationPolicy: '<p>Rooms released within 15 days of arrival are charged in full.</p>',
      refundPolicy: '<p>Refunds reach the paying account within ten working days.</p>',
    },
  },
  paid: {
    to: 14,
    status: 'sent',
    issued: 30,
    mailed: true,
    lines: [['Passport renewal, express', 4000]],
    payments: [[4200, 'upi', { reference: '417720093311' }]],
    pdfs: 1,
  },
  draft: { to: 12, status: 'draft', issued: 0, lines: [['Airport transfers in Dubai', 9000]] },
  emptyDraft: {
    to: {},
    status: 'draft',
    issued: 0,
    lines: [],
    more: { issueDate: null, dueDate: null, bankDetails: {} },
  },
  cancelled: {
    to: 13,
    status: 'cancelled',
    issued: 25,
    mailed: true,
    lines: [['Houseboat, premium cabin', 18_000]],
    more: { cancellationReason: 'Billed the premium cabin; the guest had the deluxe one.' },
  },
  request: {
    to: FIRM,
    status: 'sent',
    issued: 3,
    mailed: true,
    lines: [['Advance for the sales offsite', 150_000]],
    more: { documentType: 'proforma' },
  },
  answeredRequest: {
    to: 14,
    status: 'converted',
    issued: 33,
    mailed: true,
    lines: [['Passport renewal, express', 4000]],
    more: { documentType: 'proforma', convertedInvoiceId: paid.id, convertedInvoiceNumber: paid.number },
  },
  /** 31,500, of which `creditNote` takes off 5,250. */
  credited: { to: WALK_IN, status: 'sent', issued: 6, mailed: true, lines: [['Kabini safari weekend', 30_000]] },
  creditNote: {
    to: WALK_IN,
    status: 'issued',
    issued: 4,
    lines: [['Second safari, not run', 5000]],
    more: {
      documentType: 'credit_note',
      dueDate: null,
      parentInvoiceId: credited.id,
      parentInvoiceNumber: credited.number,
      creditReason: 'service_not_rendered',
      creditReasonNote: 'The park was closed on Sunday.',
    },
  },
  debitNote: {
    to: FIRM,
    status: 'issued',
    issued: 8,
    lines: [['Late check-out, six rooms', 1500, { qty: 6 }]],
    more: { documentType: 'debit_note' },
  },
  foreign: {
    to: { userType: 'b2c', name: 'Hannah Whitlock', email: 'hannah@whitlock.example', country: 'United States' },
    status: 'sent',
    issued: 5,
    mailed: true,
    lines: [['Private guide in Hampi', 82.25, { qty: 3, unit: 'days' }]],
    totals: { tax: { taxType: 'none' }, roundingMode: 'none' },
    more: { currency: 'USD', placeOfSupply: '' },
  },
  slowPdf: { to: 15, status: 'sent', issued: 9, mailed: true, lines: [['Rail pass', 28_000]], pdfTrouble: 'slow' },
  failingPdf: { to: 15, status: 'sent', issued: 10, mailed: true, lines: [['Lounge', 3000]], pdfTrouble: 'failing' },
};
