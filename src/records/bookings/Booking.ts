import type { MoneyAmount } from '@/core/money/toNumber';
import type { Stored } from '@/core/values/Stored';
import type { WebSettings } from '@/quotation/settings/page/WebSettings';
import type { BookingPackage } from './BookingPackage';
import type { BookingVoucher } from './BookingVoucher';
import type { BookingStatus, InstallmentStatus } from './bookingStatus';

type Id = string;
/** An ISO date-time; some older dates are days without a time. */
type DateTime = string;

/** A text kept as HTML and as plain text. */
export type FormattedText = { formatted: string; plainText: string };

/** Older bookings keep the HTML alone. */
type StoredText = Stored<FormattedText> | string;

export type BookingPassenger = Stored<{
  _id: Id;
  title: string;
  fullName: string;
  /** Older name of `fullName`. */
  name: string;
  dateOfBirth: DateTime;
  age: number | string;
  ageCategory: 'adult' | 'child' | 'infant' | (string & {});
  /** Older name of `ageCategory`. */
  guestType: string;
  gender: string;
  nationality: string;
  isLeadTraveller: boolean;
  email: string;
  phone: string;
  passportNumber: string;
  passportExpiry: DateTime;
  visaRequired: boolean;
  visaStatus: string;
  specialRequests: string;
  dietaryRequirements: readonly string[];
  medicalConditions: string;
  /** A later change took the traveller off the trip. */
  withdrawn: boolean;
}>;

export type BookingItineraryDay = Stored<{
  dayNumber: number;
  /** Older name of `dayNumber`. */
  day: number;
  date: DateTime;
  title: string;
  /** HTML. */
  description: string;
  imageAssetId: Id;
  imageBlobName: string;
  /** The day's picture by its address. */
  featureImage: string;
  /** Older name of `featureImage`. */
  image: string;
  images: readonly string[];
  meals: Stored<{ breakfast: boolean; lunch: boolean; dinner: boolean }>;
  overnightStay: Stored<{ city: string; hotelReference: string }>;
  transportationNote: string;
  activities: readonly Stored<{ name: string }>[];
}>;

/** What the customer pays at one time. */
export type BookingInstallment = Stored<{
  _id: Id;
  installmentNumber: number;
  label: string;
  percentage: MoneyAmount;
  dueDate: DateTime;
  dueDateType: string;
  dueAmount: MoneyAmount;
  /** Older name of `dueAmount`. */
  amount: MoneyAmount;
  paidAmount: MoneyAmount;
  balanceAmount: MoneyAmount;
  status: InstallmentStatus | (string & {});
  notes: string;
  /** The invoice that bills it, once there is one. */
  invoiceId: Id;
  invoiceNumber: string;
}>;

type BookingUser = Stored<{
  _id: Id;
  firstName: string;
  lastName: string;
  email: string;
  mobile: string;
  role: string;
  avatar: string;
}>;

export type BookingCustomer = Stored<{
  _id: Id;
  customerType: string;
  customerDetails: Stored<
    Record<'companyName' | 'firstName' | 'lastName' | 'email' | 'mobile' | 'mobileNormalized', string> & {
      primaryContact: Stored<{ name: string; email: string; mobile: string }>;
    }
  >;
}>;

export type LeadTraveller = { name: string; email: string; phone: string; whatsapp: string };

/** A sold trip as the service sends it. */
export type Booking = Stored<{
  _id: Id;
  bookingNumber: string;
  bookingDate: DateTime;
  createdAt: DateTime;
  updatedAt: DateTime;
  priority: string;
  vouchersSummary: Stored<{ lastGeneratedAt: DateTime }>;
  title: string;
  status: BookingStatus | (string & {});
  quotation: Stored<{
    quotationId: Id | Stored<{ _id: Id }>;
    subject: string;
    quotationNumber: string;
    revisionNumber: number;
    selectedPackageId: Id | number;
  }>;
  metadata: Stored<{
    leadTraveller: Stored<LeadTraveller>;
    customerId: Id | BookingCustomer;
    customerType: string;
    quotationType: string;
  }>;
  tripDetails: Stored<{
    tripId: string;
    destinations: readonly string[];
    /** Where the trip is supplied, which decides on the tax. */
    supplyCountry: string;
    startDate: DateTime;
    endDate: DateTime;
    numberOfNights: number;
    passengers: readonly BookingPassenger[];
    travellerCount: Stored<{ adults: number; children: number; infants: number }>;
    tripType: string;
  }>;
  selectedPackage: BookingPackage;
  taxConfiguration: Stored<{ taxRate: number; taxLabel: string }>;
  itinerary: Stored<{
    aiGeneratedPrompt: string;
    days: readonly BookingItineraryDay[];
    /** Older name of `days`. */
    dayWiseProgram: readonly BookingItineraryDay[];
    lastUpdated: DateTime;
    vouchers: readonly BookingVoucher[];
  }>;
  inclusionsExclusions: Stored<{ inclusions: StoredText; exclusions: StoredText }>;
  termsAndConditions: StoredText;
  internalNotes: StoredText;
  operationalNotes: Stored<{ plainText: string }>;
  /** What the customer's trip page does differently from the agency's. */
  webSettings: WebSettings;
  cancellationPolicy: Stored<{
    policyType: string;
    policyText: string;
    rules: readonly Stored<{
      daysBeforeDeparture: MoneyAmount;
      cancellationCharge: MoneyAmount;
      description: string;
    }>[];
  }>;
  payments: Stored<{
    installments: readonly BookingInstallment[];
    totalAmount: MoneyAmount;
    baseBookingAmount: MoneyAmount;
    totalAmendmentCharges: MoneyAmount;
    totalPaid: MoneyAmount;
    balanceDue: MoneyAmount;
    paymentDeadline: DateTime;
    cancellationDeadline: DateTime;
    depositReceived: boolean;
    depositReceivedAt: DateTime;
    fullPaymentReceivedAt: DateTime;
  }>;
  currency: Stored<{
    baseCurrency: string;
    customerCurrency: string;
    /** What one unit of the customer's currency is worth in the base currency. */
    exchangeRate: MoneyAmount;
    exchangeRateLocked: boolean;
    exchangeRateLockedAt: DateTime;
    exchangeRateSource: string;
    exchangeRateRefreshedAt: DateTime;
    exchangeRateNote: string;
    forexGainLoss: MoneyAmount;
  }>;
  supplierSummary: Stored<{
    totalSuppliers: number;
    confirmedSuppliers: number;
    pendingSuppliers: number;
    lastUpdated: DateTime;
  }>;
  workflow: Stored<{
    createdBy: Id | BookingUser;
    lastModifiedBy: Id | BookingUser;
    assignedTo: Id | BookingUser;
    confirmedAt: DateTime;
    onHoldReason: string;
    cancelledAt: DateTime;
    cancelledBy: Id | BookingUser;
    completedAt: DateTime;
  }>;
  /** `isClosed` once the booking has been settled; nothing in it changes any more. */
  settlement: Stored<{ isClosed: boolean }>;
  cancellation: Stored<{
    reason: string;
    category: string;
    refundAmount: MoneyAmount;
    cancellationCharges: MoneyAmount;
    netRefund: MoneyAmount;
    refundStatus: 'none' | 'pending' | 'processing' | 'completed' | 'rejected' | (string & {});
    statusAtCancellation: string;
    requestedAt: DateTime;
    requestedBy: string;
  }>;
  tripReadiness: Stored<{
    totalSuppliers: number;
    confirmedSuppliers: number;
    missingDocuments: readonly unknown[];
    readinessScore: number;
  }>;
  paymentProgress: number;
  daysUntilTrip: number;
  isFullyPaid: boolean;
  allSuppliersConfirmed: boolean;
}>;

/** A closed booking takes no changes and no payments. A cancelled one isn't closed. */
export function isLocked(booking: Pick<Booking, 'status' | 'settlement'>): boolean {
  return booking.status === 'closed' || booking.settlement?.isClosed === true;
}
