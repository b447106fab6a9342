/*
 * Holds the blank values of the quotation form: an empty pricing, an empty form that contains it,
 * and the state to start from, which adds a baseline snapshot of that same empty form. The
 * hydrators use the first two as well, as the defaults for whatever a stored quotation lacks. A
 * changed default here therefore changes both new quotations and how older ones are read. The
 * objects are built once, when the module loads, and are shared by reference.
 */
import { DEFAULT_PACKAGE_NAME } from '../../document/PackageOption';
import { defaultPaymentTerms } from '../../document/PaymentTerms';
import type { QuotationFormState } from '../../document/QuotationFormState';
import { DEFAULT_FONT_FAMILY } from '../../settings/pdf/PdfSettings';
import { DEFAULT_GREETING_MESSAGE } from '../../settings/pdf/pdfLetters';
import { type SaveableSnapshot, saveableSnapshot } from './saveableView';

/** A form state with every key, those that are never written included. */
export type WholeFormState = QuotationFormState & {
  /**
   * What the form is compared with to find changes. Null means that there is nothing to compare
   * with, and then every written part counts as changed.
   */
  baseline: SaveableSnapshot | null;
  /**
   * Lets code read keys that the form state type does not name; they come out as unknown and have
   * to be narrowed before use.
   */
  readonly [formOnly: string]: unknown;
};

/**
 * A function and not a constant, so that each markup below is an object of its own and no two keys
 * share one. `noText` does the same for the rich texts.
 */
const noMarkup = () => ({ type: 'percentage', value: '0' });
const noText = () => ({ formatted: '', plainText: '' });

/**
 * Amounts are decimal texts, while rates and percentages are numbers. The form of the default
 * matters: the option hydrator reads a top-level key as an amount only if its value here is
 * exactly '0', so a 0 or an empty text would leave the key out of that reading. Nested groups such
 * as `discount` or `commission` are taken as whole defaults. The blank option in the form refers
 * to this very object, so changing it in place would change every holder.
 */
export const BLANK_PRICING = {
  accommodationSubtotal: '0',
  transportationSubtotal: '0',
  flightsSubtotal: '0',
  sightseeingSubtotal: '0',
  mealsSubtotal: '0',
  servicesSubtotal: '0',
  permitsSubtotal: '0',
  miscellaneousSubtotal: '0',
  accommodationMarkup: noMarkup(),
  transportationMarkup: noMarkup(),
  flightsMarkup: noMarkup(),
  servicesMarkup: noMarkup(),
  subtotalBeforeDiscount: '0',
  discount: { type: 'none', value: '0', amount: '0', reason: '' },
  subtotalAfterDiscount: '0',
  taxes: {
    gst: { applicable: true, rate: 0, amount: '0', components: {} },
    tcs: { applicable: false, rate: 0, amount: '0', reason: '', threshold: '700000' },
    otherTaxes: [],
    totalTaxAmount: '0',
  },
  totalBeforeTCS: '0',
  roundingAdjustment: '0',
  totalAmount: '0',
  calculationMethod: 'per_person',
  perPersonPricing: {
    pricePerAdult: '0',
    pricePerChild: '0',
    pricePerInfant: '0',
    totalAdultPrice: '0',
    totalChildPrice: '0',
    totalInfantPrice: '0',
  },
  pricingRules: {
    childPricing: { enabled: true, childPercentage: 70, infantPercentage: 0 },
    singleSupplement: { applicable: false, type: 'percentage', value: '0', amount: '0' },
  },
  commission: {
    applicable: false,
    pricingModel: 'net_rate',
    agentCommission: { type: 'percentage', value: '0', amount: '0' },
    netAmountToAgent: '0',
    netAmountToOperator: '0',
  },
};

/**
 * Set once at load, so the start of validity and the quotation date of a blank form agree to the
 * millisecond. It does not move on while the app stays open; reading a stored quotation uses its
 * own `now` for these two defaults instead.
 */
const madeAt = new Date().toISOString();

/**
 * The keys matter as much as the values, since the hydrator looks up its fallbacks here by name. A
 * quotation that stores no `packageOptions` gets the one option below, passed through the option
 * hydrator like a stored one. Its pricing already has `taxes`, so the older usual rates are not
 * applied to it and its tax rate stays 0. `webSettings` starts empty because only settings made
 * for the quotation itself are kept there.
 */
export const BLANK_FORM = {
  _id: null,
  status: 'draft',
  revisionNumber: 1,
  planningMode: 'quotation',
  validityPeriod: { startDate: madeAt, endDate: '' },
  metadata: {
    quotationType: 'b2c',
    partnerReference: '',
    partnerName: '',
    partnerTerms: null,
    quotationNumber: '',
    numberPrefix: '',
    numberPrefixDefault: '',
    numberSeparator: '/',
    numberSequence: '',
    sequenceNumber: null,
    quotationDate: madeAt,
    subject: '',
    customerId: null,
    parentQuotationId: null,
    leadTraveller: { name: '', email: '', phone: '' },
  },
  tripDetails: {
    tripId: '',
    destinations: [],
    destinationInput: '',
    supplyCountry: '',
    startDate: '',
    endDate: '',
    numberOfNights: 0,
    travellerCount: { adults: 1, children: 0, infants: 0 },
    travellers: [],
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
    costCurrency: '',
    costExchangeRate: null,
    costRateSource: null,
    costRateSetAt: null,
    costRateNote: '',
  },
  taxConfiguration: { taxRate: 0, taxLabel: 'GST' },
  packageOptions: [
    {
      optionId: 1,
      optionName: DEFAULT_PACKAGE_NAME,
      isRecommended: false,
      accommodations: [],
      transportation: [],
      flights: [],
      additionalItems: { sightseeing: [], meals: [], services: [], permits: [], miscellaneous: [] },
      pricing: BLANK_PRICING,
    },
  ],
  selectedPackageId: null,
  itinerary: {
    aiGeneratedPrompt: '',
    days: [],
    isLoading: false,
    error: null,
    lastGeneration: null,
    imageJob: { isRunning: false, dayNumbers: [], failures: [], requested: 0 },
    appliedTemplate: null,
  },
  hotelSearch: { searchQuery: '', lastSearchedAt: null },
  inclusionsExclusions: { inclusions: noText(), exclusions: noText() },
  termsAndConditions: noText(),
  paymentTerms: defaultPaymentTerms(),
  cancellationPolicy: { policyType: 'standard', policyText: '', rules: [] },
  internalNotes: noText(),
  pdfSettings: {
    coverImage: '',
    coverImageAssetId: '',
    coverImageBlobName: '',
    coverGeneration: null,
    showTaxBreakdown: true,
    showPerPersonPrice: true,
    greetingMessage: DEFAULT_GREETING_MESSAGE,
    customFooterText: '',
    includeItinerary: true,
    includeAccommodationDetails: true,
    includeTransportationDetails: true,
    includeFlightDetails: true,
    includeTermsAndConditions: true,
    showPreparedBy: true,
    preparedByName: '',
    preparedByTitle: '',
    pdfTemplate: 'classic',
    colorTheme: 'purple',
    fontFamily: DEFAULT_FONT_FAMILY,
  },
  webSettings: {},
  workflow: {
    createdBy: null,
    updatedBy: null,
    approvedBy: null,
    approvedAt: null,
    sentAt: null,
    acceptedAt: null,
    declinedAt: null,
    convertedAt: null,
    linkedBookingId: null,
    declineReason: { reason: null, comments: '', competitorName: '', competitorPrice: '0' },
  },
  isDeleted: false,
  deletedAt: null,
  deletedBy: null,
  loading: { fetch: false, create: false, update: false, delete: false, workflow: false, pdf: false, ai: false },
  errors: { fetch: null, create: null, update: null, delete: null, workflow: null, pdf: null, ai: null },
  success: { create: false, update: false, delete: false, workflow: false },
  templateContext: null,
  pricingContext: null,
  createError: null,
  createSuccess: false,
  isSubmitting: false,
};

/** Shared by all who start from it, so never changed. */
export const initialState: WholeFormState = { ...BLANK_FORM, baseline: saveableSnapshot(BLANK_FORM) };
