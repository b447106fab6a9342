import { addDaysKey, type CalendarDayKey, todayKey } from '@/core/dates/dayKey';
import { lineKey } from '@/models/line/lineKey';

import { DEFAULT_COLOR_THEME, DEFAULT_FONT_FAMILY } from '../pdf/invoiceColorThemes';
import type { InvoiceForm, InvoiceLine, InvoicePdfSettings, InvoiceTaxSettings } from './InvoiceForm';

const DAYS_TO_PAY = 30;

export const DEFAULT_PREFIX = 'INV';
export const DEFAULT_UNIT = 'Unit';

export const DEFAULT_PDF_SETTINGS: InvoicePdfSettings = {
  showTaxBreakdown: true,
  showPaymentHistory: true,
  showBankDetails: true,
  showTerms: true,
  showNotes: true,
  colorTheme: DEFAULT_COLOR_THEME,
  fontFamily: DEFAULT_FONT_FAMILY,
  customFooterText: '',
};

export const NO_TAX: InvoiceTaxSettings = {
  taxType: 'none',
  label: '',
  rate: 0,
  cgstRate: 0,
  sgstRate: 0,
  igstRate: 0,
};

export const newLine = (fields: Partial<InvoiceLine> = {}): InvoiceLine => ({
  key: `il${lineKey()}`,
  description: '',
  qty: 1,
  unit: DEFAULT_UNIT,
  unitPrice: 0,
  discount: 0,
  discountType: 'percent',
  hsnSacCode: '',
  taxable: true,
  taxRate: '',
  ...fields,
});

export const usualDueDate = (issueDate: CalendarDayKey): CalendarDayKey => addDaysKey(issueDate, DAYS_TO_PAY);

export const blankForm = (currency = 'INR', issueDate: CalendarDayKey = todayKey()): InvoiceForm => ({
  loaded: null,
  mode: 'simple',
  invoiceTitle: '',
  prefix: DEFAULT_PREFIX,
  invoiceNumber: '',
  issueDate,
  dueDate: usualDueDate(issueDate),
  currency,
  placeOfSupply: '',
  customerId: null,
  billFrom: {},
  billTo: { userType: 'b2c' },
  items: [],
  totals: {
    discount: 0,
    discountType: 'amount',
    tax: NO_TAX,
    adjustments: 0,
    roundingMode: 'nearest',
    roundingUnit: 1,
  },
  bookingId: null,
  bookingRef: '',
  installmentNumber: 0,
  installmentAmount: 0,
  totalBookingValue: 0,
  linkedLine: '',
  linkedDueDate: '',
  terms: '',
  notes: '',
  customerNotes: '',
  cancellationPolicy: '',
  refundPolicy: '',
  bankDetails: {},
  pdfSettings: DEFAULT_PDF_SETTINGS,
});
