import { listItems } from '@/core/text/RichListItem';
import { describePolicyGroups, policyGroups } from '@/quotation/document/policyGroups';
import { SECTION_NOUN } from '@/quotation/document/policySections';
import type { AgencyContext } from '@/quotation/draft/AgencyContext';
import { activePackage, packagesOf, withPackage } from '@/quotation/draft/draftPackages';
import { inclusionContent } from '@/quotation/draft/draftTexts';
import type { DraftPackage, ListSide, PackageFields, QuotationDraft } from '@/quotation/draft/QuotationDraft';

import { packageLabel } from '../packages/draftPackageOps';

type Agency = Pick<AgencyContext, 'master'>;
type Lists = PackageFields['lists'];

export type ListSnapshot = { doc: string | null; lists: ReadonlyMap<number, Lists> };

export const LIST_NOUN: Record<ListSide, string> = {
  inclusions: SECTION_NOUN.inclusions,
  exclusions: SECTION_NOUN.exclusions,
};

const PREVIEW_LENGTH = 140;

/** An empty copy is a copy: that package lists nothing. */
const ownCopy = (one: Pick<PackageFields, 'lists'> | undefined, side: ListSide) => one?.lists?.[side] ?? null;

const packageOf = (draft: QuotationDraft, optionId: number) =>
  packagesOf(draft).find((one) => one.optionId === optionId);

export const isSplit = (draft: QuotationDraft, side: ListSide) =>
  packagesOf(draft).some((one) => ownCopy(one, side) !== null);

/** What a package reads; the open one unless another is named. */
export const listOf = (draft: QuotationDraft, agency: Agency, side: ListSide, optionId = draft.packageId) =>
  ownCopy(packageOf(draft, optionId), side) ?? inclusionContent(draft, agency, side);

export function writeList(draft: QuotationDraft, side: ListSide, html: string): Partial<QuotationDraft> {
  return ownCopy(draft, side) === null ? { [side]: html } : { lists: { ...draft.lists, [side]: html } };
}

/** A package that is left without any copy has no `lists` at all. */
function withCopy(lists: Lists, side: ListSide, html: string | undefined): Lists {
  const copies = Object.entries({ ...lists, [side]: html }).filter(([, copy]) => copy !== undefined);
  return copies.length > 0 ? Object.fromEntries(copies) : undefined;
}

function withLists(draft: QuotationDraft, listsOf: (one: DraftPackage) => Lists): QuotationDraft {
  // `lists` is always named: a field that is left out would stay as the store has it.
  const packages = packagesOf(draft).map((one) => ({ ...one, lists: listsOf(one) }));
  const open = packages.find((one) => one.optionId === draft.packageId) ?? activePackage(draft);
  return { ...withPackage(draft, open), packages: draft.packages.length > 0 ? packages : [] };
}

export function splitList(draft: QuotationDraft, agency: Agency, side: ListSide): QuotationDraft {
  const shared = inclusionContent(draft, agency, side);
  return withLists(draft, (one) => withCopy(one.lists, side, ownCopy(one, side) ?? shared));
}

/** Every package reads what the kept one did. */
export function rejoinList(draft: QuotationDraft, side: ListSide, keptId: number): QuotationDraft {
  const joined = withLists(draft, ({ lists }) => withCopy(lists, side, undefined));
  return { ...joined, [side]: ownCopy(packageOf(draft, keptId), side) ?? draft[side] };
}

export const labelsById = (draft: QuotationDraft) =>
  new Map(packagesOf(draft).map((one, index) => [one.optionId, packageLabel(one, index)]));

/** The packages by the version that they read. */
export function listGroups(draft: QuotationDraft, agency: Agency, side: ListSide) {
  const packageOptions = [...labelsById(draft)].map(([optionId, optionName]) => ({
    optionId,
    optionName,
    policies: { [side]: { formatted: listOf(draft, agency, side, optionId) } },
  }));
  return policyGroups({ packageOptions }, side).map(({ optionIds, labels }) => ({
    optionIds: optionIds.map(Number),
    labels,
  }));
}

export function describeGroups(draft: QuotationDraft, agency: Agency, side: ListSide): string {
  const labels = labelsById(draft);
  return describePolicyGroups(listGroups(draft, agency, side), labels, labels.get(draft.packageId) ?? 'this package');
}

export function versionPreview(draft: QuotationDraft, agency: Agency, side: ListSide, optionId: number): string {
  const line = listItems(listOf(draft, agency, side, optionId))
    .map(({ text }) => text.trim())
    .join(' · ');
  if (!line) return `No ${side} written yet`;
  return line.length > PREVIEW_LENGTH ? `${line.slice(0, PREVIEW_LENGTH)}…` : line;
}

export const snapshotLists = (draft: QuotationDraft, side: ListSide): ListSnapshot => ({
  doc: draft[side],
  lists: new Map(packagesOf(draft).map((one) => [one.optionId, one.lists])),
});

/** Packages added since keep their lists, and so does the other side, which may have been written in meanwhile. */
export function restoreLists(draft: QuotationDraft, side: ListSide, { doc, lists }: ListSnapshot): QuotationDraft {
  const restored = withLists(draft, (one) =>
    lists.has(one.optionId) ? withCopy(one.lists, side, lists.get(one.optionId)?.[side]) : one.lists,
  );
  return { ...restored, [side]: doc };
}
