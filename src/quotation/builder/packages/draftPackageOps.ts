import { deepCopy } from '@/core/values/deepCopy';
import type { ExtraLine } from '@/models/extras/ExtraLine';
import { duplicateFlight } from '@/models/flights/FlightLine';
import { lineKey } from '@/models/line/lineKey';
import { duplicateHotel } from '@/models/stays/newHotel';
import { duplicateTransport } from '@/models/transport/TransportLine';
import { DEFAULT_PACKAGE_NAME } from '../../document/PackageOption';
import { blankPricing } from '../../draft/DraftPricing';
import { activeIndex, activePackage, packagesOf, withPackage } from '../../draft/draftPackages';
import { termsForNewPackage } from '../../draft/draftPolicies';
import type { EditSession } from '../../draft/EditSession';
import type { DraftPackage, PackageFields, QuotationDraft } from '../../draft/QuotationDraft';

/** The package's name, else one for its place in the list. */
export function packageLabel({ packageName }: Pick<PackageFields, 'packageName'>, index: number): string {
  return packageName.trim() || (index === 0 ? DEFAULT_PACKAGE_NAME : `Package ${index + 1}`);
}

/** A single package stands in the draft alone. */
function openedOn(draft: QuotationDraft, open: DraftPackage, packages: DraftPackage[]): QuotationDraft {
  return { ...withPackage(draft, open), packages: packages.length > 1 ? packages : [] };
}

export function switchPackage(draft: QuotationDraft, optionId: number): QuotationDraft {
  if (optionId === draft.packageId) return draft;
  const packages = packagesOf(draft);
  const wanted = packages.find((one) => one.optionId === optionId);
  return wanted ? openedOn(draft, wanted, packages) : draft;
}

function duplicateExtra({ stored, ...line }: ExtraLine): ExtraLine {
  const { _id, ...kept } = stored ?? {};
  return { ...line, key: lineKey(), ...(stored && { stored: kept }) };
}

function copyOf(original: DraftPackage, index: number): DraftPackage {
  const copy = deepCopy(original);
  return {
    ...copy,
    packageName: `${packageLabel(original, index)} (copy)`,
    hotels: copy.hotels.map(duplicateHotel),
    transport: copy.transport.map(duplicateTransport),
    flights: (copy.flights ?? []).map(duplicateFlight),
    extras: copy.extras.map(duplicateExtra),
    ownTerms: copy.ownTerms && termsForNewPackage(copy.ownTerms),
  };
}

/** Without `lists`: while packages have their own, a new one begins with those of the package that was open. */
const blankPackage = (position: number): PackageFields => ({
  packageName: `Package ${position}`,
  hotels: [],
  transport: [],
  transportNotes: {},
  flights: [],
  extras: [],
  discount: { type: 'none', value: '', reason: '' },
  pricing: blankPricing(),
  ownTerms: null,
});

type NewPackage = {
  copy: boolean;
  /** Those of the stored quotation that is being edited: with the number of a removed one, the new one would pass for it. */
  stored?: EditSession['packages'];
};

/** The draft opened on a new package: a copy behind the open one, or a blank one at the end. */
export function addPackage(draft: QuotationDraft, { copy, stored = [] }: NewPackage): QuotationDraft {
  const packages = packagesOf(draft);
  const optionId = Math.max(0, ...[...packages, ...stored].map((one) => one.optionId)) + 1;
  const open = activeIndex(draft);
  const added = { ...(copy ? copyOf(activePackage(draft), open) : blankPackage(packages.length + 1)), optionId };
  const place = copy ? open + 1 : packages.length;
  return openedOn(draft, added, [...packages.slice(0, place), added, ...packages.slice(place)]);
}

export function renamePackage(draft: QuotationDraft, optionId: number, packageName: string): QuotationDraft {
  if (optionId === draft.packageId) return { ...draft, packageName };
  return {
    ...draft,
    packages: draft.packages.map((one) => (one.optionId === optionId ? { ...one, packageName } : one)),
  };
}

export function toggleRecommended(draft: QuotationDraft, optionId: number): QuotationDraft {
  return { ...draft, recommendedId: draft.recommendedId === optionId ? null : optionId };
}

/** The last package stays. */
export function removePackage(draft: QuotationDraft, optionId: number): QuotationDraft {
  const packages = packagesOf(draft);
  const index = packages.findIndex((one) => one.optionId === optionId);
  const rest = packages.filter((one) => one.optionId !== optionId);
  const open = optionId === draft.packageId ? rest[Math.max(0, index - 1)] : activePackage(draft);
  if (index < 0 || rest.length === 0 || !open) return draft;

  const recommendedId = draft.recommendedId === optionId ? null : draft.recommendedId;
  const result = { ...openedOn(draft, open, rest), recommendedId };
  if (rest.length > 1 || !result.lists) return result;
  return {
    ...result,
    inclusions: result.lists.inclusions ?? result.inclusions,
    exclusions: result.lists.exclusions ?? result.exclusions,
    // Named, so that patching the store with the result clears it there.
    lists: undefined,
  };
}

/** The draft with a package of `before` again, in its place and open if it was. What was edited since stays. */
export function restorePackage(draft: QuotationDraft, before: QuotationDraft, optionId: number): QuotationDraft {
  const [was, now] = [packagesOf(before), packagesOf(draft)];
  const index = was.findIndex((one) => one.optionId === optionId);
  const removed = was[index];
  if (!removed || now.some((one) => one.optionId === optionId)) return draft;

  const [last] = now.length === 1 ? now : [];
  const lists = was.find((one) => one.optionId === last?.optionId)?.lists;
  const packages = [...now.slice(0, index), removed, ...now.slice(index)];
  const result: QuotationDraft = {
    ...draft,
    packages,
    recommendedId: before.recommendedId === optionId ? (draft.recommendedId ?? optionId) : draft.recommendedId,
  };
  // The last package had taken its lists back to the quotation.
  for (const side of ['inclusions', 'exclusions'] as const) {
    if (lists?.[side] === undefined) continue;
    result.lists = { ...result.lists, [side]: draft[side] ?? '' };
    result[side] = before[side];
  }
  return before.packageId === optionId ? switchPackage(result, optionId) : result;
}
