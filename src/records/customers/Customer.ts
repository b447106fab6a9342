import type { MoneyAmount } from '@/core/money/toNumber';
import type { Stored } from '@/core/values/Stored';

/** An ISO date-time. */
type DateTime = string;
/** A day key, or a date-time whose day is meant. */
type Day = string;

/** Who did something: an id, or the person where the service fills one in. */
export type UserReference = string | Stored<{ _id: string; firstName: string; lastName: string; email: string }>;

export type CustomerAddress = Stored<{
  street: string;
  city: string;
  state: string;
  postalCode: string;
  country: string;
}>;

/** A passport, visa, tax registration or licence. */
export type CustomerDocument = Stored<{
  _id: string;
  documentType: string;
  documentNumber: string;
  issuingCountry: string;
  issuingAuthority: string;
  validFrom: Day;
  validUntil: Day;
}>;

type PersonDetails = Stored<{
  firstName: string;
  lastName: string;
  dateOfBirth: Day;
  anniversary: Day;
  nationality: string;
  address: CustomerAddress;
  emergencyContact: Stored<{ name: string; relationship: string; mobile: string }>;
  travelPreferences: Stored<{
    travelStyles: readonly string[];
    mealPreference: string;
    seatPreference: string;
    preferredHotelCategory: string;
    specialRequirements: string;
  }>;
}>;

type CompanyDetails = Stored<{
  companyName: string;
  website: string;
  businessType: string;
  businessAddress: CustomerAddress;
  primaryContact: Stored<{ name: string; designation: string; mobile: string; email: string }>;
  /** None when it isn't above 0. */
  creditLimit: MoneyAmount;
  /** A key of the payment terms; "custom" stands for the text in `customPaymentTerms`. */
  paymentTerms: string;
  customPaymentTerms: string;
  /** In percent. */
  commissionRate: number | string;
}>;

/** A customer as the service sends one. */
export type Customer = Stored<{
  _id: string;
  /** The number that the agency knows the customer by. */
  customerId: string;
  /** "b2b" is a business, anything else a person. */
  customerType: string;
  customerTier: string;
  preferredCommunication: string;
  /** Empty stands for the agency's currency. */
  defaultCurrency: string;
  leadSource: string;
  tags: readonly string[];
  agentNotes: string;
  /** Archived. */
  isDeleted: boolean;
  createdAt: DateTime;
  updatedAt: DateTime;
  deletedAt: DateTime;
  createdBy: UserReference;
  updatedBy: UserReference;
  deletedBy: UserReference;
  billingAddress: CustomerAddress;
  identificationDocuments: readonly CustomerDocument[];
  customerDetails: PersonDetails &
    CompanyDetails &
    Stored<{
      /** As typed; `mobileNormalized` is what the service makes of it. */
      mobile: string;
      mobileNormalized: string;
      email: string;
    }>;
}>;

/** What a customer has booked and still owes, in the agency's currency. */
export type CustomerSummary = Stored<{
  totalSpent: number;
  outstandingBalance: number;
  tripsCompleted: number;
  totalBookings: number;
  lastBooking: Stored<{
    _id: string;
    bookingNumber: string;
    status: string;
    destination: string;
    startDate: Day;
    endDate: Day;
    createdAt: DateTime;
  }>;
}>;

export type LinkedMatter = Stored<{ detail: string }>;

/** What the service says of a customer before it is archived. */
export type DeletionCheck = Stored<{
  /** Money that forbids it. */
  blockers: readonly LinkedMatter[];
  warnings: readonly LinkedMatter[];
  counts: Stored<{ bookings: number; invoices: number; quotations: number }>;
}>;

/** An archive that was answered may still have been refused. */
export type ArchiveOutcome = Stored<{
  blocked: readonly Stored<{ id: string; blockers: readonly LinkedMatter[] }>[];
}>;
