import type { ItineraryDay } from '@/models/itinerary/ItineraryDay';
import type { PartyCounts } from '@/models/line/PartyCounts';
import type { StoredAmount } from '@/models/line/toNum';
import type { WebSettings } from '../settings/page/WebSettings';
import type { PdfSettings } from '../settings/pdf/PdfSettings';
import type { CancellationTerms } from './cancellation/cancellationBands';
import type { PackageOptionForm } from './PackageOption';
import type { TermsContent } from './PackagePolicies';
import type { PaymentTerms } from './PaymentTerms';

type Maybe<T> = T | null | undefined;
type Form<T> = Maybe<{ [field in keyof T]?: Maybe<T[field]> }>;

/** A traveller on the quotation's list. */
export type Traveller = {
  title: string;
  fullName: string;
  dateOfBirth: string;
  age: number;
  ageCategory: string;
  gender: string;
  isLeadTraveller: boolean;
  specialRequests: string;
  dietaryRequirements: string;
};
/** Older quotations name a traveller and their age group otherwise. */
export type TravellerForm = Omit<Partial<{ [field in keyof Traveller]: Maybe<Traveller[field]> }>, 'age'> & {
  age?: StoredAmount;
  name?: Maybe<string>;
  guestType?: Maybe<string>;
  type?: Maybe<string>;
};

/** A day of the programme in a quotation. */
export type QuotationDay = Omit<ItineraryDay, 'key'> & {
  dayNumber: number;
  date?: string | null;
  images?: unknown[];
};
export type QuotationDayForm = Form<QuotationDay> & { day?: Maybe<number>; image?: Maybe<string> };

export type QuotationCurrency = {
  baseCurrency: string;
  /** Only where the customer pays in another currency, like its rate. */
  customerCurrency: string;
  exchangeRate: StoredAmount;
  exchangeRateLocked: boolean;
  exchangeRateLockedAt: string;
  exchangeRateSource: string;
  exchangeRateRefreshedAt: string;
  exchangeRateNote: string;
  /** Only where the agency buys in another currency. */
  costCurrency: string;
  costExchangeRate: StoredAmount;
  costRateSource: string;
  costRateSetAt: string;
  costRateNote: string;
};

/** Who did what to a quotation, and when. */
export type Workflow = {
  createdBy: unknown;
  updatedBy: unknown;
  approvedBy: unknown;
  approvedAt: string | null;
  sentAt: string | null;
  acceptedAt: string | null;
  declinedAt: string | null;
  convertedAt: string | null;
  linkedBookingId: string | null;
  declineReason?: Record<string, unknown>;
};

/** A whole quotation while it is built or edited. It may come from a document of any age: every part may be missing. */
export type QuotationFormState = {
  status?: Maybe<string>;
  revisionNumber?: StoredAmount;
  validityPeriod?: Form<{ startDate: string; endDate: string }>;
  metadata?: Form<{
    quotationType: string;
    partnerReference: string;
    quotationNumber: string;
    numberPrefix: string;
    /** The prefix that a number gets by itself. */
    numberPrefixDefault: string;
    quotationDate: string;
    subject: string;
    customerId: string;
    leadTraveller: Form<{ name: string; email: string; phone: string }>;
  }>;
  tripDetails?: Form<{
    tripId: string;
    destinations: string[];
    supplyCountry: string;
    startDate: string;
    endDate: string;
    numberOfNights: StoredAmount;
    travellerCount: PartyCounts;
    travellers: TravellerForm[];
  }>;
  currency?: Form<QuotationCurrency>;
  packageOptions?: Maybe<readonly PackageOptionForm[]>;
  selectedPackageId?: Maybe<number | string>;
  itinerary?: Form<{
    aiGeneratedPrompt: string;
    lastUpdated: string;
    days: readonly QuotationDayForm[];
    /** The days of older quotations. */
    dayWiseProgram: readonly QuotationDayForm[];
  }>;
  inclusionsExclusions?: Form<{ inclusions: Form<TermsContent>; exclusions: Form<TermsContent> }>;
  termsAndConditions?: Form<TermsContent>;
  internalNotes?: Form<TermsContent>;
  paymentTerms?: Maybe<PaymentTerms>;
  cancellationPolicy?: Maybe<CancellationTerms>;
  workflow?: Form<Workflow>;
  pdfSettings?: Form<PdfSettings>;
  webSettings?: Maybe<WebSettings>;
  /** The saved package that the quotation was started from. */
  templateContext?: Form<{ templateId: string }>;
};
