import type { MoneyAmount } from '@/core/money/toNumber';
import type { Stored } from '@/core/values/Stored';
import type { PackageOptionForm } from '../document/PackageOption';
import type { QuotationFormState, Workflow } from '../document/QuotationFormState';

type Lines<T> = readonly T[];

/** An ISO date-time. */
type DateTime = string;

/** A member of the agency's staff, as the service fills one in. */
export type StaffRecord = Stored<{
  _id: string;
  firstName: string;
  lastName: string;
  email: string;
  mobile: string;
  role: string;
  /** An address, an asset id or a storage name. */
  avatar: string;
}>;

/** What a quotation shows of its customer. */
export type QuotationCustomer = Stored<{
  _id: string;
  /** "b2b" is a company, anything else a person. */
  customerType: string;
  customerName: string;
  customerDetails: Stored<{
    companyName: string;
    firstName: string;
    lastName: string;
    email: string;
    mobile: string;
    mobileNormalized: string;
    primaryContact: Stored<{ name: string; email: string }>;
  }>;
}>;

type LeadTraveller = Stored<{
  name: string;
  email: string;
  phone: string;
  whatsapp: string;
  phoneNormalized: string;
  whatsappNormalized: string;
}>;

/** The page on which the customer reads the quotation and accepts it. */
export type ShareLink = Stored<{
  token: string;
  revoked: boolean;
  url: string;
  previewUrl: string;
  /** The address is on the agency's own domain, `hostname`. */
  usingCustomDomain: boolean;
  hostname: string;
  viewCount: number;
  firstViewedAt: DateTime;
  lastViewedAt: DateTime;
}>;

export type ChangeRequest = Stored<{
  _id: string;
  message: string;
  /** "customer_link", or logged by the staff. */
  source: string;
  requestedByName: string;
  requestedAt: DateTime;
  resolved: boolean;
}>;

export type AcceptanceEvidence = Stored<{
  /** "customer_online", or recorded by the staff. */
  method: string;
  channel: string;
  acceptedByName: string;
  note: string;
  /** Accepted after the offer had expired. */
  expiredOverride: boolean;
  /** What was agreed, whatever the packages cost later. */
  priceSnapshot: Stored<{ totalAmount: MoneyAmount; currency: string; packageName: string }>;
}>;

export type QuotationWorkflow = Omit<Stored<Workflow>, 'createdBy' | 'updatedBy'> &
  Stored<{
    createdBy: StaffRecord | string;
    updatedBy: StaffRecord | string;
    acceptanceEvidence: AcceptanceEvidence;
    delivery: Stored<{
      sendCount: number;
      firstSentAt: DateTime;
      lastSentAt: DateTime;
      channel: string;
      recipients: Lines<string>;
      revisionSent: number;
      lastErrorAt: DateTime;
      lastError: string;
      /** What changed after the customer last got the quotation. */
      unsentChanges: Stored<{ since: DateTime; lastAt: DateTime; sections: Lines<string> }>;
    }>;
    followUp: Stored<{ count: number; lastAt: DateTime; nextAt: DateTime; lastOutcome: string }>;
    negotiation: Stored<{ roundCount: number; lastCustomerReplyAt: DateTime }>;
  }>;

/** A quotation as the service returns it: the written document, however old, and what has happened to it since. */
export type QuotationRecord = Omit<QuotationFormState, 'metadata' | 'workflow' | 'templateContext'> & {
  _id: string;
  createdAt?: DateTime | null;
  updatedAt?: DateTime | null;
  /** Grows with each save; an update names the one that it started from. */
  editRevision?: number | null;
  packageOptions?: Lines<PackageOptionForm> | null;
  metadata?:
    | (Omit<NonNullable<QuotationFormState['metadata']>, 'customerId' | 'leadTraveller'> &
        Stored<{
          revisionNumber: number;
          sequenceNumber: number;
          parentQuotationId: string;
          /** The id alone, unless the service fills the customer in. */
          customerId: QuotationCustomer | string;
          leadTraveller: LeadTraveller;
        }>)
    | null;
  shareLink?: ShareLink | null;
  changeRequests?: Lines<ChangeRequest | null> | null;
  workflow?: QuotationWorkflow | null;
  /** The booking that the quotation became, where the service includes it. */
  linkedBooking?: Stored<{ _id: string; status: string }> | null;
};

export type QuotationTraveller = NonNullable<NonNullable<QuotationRecord['tripDetails']>['travellers']>[number];
