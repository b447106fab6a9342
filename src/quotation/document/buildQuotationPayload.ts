/*
 * Turns the loose form state, in which any part may be missing, into the full document that is
 * stored. buildQuotationPayload hands most sections to a writer of their own, which picks fields,
 * falls back on older names and fills defaults; package options go to writePackageOption. One time
 * is passed to the writers that need it, so the default dates of a document agree with each other.
 * A field set to undefined disappears when the payload becomes JSON, while null and empty text
 * remain.
 */
import { DAY_MS } from '@/core/dates/dayKey';
import { toNumber } from '@/core/money/toNumber';
import { isGiven } from '@/core/values/isGiven';
import type { PartyCounts } from '@/models/line/PartyCounts';
import { amountText } from '@/models/line/storedValues';
import type { StoredAmount } from '@/models/line/toNum';
import { toNum } from '@/models/line/toNum';
import type { WebSettings } from '../settings/page/WebSettings';
import type { PdfSettings } from '../settings/pdf/PdfSettings';
import type { CancellationTerms } from './cancellation/cancellationBands';
import { htmlToPlainText } from './htmlToPlainText';
import type { PackageOption } from './PackageOption';
import type { TermsContent } from './PackagePolicies';
import { defaultPaymentTerms, type PaymentTerms } from './PaymentTerms';
import type {
  QuotationCurrency,
  QuotationDay,
  QuotationDayForm,
  QuotationFormState,
  Traveller,
  TravellerForm,
  Workflow,
} from './QuotationFormState';
import { writePackageOption } from './writePackageOption';

/** The quotation as the service stores it. What is undefined is not sent. */
export type QuotationPayload = {
  status: string;
  revisionNumber: number;
  validityPeriod: { startDate: string; endDate: string };
  metadata: {
    quotationType: string;
    /**
     * Present for b2b quotations alone, where a missing reference is written as empty text.
     */
    partnerReference?: string;
    quotationNumber?: string;
    /**
     * Present only when it differs from the default prefix.
     */
    numberPrefix?: string;
    quotationDate: string;
    subject: string;
    customerId: string | null;
    leadTraveller: { name: string; email: string; phone: string };
  };
  tripDetails: {
    tripId?: string;
    destinations: string[];
    supplyCountry?: string;
    startDate: string;
    endDate: string;
    numberOfNights: number;
    travellerCount: PartyCounts;
    travellers: Partial<Traveller>[];
  };
  /**
   * Null is allowed because fields of the form that no rule touches are passed on as they are.
   */
  currency: { [field in keyof QuotationCurrency]?: QuotationCurrency[field] | null };
  packageOptions: PackageOption[];
  selectedPackageId: number | string | null;
  itinerary: { aiGeneratedPrompt: string; days: QuotationDay[] };
  inclusionsExclusions: { inclusions: TermsContent; exclusions: TermsContent };
  termsAndConditions: TermsContent;
  internalNotes: TermsContent;
  paymentTerms: PaymentTerms;
  cancellationPolicy: CancellationTerms;
  workflow: Workflow;
  /**
   * Absent when the form has no such settings; when it has some, the whole set is written with
   * defaults.
   */
  pdfSettings?: PdfSettings;
  webSettings: WebSettings;
  sourceTemplate?: { templateId: string };
  /**
   * The literal types allow no other value: a payload describes a quotation that is not deleted.
   */
  isDeleted: false;
  deletedAt: null;
  deletedBy: null;
};

type Form = QuotationFormState;

/**
 * Ignores letter case. Two missing codes count as the same, and so do null and undefined, because
 * both sides then become undefined.
 */
const isSame = (code?: string | null, other?: string | null) => code?.toLowerCase() === other?.toLowerCase();
/**
 * Counts from the given instant, not from midnight, so the time of day in UTC stays: 7 days after
 * 2 March 09:15 is 9 March 09:15.
 */
const isoAfter = (now: Date, days: number) => new Date(now.getTime() + days * DAY_MS).toISOString();

function writeMetadata(metadata: Form['metadata'], now: Date): QuotationPayload['metadata'] {
  // Trimmed here and again on the default before they are compared, so " KT " counts as the
  // default "KT" and is not stored. A blank prefix is not stored either.
  const prefix = metadata?.numberPrefix?.trim();
  const lead = metadata?.leadTraveller;
  return {
    quotationType: metadata?.quotationType || 'b2c',
    partnerReference: metadata?.quotationType === 'b2b' ? (metadata.partnerReference ?? '').trim() : undefined,
    quotationNumber: metadata?.quotationNumber || undefined,
    // A quotation that follows the agency's prefix stores none.
    numberPrefix: prefix && prefix !== metadata?.numberPrefixDefault?.trim() ? prefix : undefined,
    quotationDate: metadata?.quotationDate || now.toISOString(),
    subject: metadata?.subject || '',
    customerId: metadata?.customerId || null,
    leadTraveller: { name: lead?.name || '', email: lead?.email || '', phone: lead?.phone || '' },
  };
}

function countTravellers(travellers: readonly TravellerForm[]): PartyCounts {
  // Matches the category exactly. With nobody marked as an adult the count is still 1, so an empty
  // list gives one adult, no children and no infants.
  const count = (category: string) => travellers.filter(({ ageCategory }) => ageCategory === category).length;
  return { adults: count('adult') || 1, children: count('child'), infants: count('infant') };
}

/**
 * Current field names come before older ones, and a traveller without any age group is an adult.
 * The age uses ?? where the others use ||, because 0 is a valid age and must not be dropped.
 */
function writeTraveller(traveller: TravellerForm): Partial<Traveller> {
  return {
    title: traveller.title || undefined,
    fullName: traveller.fullName || traveller.name || undefined,
    dateOfBirth: traveller.dateOfBirth || undefined,
    age: toNumber(traveller.age) ?? undefined,
    ageCategory: traveller.ageCategory || traveller.guestType || traveller.type || 'adult',
    gender: traveller.gender || undefined,
    isLeadTraveller: traveller.isLeadTraveller || false,
    specialRequests: traveller.specialRequests || undefined,
    dietaryRequirements: traveller.dietaryRequirements || undefined,
  };
}

function writeTrip(trip: Form['tripDetails'], now: Date): QuotationPayload['tripDetails'] {
  // Used for the list and, if the trip carries no counts of its own, for counting. Counts that are
  // given win, even where the list has a different number of people.
  const travellers = trip?.travellers ?? [];
  return {
    tripId: trip?.tripId || undefined,
    destinations: trip?.destinations || [],
    supplyCountry: trip?.supplyCountry || undefined,
    startDate: trip?.startDate || now.toISOString(),
    endDate: trip?.endDate || isoAfter(now, 7),
    numberOfNights: toNum(trip?.numberOfNights),
    travellerCount: trip?.travellerCount || countTravellers(travellers),
    travellers: travellers.map(writeTraveller),
  };
}

/** Rates go with a currency of their own: none are kept for the agency's currency. */
function writeCurrency(given: Form['currency']): QuotationPayload['currency'] {
  // A shallow copy, so the form stays untouched and a missing currency becomes an empty object.
  const currency = { ...given };
  const { baseCurrency, customerCurrency, costCurrency, exchangeRate, costExchangeRate } = currency;
  // A missing customer currency does not count as the agency's own here, so its rate fields are
  // kept. For costs it is the other way round: without a cost currency all five cost fields are
  // cleared.
  const ownCustomerCurrency = customerCurrency && isSame(customerCurrency, baseCurrency);
  const ownCostCurrency = !costCurrency || isSame(costCurrency, baseCurrency);
  // An empty rate is returned as it is, so a rate that was never set stays absent and is not
  // turned into an amount.
  const rateText = (rate: StoredAmount) => (rate ? amountText(rate) : rate);
  // The copy has to be spread first, since the later entries override it. Setting a field to
  // undefined is what removes it from the JSON; leaving it out here would let the old value
  // through.
  return {
    ...currency,
    ...(ownCustomerCurrency
      ? {
          exchangeRate: undefined,
          exchangeRateLocked: false,
          exchangeRateLockedAt: undefined,
          exchangeRateSource: undefined,
          exchangeRateRefreshedAt: undefined,
          exchangeRateNote: undefined,
        }
      : { exchangeRate: rateText(exchangeRate) }),
    ...(ownCostCurrency
      ? {
          costCurrency: undefined,
          costExchangeRate: undefined,
          costRateSource: undefined,
          costRateSetAt: undefined,
          costRateNote: undefined,
        }
      : { costExchangeRate: rateText(costExchangeRate) }),
  };
}

function writeDay(day: QuotationDayForm, index: number): QuotationDay {
  // A number of 0 counts as missing, like undefined. Numbers that are given are neither sorted nor
  // made unique, so days marked 4 and unmarked come out as 4 and 2.
  return {
    dayNumber: day?.dayNumber || day?.day || index + 1,
    date: day?.date || undefined,
    title: day?.title || '',
    description: day?.description || '',
    meals: day?.meals || undefined,
    overnightStay: day?.overnightStay || undefined,
    transportationNote: day?.transportationNote || undefined,
    activities: day?.activities || undefined,
    imageBrief: day?.imageBrief || '',
    imageAssetId: day?.imageAssetId || '',
    imageBlobName: day?.imageBlobName || '',
    featureImage: day?.featureImage || day?.image || '',
    images: day?.images || [],
  };
}

function writeTerms(content: Form['termsAndConditions']): TermsContent {
  const formatted = content?.formatted || '';
  // A plain text that is given wins and is not compared with the rich one, unlike in
  // buildPackagePolicies, which makes it anew. Whoever changes the rich text must therefore renew
  // or clear the plain text too.
  return { formatted, plainText: content?.plainText || htmlToPlainText(formatted) };
}

function writeWorkflow(workflow: Form['workflow']): Workflow {
  // Keeps only answers that are given: null and empty text go, "0" stays. If none is left the
  // reason is omitted as a whole, not stored as an empty object.
  const reason = Object.entries(workflow?.declineReason ?? {}).filter(([, value]) => isGiven(value));
  return {
    createdBy: workflow?.createdBy || null,
    updatedBy: workflow?.updatedBy || null,
    approvedBy: workflow?.approvedBy || null,
    approvedAt: workflow?.approvedAt || null,
    sentAt: workflow?.sentAt || null,
    acceptedAt: workflow?.acceptedAt || null,
    declinedAt: workflow?.declinedAt || null,
    convertedAt: workflow?.convertedAt || null,
    linkedBookingId: workflow?.linkedBookingId || null,
    declineReason: reason.length > 0 ? Object.fromEntries(reason) : undefined,
  };
}

function writePdf(pdf: NonNullable<Form['pdfSettings']>): PdfSettings {
  // Switches are compared with false, so a missing or null one counts as on and only an explicit
  // false turns it off. Using || true instead would make it impossible to switch anything off. For
  // texts, an empty template, theme or font falls back to its default. The fields are named one by
  // one, so others are not carried over.
  return {
    coverImage: pdf.coverImage || '',
    coverImageAssetId: pdf.coverImageAssetId || '',
    coverImageBlobName: pdf.coverImageBlobName || '',
    showTaxBreakdown: pdf.showTaxBreakdown !== false,
    showPerPersonPrice: pdf.showPerPersonPrice !== false,
    showWatermark: pdf.showWatermark !== false,
    greetingMessage: pdf.greetingMessage || '',
    customFooterText: pdf.customFooterText || '',
    includeItinerary: pdf.includeItinerary !== false,
    includeAccommodationDetails: pdf.includeAccommodationDetails !== false,
    includeTransportationDetails: pdf.includeTransportationDetails !== false,
    includeFlightDetails: pdf.includeFlightDetails !== false,
    includeTermsAndConditions: pdf.includeTermsAndConditions !== false,
    showPreparedBy: pdf.showPreparedBy !== false,
    preparedByName: pdf.preparedByName || '',
    preparedByTitle: pdf.preparedByTitle || '',
    pdfTemplate: pdf.pdfTemplate || 'classic',
    colorTheme: pdf.colorTheme || 'purple',
    fontFamily: pdf.fontFamily || 'montserrat',
  };
}

/** The complete document: whatever the quotation lacks gets its default. */
export function buildQuotationPayload(form: QuotationFormState, now: Date = new Date()): QuotationPayload {
  const { validityPeriod, itinerary, inclusionsExclusions, pdfSettings, templateContext } = form;
  // An empty list is truthy, so a quotation whose days were all removed stays empty and does not
  // fall back to its older programme. That one is read only when days is null or undefined.
  const days = itinerary?.days || itinerary?.dayWiseProgram || [];
  // A revision number of 0 becomes 1, like a missing one. Payment terms, cancellation policy and
  // web settings are taken whole or replaced whole: a default fills in for a missing section, not
  // for single fields within it.
  return {
    status: form.status || 'draft',
    revisionNumber: toNumber(form.revisionNumber) || 1,
    validityPeriod: {
      startDate: validityPeriod?.startDate || now.toISOString(),
      endDate: validityPeriod?.endDate || isoAfter(now, 30),
    },
    metadata: writeMetadata(form.metadata, now),
    tripDetails: writeTrip(form.tripDetails, now),
    currency: writeCurrency(form.currency),
    packageOptions: (form.packageOptions ?? []).map(writePackageOption),
    selectedPackageId: form.selectedPackageId || null,
    itinerary: { aiGeneratedPrompt: itinerary?.aiGeneratedPrompt || '', days: days.map(writeDay) },
    inclusionsExclusions: {
      inclusions: writeTerms(inclusionsExclusions?.inclusions),
      exclusions: writeTerms(inclusionsExclusions?.exclusions),
    },
    termsAndConditions: writeTerms(form.termsAndConditions),
    internalNotes: writeTerms(form.internalNotes),
    paymentTerms: form.paymentTerms || defaultPaymentTerms(),
    cancellationPolicy: form.cancellationPolicy || { policyType: 'standard', policyText: '', rules: [] },
    workflow: writeWorkflow(form.workflow),
    pdfSettings: pdfSettings ? writePdf(pdfSettings) : undefined,
    webSettings: form.webSettings || {},
    sourceTemplate: templateContext?.templateId ? { templateId: templateContext.templateId } : undefined,
    isDeleted: false,
    deletedAt: null,
    deletedBy: null,
  };
}
