/*
 * Gives the shape of a booking while an editor holds it, and a blank value of that shape. Null
 * marks an id, a time or a rate that isn't known, so that it can be told from a blank text or a
 * zero. `formFromBooking` fills the form from a stored booking, `mergeBooking` and `withPricing`
 * work on it, and `buildUpdatePayload` turns it into the body to save. Some blocks are there to be
 * read, such as `quotation` and `supplierSummary`: the body takes nothing from them.
 */
import type { BookingDay } from '@/models/itinerary/BookingDay';
import type { WebSettings } from '@/quotation/settings/page/WebSettings';

import type {
  BookingInstallment,
  BookingItineraryDay,
  BookingPassenger,
  FormattedText,
  LeadTraveller,
} from '../Booking';
import type { BookingPricing } from '../pricing/BookingPriceDraft';
import type { Amounts, Filled, FormPackage, Texts } from './FormPackage';

/** What the editor doesn't show of a traveller travels along; so too of a day and of a cancellation rule. */
export type FormPassenger = Pick<BookingPassenger, '_id' | 'age' | 'withdrawn'> &
  Texts<
    | 'title'
    | 'fullName'
    | 'dateOfBirth'
    | 'ageCategory'
    | 'gender'
    | 'nationality'
    | 'passportNumber'
    | 'passportExpiry'
    | 'visaStatus'
    | 'specialRequests'
    | 'medicalConditions'
  > & { isLeadTraveller: boolean; visaRequired: boolean; dietaryRequirements: readonly string[] };

/**
 * `Pick` keeps the stored types, so what may be absent from a stored day may be absent here too.
 * `writeDay` has a default for each of these five fields.
 */
export type FormDay = BookingDay &
  Pick<BookingItineraryDay, 'meals' | 'overnightStay' | 'transportationNote' | 'activities' | 'images'>;

/**
 * `writeInstallment` sends `amount` under the name `dueAmount`, so a new sum has to be set in
 * `amount`. `balanceAmount` stays behind when the form is saved.
 */
export type FormInstallment = Filled<
  BookingInstallment,
  Amounts<'dueAmount' | 'amount' | 'paidAmount'> & { balanceAmount: number }
>;

/**
 * Numbers, whatever the stored rule held: a charge stored as '1,250' is read as 1250, and a
 * decimal of 50 as 50.
 */
export type FormCancellationRule = {
  daysBeforeDeparture: number;
  cancellationCharge: number;
  description: string;
};

/**
 * Null, not undefined, stands for a time that isn't set, so the field itself is there in the form.
 */
type DateTime = string | null;

/** A booking while it is edited: every field has a value, older names are folded into today's. */
export type BookingForm = {
  _id: string | null;
  bookingNumber: string;
  bookingDate: DateTime;
  title: string;
  status: string;
  quotation: {
    quotationId: string | null;
    subject: string;
    quotationNumber: string;
    revisionNumber: number;
    selectedPackageId: string | number | null;
  };
  metadata: { leadTraveller: LeadTraveller; customerId: string | null; customerType: string };
  tripDetails: {
    tripId: string;
    destinations: readonly string[];
    /**
     * Left out while it isn't known, in the blank form too. The other fields of the trip hold a
     * value or null.
     */
    supplyCountry?: string;
    startDate: DateTime;
    endDate: DateTime;
    numberOfNights: number;
    passengers: readonly FormPassenger[];
  };
  selectedPackage: FormPackage;
  taxConfiguration: { taxRate: number; taxLabel: string };
  /**
   * The days are saved under another name, `itinerary.days`, even if the stored booking had them
   * as `dayWiseProgram`.
   */
  itinerary: { aiGeneratedPrompt: string; dayWiseProgram: readonly FormDay[] };
  inclusionsExclusions: { inclusions: FormattedText; exclusions: FormattedText };
  termsAndConditions: FormattedText;
  internalNotes: FormattedText;
  cancellationPolicy: { policyType: string; policyText: string; rules: readonly FormCancellationRule[] };
  /**
   * Null means that there are no settings to save: the payload then leaves the field undefined
   * instead of sending null.
   */
  webSettings: WebSettings | null;
  /**
   * A save takes the installments and the two deadlines from here. The sums and the deposit's
   * fields aren't sent, so a change to them in the form doesn't reach the stored booking.
   */
  payments: {
    installments: readonly FormInstallment[];
    totalAmount: number;
    baseBookingAmount: number;
    totalAmendmentCharges: number;
    totalPaid: number;
    balanceDue: number;
    paymentDeadline: DateTime;
    cancellationDeadline: DateTime;
    depositReceived: boolean;
    depositReceivedAt: DateTime;
  };
  currency: {
    baseCurrency: string;
    customerCurrency: string;
    /** Text once it has been typed. */
    exchangeRate: number | string | null;
    exchangeRateLocked: boolean;
    exchangeRateLockedAt: DateTime;
    exchangeRateSource: string | null;
    exchangeRateRefreshedAt: DateTime;
    exchangeRateNote: string;
    /**
     * Not part of the update body, unlike the rate and its notes above.
     */
    forexGainLoss: number | string;
  };
  supplierSummary: {
    totalSuppliers: number;
    confirmedSuppliers: number;
    pendingSuppliers: number;
    lastUpdated: DateTime;
  };
  workflow: { createdBy: string | null };
  paymentProgress: number;
  isFullyPaid: boolean;
  daysUntilTrip: number;
  allSuppliersConfirmed: boolean;
  /** The price as it is edited, beside what priced the booking when the form was made. */
  _pricing: BookingPricing;
  /** The trip page's welcome message while it is typed. */
  _webWelcome?: string;
};

/**
 * Four texts of the blank form share this one object. A change has to put a new object in its
 * place, since writing into it would alter the other three as well.
 */
const NO_TEXT: FormattedText = { formatted: '', plainText: '' };

/** The blank form, still without a price to edit. */
export const initialBookingForm: Omit<BookingForm, '_pricing' | '_webWelcome'> = {
  _id: null,
  bookingNumber: '',
  bookingDate: null,
  title: '',
  status: 'pending',
  quotation: { quotationId: null, subject: '', quotationNumber: '', revisionNumber: 1, selectedPackageId: null },
  metadata: {
    leadTraveller: { name: '', email: '', phone: '', whatsapp: '' },
    customerId: null,
    customerType: 'b2c',
  },
  tripDetails: { tripId: '', destinations: [], startDate: null, endDate: null, numberOfNights: 0, passengers: [] },
  selectedPackage: {
    optionId: null,
    optionName: '',
    accommodations: [],
    transportation: [],
    flights: [],
    additionalItems: [],
    pricing: {
      accommodationSubtotal: 0,
      transportationSubtotal: 0,
      flightsSubtotal: 0,
      additionalSubtotal: 0,
      accommodationMarkupType: 'percentage',
      accommodationMarkupValue: 0,
      transportationMarkupType: 'percentage',
      transportationMarkupValue: 0,
      flightsMarkupType: 'percentage',
      flightsMarkupValue: 0,
      subtotalBeforeTax: 0,
      taxAmount: 0,
      totalAmount: 0,
    },
  },
  taxConfiguration: { taxRate: 0, taxLabel: 'GST' },
  itinerary: { aiGeneratedPrompt: '', dayWiseProgram: [] },
  inclusionsExclusions: { inclusions: NO_TEXT, exclusions: NO_TEXT },
  termsAndConditions: NO_TEXT,
  internalNotes: NO_TEXT,
  cancellationPolicy: { policyType: 'standard', policyText: '', rules: [] },
  webSettings: null,
  payments: {
    installments: [],
    totalAmount: 0,
    baseBookingAmount: 0,
    totalAmendmentCharges: 0,
    totalPaid: 0,
    balanceDue: 0,
    paymentDeadline: null,
    cancellationDeadline: null,
    depositReceived: false,
    depositReceivedAt: null,
  },
  currency: {
    baseCurrency: '',
    customerCurrency: '',
    exchangeRate: null,
    exchangeRateLocked: false,
    exchangeRateLockedAt: null,
    exchangeRateSource: null,
    exchangeRateRefreshedAt: null,
    exchangeRateNote: '',
    forexGainLoss: '0',
  },
  supplierSummary: { totalSuppliers: 0, confirmedSuppliers: 0, pendingSuppliers: 0, lastUpdated: null },
  workflow: { createdBy: null },
  paymentProgress: 0,
  isFullyPaid: false,
  daysUntilTrip: 0,
  allSuppliersConfirmed: false,
};
