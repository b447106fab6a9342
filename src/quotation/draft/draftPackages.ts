import type { DraftPackage, PackageFields, QuotationDraft } from './QuotationDraft';

export const PACKAGE_FIELDS = [
  'packageName',
  'hotels',
  'transport',
  'transportNotes',
  'flights',
  'extras',
  'discount',
  'pricing',
  'lists',
  'ownTerms',
] as const satisfies readonly (keyof PackageFields)[];

/** The package being edited, taken out of the draft. */
export function activePackage(draft: QuotationDraft): DraftPackage {
  const fields = PACKAGE_FIELDS.map((field) => [field, draft[field]]);
  return { optionId: draft.packageId, ...(Object.fromEntries(fields) as PackageFields) };
}

/** Every package in order, the one being edited with its latest edits. */
export function packagesOf(draft: QuotationDraft): DraftPackage[] {
  if (draft.packages.length === 0) return [activePackage(draft)];
  return draft.packages.map((slice) =>
    // The named `lists` keeps a package without lists of its own from taking over those of the package before it.
    slice.optionId === draft.packageId ? activePackage(draft) : { ...slice, lists: slice.lists },
  );
}

/** The place of the package being edited among `packagesOf`. */
export function activeIndex({ packages, packageId }: QuotationDraft): number {
  return Math.max(
    0,
    packages.findIndex(({ optionId }) => optionId === packageId),
  );
}

/** A package without lines has no price, whatever its pricing says. */
export function hasLines({ hotels, transport, flights, extras }: PackageFields): boolean {
  return [hotels, transport, flights, extras].some((lines) => lines.length > 0);
}

/** The draft with the given package being edited. A field that the package lacks stays as the draft has it. */
export function withPackage(
  draft: QuotationDraft,
  { optionId, ...fields }: Partial<PackageFields> & { optionId: number },
): QuotationDraft {
  return { ...draft, ...fields, packageId: optionId };
}
