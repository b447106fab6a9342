import { childAgesFor } from '@/models/line/PartyCounts';
import type { QuotationPayload } from '../../document/buildQuotationPayload';
import { packagesOf, withPackage } from '../../draft/draftPackages';
import type { DraftPackage, PackageFields, QuotationDraft } from '../../draft/QuotationDraft';
import { byKey, fieldByField, isStoredAs, itemByItem, line, type Merge, whole } from './mergeValues';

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

function packagesMerged(...versions: [QuotationDraft, QuotationDraft, QuotationDraft]): DraftPackage[] {
  const [before, mine, theirs] = versions.map((draft) =>
    packagesOf(draft).map((one) => ({ ...one, key: one.optionId })),
  );
  const merged = mergePackages(before, mine, theirs) as ({ key: number } & DraftPackage)[];
  // The named `lists` keeps a package without lists of its own from taking over those of the package before it.
  return merged.map(({ key, ...one }) => ({ ...one, lists: one.lists }));
}

/** With other numbers for the packages that the user has added, where `theirs` has given them to others. */
function renumbered(mine: QuotationDraft, initial: QuotationDraft, theirs: QuotationDraft): QuotationDraft {
  const [began, own, stored] = [initial, mine, theirs].map(packagesOf) as [
    DraftPackage[],
    DraftPackage[],
    DraftPackage[],
  ];
  const numberOf = ({ optionId }: DraftPackage) => optionId;
  const isTaken = (added: DraftPackage) =>
    !began.some(({ optionId }) => optionId === added.optionId) &&
    stored.some((other) => other.optionId === added.optionId && !isStoredAs(added, other));
  let last = Math.max(...[...own, ...stored].map(numberOf));
  const numbers = new Map(own.map((one) => [one.optionId, isTaken(one) ? ++last : one.optionId]));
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
  const rules = Object.assign(
    {},
    ...Object.entries(SHARED)
      .filter(isOpen)
      .map(([, fields]) => fields),
  );
  const shared = Object.fromEntries(
    Object.entries(rules as Record<SharedField, Merge>).map(([field, merge]) => {
      const [was, own, other] = [initial, mine, theirs].map((draft) => draft[field as SharedField]);
      return [field, merge(was, own, other)];
    }),
  );

  const merged = locked.includes('packageOptions') ? [] : packagesMerged(initial, mine, theirs);
  const packages = merged.length > 0 ? merged : packagesOf(theirs);
  const open = packages.find(({ optionId }) => optionId === mine.packageId) ?? packages[0];
  const draft: QuotationDraft = { ...theirs, ...shared, packages: packages.length > 1 ? packages : [] };
  return {
    ...(open ? withPackage(draft, open) : draft),
    startedAt: mine.startedAt,
    childAges: childAgesFor(draft.pax, draft.childAges),
  };
}
