/*
 * Builds the form state for a stored quotation by reading it part by part, with the blank form
 * supplying what is absent. Package options go to their own hydrator; metadata, trip, itinerary,
 * texts and web settings have helpers here, because their older shapes or defaults need more than
 * a fallback for each key. The parts are then laid over the caller's base state, and the request
 * flags are put back to rest last. One `now` serves all date defaults of a call.
 */
import { toNumber } from '@/core/money/toNumber';
import { isGiven } from '@/core/values/isGiven';
import { idOfStored } from '@/records/bookings/form/storedFields';
import type { QuotationRecord } from '../../data/QuotationRecord';
import { hydrateOption } from './hydrateOption';
import { BLANK_FORM, type WholeFormState } from './initialState';
import { type Fields, fieldsOf, readEach, recordsOf, storedOr } from './storedParts';

/** Older quotations hold a plain text in the place of the pair. */
function richText(stored: unknown): Fields {
  // Either half stands in for the other: { plainText: 'Tips' } gets 'Tips' as its formatted text
  // too.
  const { formatted, plainText } =
    typeof stored === 'string' ? { formatted: stored, plainText: stored } : fieldsOf(stored);
  return { formatted: formatted || plainText || '', plainText: plainText || formatted || '' };
}

function hydrateMetadata(metadata: Fields, now: string): Fields {
  // The four keys taken out here are not among the defaults that are read from the store; their
  // blank values come from the first spread below.
  const { partnerName, partnerTerms, numberSeparator, numberSequence, ...read } = BLANK_FORM.metadata;
  return {
    ...BLANK_FORM.metadata,
    ...storedOr({ ...read, quotationDate: now }, metadata),
    numberPrefixDefault: metadata.numberPrefix || '',
    customerId: idOfStored(metadata.customerId) || null,
    leadTraveller: storedOr(read.leadTraveller, metadata.leadTraveller),
  };
}

function hydrateTrip(trip: Fields): Fields {
  // The count goes by the stored category, not by age, and serves only as the default for a trip
  // without a `travellerCount`. One 'adult' and one 'child' give 1, 1 and 0; with no adult listed
  // there is still 1.
  const count = (category: string) => recordsOf(trip.travellers).filter((one) => one.ageCategory === category).length;
  const travellerCount = { adults: count('adult') || 1, children: count('child'), infants: count('infant') };
  return { ...storedOr({ ...BLANK_FORM.tripDetails, travellerCount }, trip), destinationInput: '' };
}

const BLANK_DAY = { dayNumber: 1, title: '', description: '', imageBrief: '', imageAssetId: '', imageBlobName: '' };

/**
 * An older day's `image` becomes the default of `featureImage`, so a stored `featureImage` comes
 * before it.
 */
const hydrateDay = (day: Fields): Fields => ({
  ...storedOr({ ...BLANK_DAY, featureImage: day.image || '', images: [] }, day),
  ...readEach(
    day,
    ['date', 'meals', 'overnightStay', 'transportationNote', 'activities'],
    (value) => value || undefined,
  ),
});

/**
 * An empty `days` list still counts as present, so `dayWiseProgram` is read only where `days` is
 * missing or null.
 */
const hydrateItinerary = ({ aiGeneratedPrompt, days, dayWiseProgram }: Fields): Fields => ({
  aiGeneratedPrompt: aiGeneratedPrompt || '',
  days: recordsOf(days || dayWiseProgram).map(hydrateDay),
  isLoading: false,
  error: null,
});

/** Only what the quotation's trip page sets for itself; false and the empty text are such choices. */
function sparseWebSettings(stored: unknown): Fields {
  const { appearance, ...settings } = fieldsOf(stored);
  // The look is stricter than the other settings: an empty `colorTheme` is dropped, an empty
  // `greeting` stays. If nothing of the look is left, the `appearance` key is left out.
  const look = Object.entries(fieldsOf(appearance)).filter(([, value]) => isGiven(value));
  return {
    ...Object.fromEntries(Object.entries(settings).filter(([, value]) => value !== null && value !== undefined)),
    ...(look.length > 0 && { appearance: Object.fromEntries(look) }),
  };
}

const { loading, errors, success, createError, createSuccess, isSubmitting } = BLANK_FORM;
const AT_REST = { loading, errors, success, createError, createSuccess, isSubmitting };

const AS_STORED = [
  ...(['_id', 'status', 'pricingContext', 'selectedPackageId', 'cancellationPolicy'] as const),
  ...(['isDeleted', 'deletedAt', 'deletedBy'] as const),
];

/** A stored quotation of any age as a whole form state: amounts as decimal texts, today's shapes for older ones. */
export function hydrateQuotationDocument(
  base: WholeFormState,
  quotation: QuotationRecord,
  now = new Date(),
): WholeFormState {
  const stored: Fields = quotation;
  const metadata = fieldsOf(stored.metadata);
  const currency = fieldsOf(stored.currency);
  const { packageOptions, paymentTerms } = stored;
  // The revision in the metadata comes before the one at the top: 4 and 2 give 4.
  const hydrated: Fields = {
    ...Object.fromEntries(AS_STORED.map((key) => [key, stored[key] || BLANK_FORM[key]])),
    revisionNumber: metadata.revisionNumber || stored.revisionNumber || 1,
    validityPeriod: storedOr({ startDate: now.toISOString(), endDate: '' }, stored.validityPeriod),
    metadata: hydrateMetadata(metadata, now.toISOString()),
    tripDetails: hydrateTrip(fieldsOf(stored.tripDetails)),
    currency: {
      ...storedOr(BLANK_FORM.currency, currency),
      costExchangeRate: toNumber(currency.costExchangeRate || null),
    },
    taxConfiguration: storedOr(BLANK_FORM.taxConfiguration, stored.taxConfiguration),
    hotelSearch: storedOr(BLANK_FORM.hotelSearch, stored.hotelSearch),
    packageOptions: recordsOf(packageOptions || BLANK_FORM.packageOptions).map(hydrateOption),
    itinerary: hydrateItinerary(fieldsOf(stored.itinerary)),
    inclusionsExclusions: readEach(stored.inclusionsExclusions, ['inclusions', 'exclusions'], richText),
    termsAndConditions: richText(stored.termsAndConditions),
    paymentTerms:
      typeof paymentTerms === 'string'
        ? { ...BLANK_FORM.paymentTerms, bankDetails: paymentTerms }
        : paymentTerms || BLANK_FORM.paymentTerms,
    internalNotes: richText(stored.internalNotes),
    pdfSettings: { ...BLANK_FORM.pdfSettings, ...fieldsOf(stored.pdfSettings) },
    webSettings: sparseWebSettings(stored.webSettings),
    workflow: storedOr(BLANK_FORM.workflow, stored.workflow),
  };
  // The spread is shallow, so a hydrated part replaces that of the base whole. `planningMode`,
  // `templateContext` and `baseline` are not set above and keep the base's values; a baseline for
  // this quotation is up to the caller.
  return { ...base, ...hydrated, ...AT_REST };
}
