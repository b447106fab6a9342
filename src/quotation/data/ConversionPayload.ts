import type { CancellationTerms } from '../document/cancellation/cancellationBands';
import type { AcceptancePayload } from './workflowBodies';

export type ConversionCheck = { code: string; message: string };

/** What the sale of a package leaves, net of tax. */
export type ConversionMargin = {
  revenue: number;
  totalCost: number;
  profit: number;
  marginPercent: number;
  /** False while some lines have no cost. */
  reliable: boolean;
  lineCount: number;
};

/** Whether a quotation can become a booking, and what speaks against it. */
export type ConversionPreflight = {
  canConvert: boolean;
  /** Each can be overridden, with a reason. */
  blockers: ConversionCheck[];
  warnings?: ConversionCheck[];
  advisories?: ConversionCheck[];
  margin?: ConversionMargin | null;
};

/** What makes a booking of a quotation. */
export type ConversionPayload = {
  selectedPackageId: number | string;
  /** For a quotation that the customer has not accepted on record. */
  acceptance?: AcceptancePayload & { overrideExpiry?: true };
  /** The codes of overridden checks, and why. */
  overrides?: string[];
  overrideNote?: string;
  tripId?: string;
  installments: {
    installmentNumber: number;
    label: string;
    percentage?: number;
    /** A calendar day. */
    dueDate: string;
    dueAmount: number;
    notes: string;
  }[];
  cancellationPolicy?: CancellationTerms;
  initialPayment?: { amount: number; paymentMethod: string; paymentDate: string; transactionRef?: string };
  confirmBooking?: true;
};

export type ConversionAnswer = {
  data: {
    booking: { _id?: string; bookingNumber?: string };
    /** The steps after the booking that did not complete. */
    warnings?: string[];
  };
};
