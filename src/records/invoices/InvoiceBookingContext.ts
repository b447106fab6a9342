import type { MoneyAmount } from '@/core/money/toNumber';

import type { Stored } from '@/core/values/Stored';
import type { Invoice, Reference } from './Invoice';

export type BookingPriceSummary = Stored<{
  bookingTitle: string;
  pricing: Stored<{ totalAmount: MoneyAmount; baseCurrency: string }>;
  customerId: Reference;
}>;

export type BillableInstallment = Stored<{
  installmentNumber: number;
  label: string;
  /** The document that bills it. */
  invoiceId: string;
  /** What it comes to within the booking's price. */
  dueAmount: MoneyAmount;
  dueDate: string;
}>;

/** What it takes to bill a booking. */
export type InvoiceBookingContext = {
  summary: BookingPriceSummary | null;
  /** The documents already raised on it. */
  invoices: readonly Invoice[];
  installments: readonly BillableInstallment[];
  /** It was sold with GST, so that each instalment holds its part of the tax. */
  holdsTax: boolean;
};
