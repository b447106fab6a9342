import type { MoneyAmount } from '@/core/money/toNumber';
import type { Stored } from '@/core/values/Stored';
import type { Booking } from './Booking';

type DateTime = string;
type Opaque = Record<string, unknown>;

/** The trip of a booking without `tripDetails`: it stands in a copy of the quotation. */
type QuotationSnapshot = Stored<{
  overview: Stored<{
    destination: string;
    tripStart: DateTime;
    tripEnd: DateTime;
    customerId: string;
    travellers: readonly Stored<{ type: 'adult' | 'child' | (string & {}); name: string }>[];
  }>;
  pricingTotals: Stored<{ gross: MoneyAmount }>;
}>;

/** What only bookings of the first form have. */
type OlderFields = {
  bookingId: string;
  bookingTitle: string;
  tripId: string;
  agentNote: string;
  destination: string;
  adults: number;
  children: number;
  infants: number;
  pricing: Stored<{ totalValue: MoneyAmount }>;
  accommodation: Stored<{ hotels: readonly Stored<{ snapshot: Stored<{ hotelName: string }> }>[] }>;
  quotationSnapshot: QuotationSnapshot;
};

/** What the card of a booking hands on besides. */
type CardFields = {
  id: string;
  customerId: string;
  additionalExpenses: readonly Stored<{ amount: MoneyAmount }>[];
  incidentSummary: Opaque;
  shareLink: unknown;
  vouchers: readonly unknown[];
  confirmations: Stored<{
    customerConfirmation: Stored<{ sentAt: DateTime; status: string }>;
    lastSentAt: DateTime;
  }>;
  financials: Opaque;
  closure: Opaque;
  feedback: Opaque;
  completedAt: DateTime;
};

/** A booking in the form that the service stores today, or in the first one. */
export type AnyBooking = Omit<Booking, 'payments'> &
  Stored<
    OlderFields &
      CardFields & {
        /** The first form keeps a list of the payments received. */
        payments: NonNullable<Booking['payments']> | readonly Stored<{ amount: MoneyAmount }>[];
      }
  >;
