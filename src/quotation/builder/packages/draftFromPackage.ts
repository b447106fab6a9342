/*
 * Turns a saved package into a quotation draft for the trip on screen. What an earlier package
 * filled in is first taken out, then the package is dressed as a stored quotation and read through
 * beginEdit, so it takes the same path as a real one. The result is laid over the current draft:
 * trip and customer fields stay, planned content comes from the package, and shared blocks change
 * only where the package has something to say. Alongside the draft go notes for the user and a
 * before-and-after snapshot that lets the next package undo this one.
 */
import { addDaysKey, dayKeyToIso } from '@/core/dates/dayKey';
import { formatDay } from '@/core/dates/formatDate';
import type { PartyCounts } from '@/models/line/PartyCounts';
import type { HotelStay } from '@/models/stays/HotelStay';
import { templateRoomToQuotationRoom } from '@/models/stays/rooms/templateRoomToQuotationRoom';
import { withChildAges } from '@/models/stays/rooms/withChildAges';
import type { QuotationRecord } from '../../data/QuotationRecord';
import { isNonRefundable } from '../../document/cancellation/cancellationBands';
import type { QuotationFormState } from '../../document/QuotationFormState';
import type { AgencyContext } from '../../draft/AgencyContext';
import { policiesOf } from '../../draft/agencyContent';
import { type DraftPolicies, termsForNewPackage } from '../../draft/draftPolicies';
import { pricingFromStored } from '../../draft/pricingFromStored';
import type { ListSide, PackageFields, QuotationDraft } from '../../draft/QuotationDraft';
import { beginEdit } from '../session/beginEdit';
import type { PackageDocument, SavedStay, TargetParty } from './SavedPackage';
import { templateFields, withoutTemplate } from './withoutTemplate';

/** Who travels and when: no package knows that. */
const KEPT_FIELDS = [
  ...(['v', 'startedAt', 'leadId', 'leadRef', 'customer', 'leadTraveller', 'subject', 'issueDate'] as const),
  ...(['numberPrefix', 'partnerReference', 'startDate', 'pax', 'childAges', 'travellers', 'currency'] as const),
  ...(['validUntil', 'internalNote', 'web'] as const),
] satisfies (keyof QuotationDraft)[];

/**
 * Markup alone doesn't count: '<p> </p>' is stripped to a space, trimmed to nothing and reads as
 * no text, while '<p>Hi</p>' does count.
 */
const hasText = (html: string | null | undefined) => Boolean(html?.replace(/<[^>]*>/g, '').trim());
const hasContent = (terms: QuotationFormState['termsAndConditions']) =>
  hasText(terms?.formatted) || hasText(terms?.plainText);

/**
 * Takes defaultRooms off the stay, so that the result has a single list of rooms. The defaults
 * serve only when the stay lists no rooms itself; the two are never joined.
 */
function withQuotationRooms({ defaultRooms, ...stay }: SavedStay) {
  const rooms = stay.rooms?.length ? stay.rooms : (defaultRooms ?? []);
  return { ...stay, rooms: rooms.map(templateRoomToQuotationRoom) };
}

/** The package as if it were a stored quotation for the draft's trip. */
function asQuotation(saved: PackageDocument, { startDate, pax }: QuotationDraft): QuotationRecord {
  // The saved trip details are spread first, so the draft's start date and party win over any that
  // the package carries. An unset date becomes null instead of going through the conversion, and
  // pax is copied so that the record doesn't share the object with the draft.
  return {
    ...saved,
    _id: '',
    status: 'draft',
    metadata: {},
    tripDetails: {
      ...saved.tripDetails,
      startDate: startDate ? dayKeyToIso(startDate) : null,
      travellerCount: { ...pax },
    },
    packageOptions: (saved.packageOptions ?? []).map((option) => ({
      ...option,
      accommodations: (option.accommodations ?? []).map(withQuotationRooms),
    })),
  };
}

/** The blocks that the package words itself, over those in effect so far. */
function mergedPolicies(saved: PackageDocument, own: DraftPolicies, draft: QuotationDraft, agency: AgencyContext) {
  const { termsAndConditions, cancellationPolicy: policy, paymentTerms } = saved;
  // A cancellation block counts with any one of the three: rules, a non-refundable mark or written
  // text. A non-refundable package may have no rules at all and must still replace the policy.
  const hasCancellation = Boolean(policy?.rules?.length) || isNonRefundable(policy) || hasText(policy?.policyText);
  // Spreading false adds no key, so a block that the package leaves out is absent here and can't
  // overwrite the one in effect.
  const blocks: Partial<DraftPolicies> = {
    ...(hasContent(termsAndConditions) && { terms: own.terms }),
    ...(hasCancellation && { cancellation: own.cancellation }),
    ...(Boolean(paymentTerms?.installments?.length) && { schedule: own.schedule }),
    ...(hasText(paymentTerms?.bankDetails) && { bankDetails: own.bankDetails }),
  };
  // One worded block is enough to give the draft a full set of its own, with the others filled
  // from what is in effect now. With none, draft.policies passes through as it is, and a null
  // there goes on following the agency.
  return Object.keys(blocks).length > 0 ? { ...policiesOf(draft, agency), ...blocks } : draft.policies;
}

function partyNote({ minAdults, maxAdults, childrenAllowed }: TargetParty, { adults, children }: PartyCounts) {
  // A missing or zero limit doesn't restrict. With 2 to 6 adults set, a party of 8 fails the upper
  // limit and the note reads “2–6 adults”.
  const fitsAdults = (!minAdults || adults >= minAdults) && (!maxAdults || adults <= maxAdults);
  // Only an explicit false bars children; an unset childrenAllowed lets them pass.
  if (fitsAdults && (childrenAllowed !== false || children === 0)) return [];
  const range = maxAdults && maxAdults !== minAdults ? `${minAdults || 1}–${maxAdults}` : minAdults || 2;
  return [`It was built for ${range} adults — check the rooms for your party.`];
}

function returnNote({ startDate, nights }: QuotationDraft, draft: QuotationDraft) {
  // Compares with the nights shown before the package came in. Without a start date there is no
  // return day to tell, and with 0 nights there was none that could have moved. Starting on the
  // 10th, a change from 5 nights to 7 gives a return on the 17th.
  if (!startDate || nights === 0 || nights === draft.nights) return [];
  return [`The trip now returns on ${formatDay(addDaysKey(startDate, draft.nights))}.`];
}

/** The draft with what the package plans in place of its own plans, and what the user should know about that. */
export function draftFromPackage(
  saved: PackageDocument,
  shown: QuotationDraft,
  agency: AgencyContext,
  { id, name, now = new Date() }: { id: string; name: string; now?: Date },
): { draft: QuotationDraft; notes: string[] } {
  // What it lacks must not come from the package before it.
  const current = withoutTemplate(shown, agency);
  const options = saved.packageOptions ?? [];
  // The recommended option opens first, else the first in the list. Without options this stays
  // undefined, so every later read of it is optional.
  const opening = options.find(({ isRecommended }) => isRecommended) ?? options[0];
  const { draft: planned, session } = beginEdit(asQuotation(saved, current), null, agency, {
    packageId: opening?.optionId,
    now,
  });
  // Again, as the package was read without a customer.
  const pricingOf = (optionId: number) => {
    // Stored option ids are compared as numbers, because optionId here comes from the draft, where
    // it is one.
    const option = session.base.packageOptions?.find((one) => Number(one.optionId) === optionId);
    const pricing = pricingFromStored(option ?? {}, agency.taxSettings, current.customer?.type === 'b2b');
    // Made for nobody, it can only promise a commission, not refuse the one that the partner usually has.
    return pricing.commission?.pricingModel === 'commissionable' ? pricing : { ...pricing, commission: null };
  };
  // A package's rooms know how many children they seat, but not these.
  const seated = (hotels: HotelStay[]) =>
    hotels.map((stay) => ({ ...stay, rooms: withChildAges(stay.rooms, current.childAges) }));
  // Packages without terms of their own keep that empty value; the others go through the same
  // conversion as a copied package.
  const termsOf = ({ ownTerms }: PackageFields) => ownTerms && termsForNewPackage(ownTerms);
  // The agency's own country gives way, chosen or not.
  const isAbroad = current.supplyCountry !== agency.jurisdiction?.countryCode;
  // Decided for each side alone: a package that words only its inclusions leaves the current
  // exclusions in place.
  const listOf = (side: ListSide) => (hasContent(saved.inclusionsExclusions?.[side]) ? planned : current)[side];

  // Order matters: the plan comes first, the kept fields overwrite it, and the fields named below
  // have the last word. With an agency in IN, a draft set to FR stays FR under a package for IT,
  // but a draft set to IN becomes IT. Empty destinations, 0 nights or an itinerary without days
  // fall back to the current draft.
  const draft: QuotationDraft = {
    ...planned,
    ...Object.fromEntries(KEPT_FIELDS.map((field) => [field, current[field]])),
    supplyCountry: (isAbroad && current.supplyCountry) || planned.supplyCountry || current.supplyCountry,
    destinations: planned.destinations.length > 0 ? planned.destinations : current.destinations,
    nights: planned.nights > 0 ? planned.nights : current.nights,
    hotels: seated(planned.hotels),
    pricing: pricingOf(planned.packageId),
    ownTerms: termsOf(planned),
    packages: planned.packages.map((one) => ({
      ...one,
      hotels: seated(one.hotels),
      pricing: pricingOf(one.optionId),
      ownTerms: termsOf(one),
    })),
    // Named, so that patching the store with the result clears the lists of the package that was open.
    lists: planned.lists,
    inclusions: listOf('inclusions'),
    exclusions: listOf('exclusions'),
    policies: mergedPolicies(saved, policiesOf(planned, agency), current, agency),
    pdf: Object.keys(saved.pdfSettings ?? {}).length > 0 ? planned.pdf : current.pdf,
    itinerary:
      planned.itinerary.days.length > 0
        ? { ...planned.itinerary, origin: { kind: 'template', name, at: now.toISOString() } }
        : current.itinerary,
    template: { id, name },
  };

  const count = options.length;
  const openedOn = opening?.optionName || 'Package 1';
  // The party is checked only when the opened package has hotels, as the note asks the user to
  // look at the rooms.
  const party = draft.hotels.length > 0 && saved._targetTravellerConfig;
  const notes = [
    ...(count > 1
      ? [`${name} has ${count} options — all ${count} are now packages here, opened on “${openedOn}”.`]
      : []),
    ...(party ? partyNote(party, current.pax) : []),
    ...returnNote(shown, draft),
  ];
  // The “before” side is the draft with the earlier package already taken out, so trying several
  // in a row still leads back to the user's own values. If 3 nights became 5, the next package
  // starts from 3 again, unless the user has meanwhile made it 6.
  const templateFill = { before: templateFields(current), after: templateFields(draft) };
  return { draft: { ...draft, templateFill }, notes };
}
