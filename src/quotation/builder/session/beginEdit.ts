/*
 * Opens a stored quotation for editing. The record is hydrated and its options are numbered, then
 * the shared parts and one slice per option are combined into a draft. Beside the draft goes a
 * session with the hydrated document, a copy of the untouched draft and the time of opening, from
 * which later changes are worked out. The draft is free to change; the session has to stay as it
 * was made.
 */
import { dayKey, dayOrDateKey } from '@/core/dates/dayKey';
import { toNumber } from '@/core/money/toNumber';
import { storedText } from '@/core/text/storedText';
import { textToHtml } from '@/core/text/textToHtml';
import { deepCopy } from '@/core/values/deepCopy';
import { incomingDays } from '@/models/itinerary/ItineraryDay';
import { lineKey } from '@/models/line/lineKey';
import { ageCategoryFor, childAgesFor } from '@/models/line/PartyCounts';
import { amountText } from '@/models/line/storedValues';
import { toNum } from '@/models/line/toNum';
import type { Customer } from '@/records/customers/Customer';
import type { QuotationRecord } from '../../data/QuotationRecord';
import type { QuotationCapabilities } from '../../data/quotationCapabilities';
import type { PackageOptionForm } from '../../document/PackageOption';
import type { QuotationFormState, TravellerForm } from '../../document/QuotationFormState';
import type { AgencyContext } from '../../draft/AgencyContext';
import { withPackage } from '../../draft/draftPackages';
import { type PolicyContent, policiesFromContent } from '../../draft/draftPolicies';
import { suggestedSubject } from '../../draft/draftTexts';
import type { EditSession } from '../../draft/EditSession';
import {
  blankDraft,
  type DraftCurrency,
  type DraftCustomer,
  type DraftTraveller,
  type QuotationDraft,
} from '../../draft/QuotationDraft';
import { draftCustomer } from '../../editors/customer/builderCustomer';
import { webChoicesFrom } from '../../settings/page/webChoicesFrom';
import { pdfChoicesFrom } from '../../settings/pdf/pdfChoicesFrom';
import { hydrateQuotationDocument } from './hydrateQuotationDocument';
import { initialState } from './initialState';
import { locksOf } from './locksOf';
import { numbered, optionIdOf, sliceOf } from './sliceOf';
import { recordsOf } from './storedParts';

/**
 * The stored customer may be a whole record or just its id. An id alone brings no name, so the
 * lead traveller's stands in, and any quotation type other than b2b counts as b2c.
 */
function customerOf({ metadata }: QuotationRecord): DraftCustomer | null {
  const stored = metadata?.customerId;
  if (!stored) return null;
  if (typeof stored !== 'string') return draftCustomer(stored as Customer);
  const type = metadata.quotationType === 'b2b' ? 'b2b' : 'b2c';
  return { id: stored, name: metadata.leadTraveller?.name?.trim() || 'Customer', type };
}

/**
 * An age that can't be read as a number vanishes from the list, while an age of 0 stays, since
 * only null and undefined fall through to the empty array.
 */
const agesIn = (ages: readonly unknown[]) => ages.flatMap((age) => toNumber(age) ?? []);

/**
 * The named child from whose age an edit filled in the one at this place of `childAges`, by the key of the traveller;
 * nothing for an age that came from the rooms.
 */
export function childBehindAge({ base, initial }: EditSession, place: number): string | undefined {
  const travellers = base.tripDetails?.travellers ?? [];
  // The same choice and order as the listed ages in childAgesIn, which come first in its result.
  // That is why a place in childAges can be used as an index here.
  const listed = travellers.filter(({ ageCategory, age }) => ageCategory === 'child' && toNumber(age) !== null)[place];
  const named = travellers.filter(({ isLeadTraveller }) => !isLeadTraveller);
  // The draft's travellers were made from the stored ones without the leads, in the same order, so
  // the index carries over. A child who is the lead isn't among them: indexOf gives -1, and the
  // result is undefined.
  return listed && initial.travellers[named.indexOf(listed)]?.key;
}

/** Those of the listed children, and of the others as the stay that seats the most of them was told. */
function childAgesIn(travellers: readonly TravellerForm[], options: readonly PackageOptionForm[], children: number) {
  const listed = agesIn(travellers.filter(({ ageCategory }) => ageCategory === 'child').map(({ age }) => age));
  // Takes the longest list of ages, but stops looking once one covers the number of children. For
  // 2 children and stays told [7], [7, 9] and [3, 4, 5], it is [7, 9]. Of equally long lists the
  // earlier wins, and the open option's stays come first.
  const told = options
    .flatMap(({ accommodations }) => accommodations ?? [])
    .map(({ rooms }) => agesIn((rooms ?? []).flatMap(({ paxDistribution }) => paxDistribution?.childAges ?? [])))
    .reduce((most, ages) => (most.length < children && ages.length > most.length ? ages : most), []);
  const others = [...told];
  // Each listed age strikes out one equal age, not all of them: listed [7] and told [7, 7] still
  // give two children of 7, and listed [7] with told [7, 9] gives [7, 9].
  for (const age of listed) if (others.includes(age)) others.splice(others.indexOf(age), 1);
  return [...listed, ...others];
}

function travellerOf(stored: TravellerForm): DraftTraveller {
  const { fullName, name, ageCategory } = stored;
  const age = toNumber(stored.age);
  // A stored child or infant is believed as it stands. Any other category, adult included, gives
  // way to the one that the age implies, and adult is the last resort. The key is new on each
  // opening, so it can't be used to find a traveller in the stored document.
  return {
    key: lineKey(),
    name: fullName || name || '',
    age,
    ageCategory: ageCategory === 'child' || ageCategory === 'infant' ? ageCategory : (ageCategoryFor(age) ?? 'adult'),
    stored: { ...stored },
  };
}

function currencyOf({ currency }: QuotationFormState, blank: DraftCurrency): DraftCurrency {
  const stored = currency ?? {};
  // Both an absent code and one equal to the base currency come out falsy, whatever their case:
  // with base INR, "inr" gives an empty string and "usd" gives USD.
  const foreign = (code?: string | null) =>
    code?.toUpperCase() === stored.baseCurrency?.toUpperCase() ? '' : code?.toUpperCase();
  const customer = foreign(stored.customerCurrency);
  const costCurrency = foreign(stored.costCurrency);
  // The blank currency shows through wherever no foreign one is stored, so an exchange rate kept
  // beside the base currency itself is not taken over. The customer's currency and the cost
  // currency are decided separately.
  return {
    ...blank,
    ...(customer && {
      customer,
      rate: stored.exchangeRate ? amountText(stored.exchangeRate) : '',
      locked: Boolean(stored.exchangeRateLocked),
      lockedAt: stored.exchangeRateLockedAt ?? null,
      source: stored.exchangeRateSource ?? '',
      note: stored.exchangeRateNote ?? '',
    }),
    ...(costCurrency && { costCurrency, costRate: String(stored.costExchangeRate ?? '') }),
  };
}

/** What all packages share. */
function sharedDraft(
  base: QuotationFormState,
  open: PackageOptionForm,
  agency: AgencyContext,
  now: Date,
): QuotationDraft {
  const { metadata, tripDetails: trip, itinerary, internalNotes: notes, inclusionsExclusions: lists } = base;
  const blank = blankDraft(now);
  const lead = metadata?.leadTraveller;
  const count = trip?.travellerCount;
  const pax = {
    adults: toNum(count?.adults),
    children: toNum(count?.children),
    infants: toNum(count?.infants),
  };
  const travellers = trip?.travellers ?? [];
  // Kept as one object because the suggested title must be computed from the very destinations and
  // nights that the draft gets.
  const route = { destinations: [...(trip?.destinations ?? [])], nights: toNum(trip?.numberOfNights) };
  // With 5 nights in Ubud, a stored "5N Ubud" equals the suggestion and opens as an empty subject,
  // whereas "Five nights in Ubud" is kept as typed.
  const subject = metadata?.subject ?? '';
  return {
    ...blank,
    ...route,
    leadTraveller: { name: lead?.name ?? '', email: lead?.email ?? '', phone: storedText(lead?.phone) },
    // A title that nobody typed goes on following the trip.
    subject: subject.trim() === suggestedSubject(route) ? '' : subject,
    issueDate: dayOrDateKey(metadata?.quotationDate),
    partnerReference: metadata?.partnerReference ?? '',
    supplyCountry: trip?.supplyCountry ?? '',
    startDate: dayKey(trip?.startDate),
    pax,
    childAges: childAgesFor(pax, childAgesIn(travellers, [open, ...(base.packageOptions ?? [])], pax.children)),
    travellers: travellers.filter(({ isLeadTraveller }) => !isLeadTraveller).map(travellerOf),
    currency: currencyOf(base, blank.currency),
    itinerary: {
      prompt: itinerary?.aiGeneratedPrompt ?? '',
      days: incomingDays(recordsOf(itinerary?.days)),
      origin: null,
    },
    validUntil: dayOrDateKey(base.validityPeriod?.endDate),
    internalNote: notes?.formatted || textToHtml(notes?.plainText ?? ''),
    inclusions: lists?.inclusions?.formatted ?? '',
    exclusions: lists?.exclusions?.formatted ?? '',
    policies: policiesFromContent(base as PolicyContent),
    pdf: pdfChoicesFrom(base.pdfSettings, agency.pdfDefaults),
    web: webChoicesFrom(base.webSettings),
  };
}

type Opening = {
  /** The option to open on; else the one that the customer chose, else the first. */
  packageId?: number | string | null;
  /**
   * The clock of the whole edit. It goes into the session, and both the starting state and each
   * later state are built with it, so that passing time doesn't look like a change.
   */
  now?: Date;
};

/** A stored quotation as a draft for the builder, and what its edit will be measured against. */
export function beginEdit(
  quotation: QuotationRecord,
  capabilities: Pick<QuotationCapabilities, 'editPolicy'> | null | undefined,
  agency: AgencyContext,
  { packageId, now = new Date() }: Opening = {},
): { draft: QuotationDraft; session: EditSession } {
  const hydrated = hydrateQuotationDocument(initialState, quotation, now);
  // Options are matched by number here and again when an edit is merged, so the numbers must be
  // settled first. The base gets these numbered options too; otherwise the draft and the document
  // it is compared with could disagree.
  const options = numbered(hydrated.packageOptions ?? []);
  const base = { ...hydrated, packageOptions: options };
  // The id may arrive as text, so "2" finds option 2. A missing one becomes NaN, which equals no
  // number, and the next choice is tried.
  const optionOf = (id: Opening['packageId']) => options.find((option) => optionIdOf(option) === Number(id));
  // A quotation without options opens on an empty one, which isn't in the list of options.
  const open = optionOf(packageId) ?? optionOf(base.selectedPackageId) ?? options[0] ?? {};
  const recommended = options.find(({ isRecommended }) => isRecommended);

  const customer = customerOf(quotation);
  const shared = sharedDraft(base, open, agency, now);
  const slice = (option: PackageOptionForm) => sliceOf(option, shared.startDate, agency, customer?.type === 'b2b');
  const slices = options.map(slice);
  // For that empty option indexOf gives -1, so its slice is made here. A single package lives in
  // the draft's own fields alone, and packages is filled only from two upwards.
  const draft: QuotationDraft = {
    ...withPackage(shared, slices[options.indexOf(open)] ?? slice(open)),
    customer,
    packages: slices.length > 1 ? slices : [],
    recommendedId: recommended ? optionIdOf(recommended) : null,
  };

  const policy = capabilities?.editPolicy;
  const linkedBookingId = base.workflow?.linkedBookingId;
  // The merge in editPayload compares the current draft with initial, hence the deep copy: if the
  // two shared objects, a change made in place would move the starting point and go unnoticed.
  // Without an edit policy no fields are locked. An unnamed second option is listed as "Option 2".
  const session: EditSession = {
    quotationId: quotation._id,
    number: base.metadata?.quotationNumber ?? '',
    status: base.status ?? 'draft',
    editRevision: toNum(quotation.editRevision),
    packageId: draft.packageId,
    packages: options.map((option, index) => ({
      optionId: optionIdOf(option),
      name: option.optionName || `Option ${index + 1}`,
    })),
    base,
    initial: deepCopy(draft),
    now: now.toISOString(),
    locks: locksOf(policy),
    lockedFields: policy?.lockedFields ?? [],
    liveWithCustomer: Boolean(policy?.liveWithCustomer),
    linkedBookingId: linkedBookingId ? String(linkedBookingId) : null,
    baseCurrency: base.currency?.baseCurrency || agency.baseCurrency,
  };
  return { draft, session };
}
