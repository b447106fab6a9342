import { childAgesFor } from '@/models/line/PartyCounts';
import type { QuotationPayload } from '../../document/buildQuotationPayload';
import { packagesOf, withPackage } from '../../draft/draftPackages';
import type { DraftPackage, PackageFields, QuotationDraft } from '../../draft/QuotationDraft';
import { byKey, fieldByField, itemByItem, line, type Merge, whole } from './mergeValues';

type SharedField = Exclude<keyof QuotationDraft, keyof PackageFields | 'v' | 'startedAt' | 'packages' | 'packageId'>;

/** What all packages share, by the part of the document that it is stored in. */
const SHARED: Partial<Record<keyof QuotationPayload, Partial<Record<SharedField, Merge>>>> = {
  metadata: {
    customer: whole,
    leadTraveller: whole,
    subject: whole,
    issueDate: whole,
    numberPrefix: whole,
    partnerReference: whole,
  },
  tripDetails: {
    destinations: itemByItem(whole),
    supplyCountry: whole,
    startDate: whole,
    nights: whole,
    pax: fieldByField(),
    childAges: whole,
    travellers: itemByItem(fieldByField()),
  },
  currency: { currency: whole },
  packageOptions: { recommendedId: whole },
  itinerary: { itinerary: fieldByField({ days: itemByItem(fieldByField()) }) },
  inclusionsExclusions: { inclusions: whole, exclusions: whole },
  termsAndConditions: { policies: fieldByField({ cancellation: line }) },
  validityPeriod: { validUntil: whole },
  internalNotes: { internalNote: whole },
  pdfSettings: { pdf: fieldByField() },
  webSettings: { web: fieldByField({ appearance: fieldByField() }) },
};

const lines = itemByItem(line);
const mergePackages = itemByItem(
  fieldByField({
    hotels: lines,
    transport: lines,
    transportNotes: fieldByField(),
    flights: lines,
    extras: lines,
    pricing: fieldByField({ markup: fieldByField() }),
    lists: fieldByField(),
  }),
  byKey,
);

const keyed = (packages: readonly DraftPackage[]) => packages.map((one) => ({ ...one, key: one.optionId }));

/** With other numbers for the packages that the user has added, where `theirs` has given them to others. */
function renumbered(mine: QuotationDraft, initial: QuotationDraft, theirs: QuotationDraft): QuotationDraft {
  const numbersOf = (draft: QuotationDraft) => packagesOf(draft).map(({ optionId }) => optionId);
  const began = numbersOf(initial);
  const taken = numbersOf(theirs).filter((number) => !began.includes(number));
  let last = Math.max(...began, ...numbersOf(mine), ...taken);
  const numbers = new Map(numbersOf(mine).map((number) => [number, taken.includes(number) ? ++last : number]));
  const renumber = (number: number) => numbers.get(number) ?? number;
  return {
    ...mine,
    packageId: renumber(mine.packageId),
    packages: mine.packages.map((one) => ({ ...one, optionId: renumber(one.optionId) })),
    recommendedId: mine.recommendedId && renumber(mine.recommendedId),
  };
}

/**
 * The user's edit laid over a version that somebody else has stored since it began: only what both have changed is the
 * user's. `locked` are the parts of the document that stay as they are stored.
 */
export function mergeDrafts(
  initial: QuotationDraft,
  edited: QuotationDraft,
  theirs: QuotationDraft,
  locked: readonly string[] = [],
): QuotationDraft {
  const mine = renumbered(edited, initial, theirs);
  const isOpen = ([part]: [string, unknown]) => !locked.includes(part);
  const rules = Object.assign({}, ...Object.entries(SHARED).filter(isOpen).map(([, fields]) => fields));
  const shared = Object.fromEntries(
    Object.entries(rules as Record<SharedField, Merge>).map(([field, merge]) => {
      const [was, own, other] = [initial, mine, theirs].map((draft) => draft[field as SharedField]);
      return [field, merge(was, own, other)];
    }),
  );

  const stored = packagesOf(theirs);
  const [before, now, later] = [initial, mine, theirs].map((draft) => keyed(packagesOf(draft)));
  const merged = locked.includes('packageOptions') ? [] : (mergePackages(before, now, later) as typeof stored);
  const packages = merged.length > 0 ? merged : stored;
  const open = packages.find(({ optionId }) => optionId === mine.packageId) ?? packages[0];
  const draft = { ...theirs, ...shared, packages: packages.length > 1 ? packages : [] };
  return {
    ...(open ? withPackage(draft, open) : draft),
    startedAt: mine.startedAt,
    childAges: childAgesFor(draft.pax, draft.childAges),
  };
}
