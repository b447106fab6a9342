import {
  asStored,
  byContent,
  byKey,
  fieldByField,
  isStoredAs,
  itemByItem,
  line,
  type Merge,
  whole,
} from '@/core/values/mergeValues';
import { childAgesFor } from '@/models/line/PartyCounts';
import type { QuotationPayload } from '../../document/buildQuotationPayload';
import type { DraftPricing } from '../../draft/DraftPricing';
import { packagesOf, withPackage } from '../../draft/draftPackages';
import type { DraftCurrency, DraftPackage, PackageFields, QuotationDraft } from '../../draft/QuotationDraft';

type SharedField = Exclude<keyof QuotationDraft, keyof PackageFields | 'v' | 'startedAt' | 'packages' | 'packageId'>;

/** The rows of a quotation may get other ids with a save. */
const eachItem = (merge: Merge) => itemByItem(merge, byContent);

/** What all packages share, by the part of the document that it is stored in. */
const SHARED: Partial<Record<keyof QuotationPayload, Partial<Record<SharedField, Merge>>>> = {
  metadata: {
    customer: whole,
    subject: whole,
    issueDate: whole,
    numberPrefix: whole,
    partnerReference: whole,
  },
  tripDetails: {
    destinations: eachItem(whole),
    supplyCountry: whole,
    startDate: whole,
    nights: whole,
    pax: fieldByField(),
    childAges: whole,
    travellers: eachItem(fieldByField()),
  },
  currency: {
    currency: fieldByField<DraftCurrency>({}, [
      ['customer', 'rate', 'locked', 'lockedAt', 'source', 'note'],
      ['costCurrency', 'costRate'],
    ]),
  },
  packageOptions: { recommendedId: whole },
  itinerary: { itinerary: fieldByField({ days: eachItem(fieldByField()) }) },
  inclusionsExclusions: { inclusions: whole, exclusions: whole },
  termsAndConditions: { policies: fieldByField({ cancellation: line }) },
  validityPeriod: { validUntil: whole },
  internalNotes: { internalNote: whole },
  pdfSettings: { pdf: fieldByField() },
  webSettings: { web: fieldByField({ appearance: fieldByField() }) },
};

/** The lead traveller goes with whoever has changed the customer. */
function leadTravellerRule(initial: QuotationDraft, mine: QuotationDraft, theirs: QuotationDraft): Merge {
  const hasOtherCustomer = ({ customer }: QuotationDraft) => customer?.id !== initial.customer?.id;
  if (hasOtherCustomer(mine)) return (_, own) => own;
  return hasOtherCustomer(theirs) ? asStored : fieldByField();
}

const lines = eachItem(line);
const mergePackages = itemByItem(
  fieldByField({
    hotels: lines,
    transport: lines,
    transportNotes: fieldByField(),
    flights: lines,
    extras: lines,
    pricing: fieldByField<DraftPricing>({
      markup: fieldByField(),
      occupancy: fieldByField<DraftPricing['occupancy']>({}, [['singleType', 'singleValue']]),
    }),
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
 * user's. `locked` are the parts of the document that stay as they are stored. Without it nothing that the user changed
 * is left out, so that it can be looked for in what is stored.
 */
export function mergeDrafts(
  initial: QuotationDraft,
  edited: QuotationDraft,
  theirs: QuotationDraft,
  locked?: readonly string[],
): QuotationDraft {
  const mine = renumbered(edited, initial, theirs);
  const leadTraveller = locked ? leadTravellerRule(initial, mine, theirs) : fieldByField();
  const metadata = { ...SHARED.metadata, leadTraveller };
  const isOpen = ([part]: [string, unknown]) => !locked?.includes(part);
  const rules = Object.assign(
    {},
    ...Object.entries({ ...SHARED, metadata })
      .filter(isOpen)
      .map(([, fields]) => fields),
  );
  const shared = Object.fromEntries(
    Object.entries(rules as Record<SharedField, Merge>).map(([field, merge]) => {
      const [was, own, other] = [initial, mine, theirs].map((draft) => draft[field as SharedField]);
      return [field, merge(was, own, other)];
    }),
  );

  const merged = locked?.includes('packageOptions') ? [] : packagesMerged(initial, mine, theirs);
  const packages = merged.length > 0 ? merged : packagesOf(theirs);
  const open = packages.find(({ optionId }) => optionId === mine.packageId) ?? packages[0];
  const draft: QuotationDraft = { ...theirs, ...shared, packages: packages.length > 1 ? packages : [] };
  return {
    ...(open ? withPackage(draft, open) : draft),
    startedAt: mine.startedAt,
    childAges: childAgesFor(draft.pax, draft.childAges),
  };
}
