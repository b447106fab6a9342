import {
  type PolicyPackage,
  type PolicyQuotation,
  type PolicySection,
  policyScope,
} from '@/quotation/document/policySections';

/** The name of the package, where it matters whose wording of the sections is shown; else the empty text. */
export function ownerName(
  { packageOptions }: PolicyQuotation,
  pkg: PolicyPackage | null | undefined,
  sections: readonly PolicySection[],
): string {
  const differs = sections.some((section) => policyScope(packageOptions, section) === 'per_package');
  return differs && (packageOptions?.length ?? 0) > 1 ? pkg?.optionName?.trim() || 'this package' : '';
}
