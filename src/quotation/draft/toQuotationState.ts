/*
 * Builds the whole quotation from a draft and the agency's context, and from that the payload that
 * creates it on the service. Each package is put into the draft in turn and priced by
 * `pricePackage`, the same function that gives the builder its figures. Texts are trimmed, days
 * become ISO times, and subject, policies and inclusions fall back on suggested or agency content.
 * Both exported functions take `now`, so one moment can date the entire document.
 */
import { addDaysKey, type CalendarDayKey, dayKeyToIso } from '@/core/dates/dayKey';
import { htmlToText } from '@/core/text/htmlPlainLines';
import { isHtml } from '@/core/text/htmlPreview';
import { textToHtml } from '@/core/text/textToHtml';
import { money } from '@/models/line/money';
import { deriveItineraryDates } from '@/models/package/deriveDates';
import { buildQuotationPayload, type QuotationPayload } from '../document/buildQuotationPayload';
import { type TermsContent, termsContentOf } from '../document/PackagePolicies';
import type { QuotationFormState } from '../document/QuotationFormState';
import { webSettingsOf } from '../settings/page/webSettingsOf';
import { resolvePdf } from '../settings/pdf/PdfSettings';
import type { AgencyContext } from './AgencyContext';
import { agencyContent } from './agencyContent';
import { packagesOf, withPackage } from './draftPackages';
import { withPolicies } from './draftPolicies';
import { customerCurrencyOf, inclusionContent, suggestedSubject } from './draftTexts';
import { pricePackage } from './pricePackage';
import type { DraftTraveller, QuotationDraft } from './QuotationDraft';

/** Days travel as the phone's midnight; none as the empty text. */
const midnight = (day: CalendarDayKey) => day && dayKeyToIso(day);

/** A typed rate as decimal text, or null while it is none. */
const rateOf = (typed: string) => (money(typed) === null ? null : typed.replaceAll(',', '').trim());

/**
 * Currencies are compared in capitals, and a block of fields is written only where its currency
 * differs from the base. With base INR, a cost currency typed ' usd ' is written as 'USD' with its
 * rate, while ' inr ' or a blank writes no cost fields. A rate that is no number goes out as null,
 * and '1,234.5' as '1234.5'.
 */
function currencyOf(draft: QuotationDraft, baseCurrency: string) {
  const { rate, locked, lockedAt, source, note, costCurrency, costRate } = draft.currency;
  const base = baseCurrency.toUpperCase();
  const customerCurrency = customerCurrencyOf(draft, baseCurrency);
  const buysIn = costCurrency.trim().toUpperCase();
  return {
    baseCurrency,
    ...(customerCurrency !== base && {
      customerCurrency,
      exchangeRate: rateOf(rate),
      exchangeRateLocked: locked,
      exchangeRateLockedAt: locked ? lockedAt : null,
      exchangeRateSource: source.trim() || null,
      exchangeRateNote: note.trim() || null,
    }),
    ...(buysIn &&
      buysIn !== base && { costCurrency: buysIn, costExchangeRate: rateOf(costRate), costRateSource: 'manual' }),
  };
}

/**
 * `stored` is spread first so that what was typed wins over it, while fields the draft doesn't
 * edit are kept. An unknown age becomes undefined, which JSON leaves out. The lead traveller is
 * written separately under `metadata`, so nobody in this list is marked as lead.
 */
function travellerOf({ name, age, ageCategory, stored }: DraftTraveller) {
  const fullName = name.trim();
  return { ...stored, fullName, name: fullName, age: age ?? undefined, ageCategory, isLeadTraveller: false };
}

/**
 * Both forms always come from the same note: HTML is kept and its plain text derived, plain text
 * is kept trimmed and its HTML derived.
 */
function noteOf(note: string): TermsContent {
  return isHtml(note)
    ? { formatted: note, plainText: htmlToText(note) }
    : { formatted: textToHtml(note), plainText: note.trim() };
}

function itineraryDocument({ itinerary, startDate }: Pick<QuotationDraft, 'itinerary' | 'startDate'>) {
  // Numbers follow position, so moving or removing a day renumbers the rest: the third entry gets
  // 3 whatever number it held. The draft's own `key` is left out.
  const days = itinerary.days.map(({ key, ...day }, index) => ({ ...day, dayNumber: index + 1 }));
  return { aiGeneratedPrompt: itinerary.prompt.trim(), days: deriveItineraryDates(days, midnight(startDate)) };
}

/** The draft as a whole quotation: every package priced, and the agency's content wherever the draft has none. */
export function toQuotationState(draft: QuotationDraft, agency: AgencyContext, now: Date = new Date()) {
  const { customer, leadTraveller, startDate, nights } = draft;
  // A draft without a customer counts as b2c and carries no partner reference.
  const isB2B = customer?.type === 'b2b';
  // The end date is the start plus the nights: 10 May with 3 nights ends on 13 May, and without a
  // start there is no end. A traveller row is dropped only if it has no stored record, no name and
  // no age; an infant of age 0 stays, because age is compared with null.
  return {
    status: 'draft',
    validityPeriod: { startDate: now.toISOString(), endDate: midnight(draft.validUntil) },
    metadata: {
      quotationType: isB2B ? 'b2b' : 'b2c',
      ...(isB2B && { partnerReference: draft.partnerReference.trim() }),
      numberPrefix: draft.numberPrefix.trim(),
      numberPrefixDefault: '',
      quotationDate: midnight(draft.issueDate) || now.toISOString(),
      subject: draft.subject.trim() || suggestedSubject(draft),
      customerId: customer?.id ?? null,
      leadTraveller: {
        name: leadTraveller.name.trim(),
        email: leadTraveller.email.trim(),
        phone: leadTraveller.phone.trim(),
      },
    },
    tripDetails: {
      destinations: draft.destinations.map((place) => place.trim()).filter(Boolean),
      ...(draft.supplyCountry && { supplyCountry: draft.supplyCountry }),
      startDate: midnight(startDate),
      endDate: startDate && midnight(addDaysKey(startDate, nights)),
      numberOfNights: nights,
      travellerCount: { ...draft.pax },
      travellers: draft.travellers
        .filter(({ name, age, stored }) => stored || name.trim() || age !== null)
        .map(travellerOf),
    },
    currency: currencyOf(draft, agency.baseCurrency),
    packageOptions: packagesOf(draft).map((slice) => {
      // `pricePackage` prices the package being edited, so each slice has to be made that package
      // first.
      const { opt, pricing } = pricePackage(withPackage(draft, slice), agency);
      // `pricing` must follow the spread: `opt` holds a pricing of its own with just the choices,
      // and the priced one replaces it.
      return { ...opt, pricing };
    }),
    selectedPackageId: null,
    itinerary: itineraryDocument(draft),
    // With their plain twins: an edit keeps what the draft leaves as it was, and must not keep the twin of an old text.
    ...withPolicies(agencyContent(agency), draft.policies),
    inclusionsExclusions: {
      inclusions: termsContentOf(inclusionContent(draft, agency, 'inclusions')),
      exclusions: termsContentOf(inclusionContent(draft, agency, 'exclusions')),
    },
    internalNotes: noteOf(draft.internalNote),
    pdfSettings: resolvePdf(draft.pdf, agency.pdfDefaults),
    webSettings: webSettingsOf(draft.web),
    templateContext: draft.template?.id ? { templateId: draft.template.id } : null,
  } satisfies QuotationFormState;
}

/** The document that creates the quotation on the service. */
export function createPayload(draft: QuotationDraft, agency: AgencyContext, now: Date = new Date()): QuotationPayload {
  // The same `now` goes to both steps, so that their dates can't differ.
  return buildQuotationPayload(toQuotationState(draft, agency, now), now);
}
