/*
 * Works out which wording of each policy section holds for a package: its own where it has one,
 * else the quotation's. ownPolicy decides what counts as an own version, and the other readers
 * build on it, so scope, resolved policies and single section values agree. findPackage settles
 * which package is meant when only an id is given. Nothing here changes its input; merged results
 * are new objects.
 */
import type { CancellationTerms } from './cancellation/cancellationBands';
import type { TermsContent } from './PackagePolicies';
import type { ScheduleTerms } from './schedule/scheduleFromTerms';

/** The sections that a package can word for itself. */
export const POLICY_SECTIONS = [
  'termsAndConditions',
  'cancellationPolicy',
  'paymentSchedule',
  'inclusions',
  'exclusions',
] as const;
export type PolicySection = (typeof POLICY_SECTIONS)[number];

export const SECTION_NOUN: Readonly<Record<PolicySection, string>> = {
  termsAndConditions: 'terms and conditions',
  cancellationPolicy: 'cancellation policy',
  paymentSchedule: 'payment schedule',
  inclusions: 'list of inclusions',
  exclusions: 'list of exclusions',
};

type Maybe<T> = T | null | undefined;
type Terms = { [text in keyof TermsContent]?: Maybe<string> };
type Lists = { inclusions?: Maybe<Terms>; exclusions?: Maybe<Terms> };

/** A package as far as its policies go. A section may hold anything in old documents. */
export type PolicyPackage = {
  optionId?: Maybe<number | string>;
  optionName?: Maybe<string>;
  /**
   * The unknown type sends readers through ownPolicy, which checks the shape, since an entry may
   * be a text or a list.
   */
  policies?: Maybe<{ [section in PolicySection]?: unknown }>;
};

/** A quotation as far as its policies go. */
export type PolicyQuotation = {
  packageOptions?: Maybe<readonly PolicyPackage[]>;
  selectedPackageId?: Maybe<number | string>;
  termsAndConditions?: Maybe<Terms>;
  cancellationPolicy?: Maybe<CancellationTerms>;
  paymentTerms?: Maybe<ScheduleTerms>;
  inclusionsExclusions?: Maybe<Lists>;
};

/** What holds for one package. */
export type ResolvedPolicies = {
  inclusionsExclusions: { inclusions: Terms | null; exclusions: Terms | null };
  termsAndConditions: Maybe<Terms>;
  cancellationPolicy: Maybe<CancellationTerms>;
  paymentTerms: Maybe<ScheduleTerms>;
};

/**
 * What ownPolicy returns for each section. A payment schedule holds just the installments; the
 * rest of the payment terms stays with the quotation.
 */
type SectionContent = {
  termsAndConditions: Terms;
  cancellationPolicy: CancellationTerms;
  paymentSchedule: Pick<ScheduleTerms, 'installments'>;
  inclusions: Terms;
  exclusions: Terms;
};

/** The package's own version of a section, or null where the quotation's holds. */
export function ownPolicy<Section extends PolicySection>(
  option: Maybe<PolicyPackage>,
  section: Section,
): SectionContent[Section] | null {
  // Any object that is no array counts as an own version, even an empty one, which then hides the
  // quotation's section. Its fields are not checked, so readers must still allow for missing ones.
  const own = option?.policies?.[section];
  return typeof own === 'object' && own !== null && !Array.isArray(own) ? (own as SectionContent[Section]) : null;
}

export function policyScope(
  options: Maybe<readonly PolicyPackage[]>,
  section: PolicySection,
): 'per_package' | 'shared' {
  // One package with its own version is enough; without packages the section is shared.
  return options?.some((option) => ownPolicy(option, section)) ? 'per_package' : 'shared';
}

/** The package of the given id, else the one the customer chose, else the first. */
export function findPackage<Option extends PolicyPackage>(
  quotation: Maybe<{
    packageOptions?: Maybe<readonly Option[]>;
    selectedPackageId?: PolicyQuotation['selectedPackageId'];
  }>,
  optionId?: Maybe<number | string>,
): Option | null {
  const options = quotation?.packageOptions ?? [];
  // The customer's choice counts only when no id is given: an id that matches no package leads to
  // the first one. Ids are compared strictly, so the text '2' does not find the number 2.
  const wanted = optionId ?? quotation?.selectedPackageId;
  return options.find((option) => option.optionId === wanted) ?? options[0] ?? null;
}

export function paymentTermsFor<Terms extends ScheduleTerms>(
  quotation: { paymentTerms?: Maybe<Terms> },
  option: Maybe<PolicyPackage>,
): Maybe<Terms> {
  const own = ownPolicy(option, 'paymentSchedule');
  if (!own) return quotation.paymentTerms;
  // The own installments replace the shared ones, while the other payment terms are kept. The
  // structure is set as well, because the shared terms may have another one or be missing
  // altogether.
  return { ...(quotation.paymentTerms as Terms), structure: 'installments', installments: own.installments ?? [] };
}

export function inclusionsExclusionsFor(
  { inclusionsExclusions: shared }: Pick<PolicyQuotation, 'inclusionsExclusions'>,
  option: Maybe<PolicyPackage>,
): ResolvedPolicies['inclusionsExclusions'] {
  // Each list falls back by itself, so a package with its own inclusions can still show the
  // quotation's exclusions.
  return {
    inclusions: ownPolicy(option, 'inclusions') ?? shared?.inclusions ?? null,
    exclusions: ownPolicy(option, 'exclusions') ?? shared?.exclusions ?? null,
  };
}

export function resolvePackagePolicies(
  quotation: PolicyQuotation,
  optionId?: Maybe<number | string>,
): ResolvedPolicies {
  const option = findPackage(quotation, optionId);
  return {
    inclusionsExclusions: inclusionsExclusionsFor(quotation, option),
    termsAndConditions: ownPolicy(option, 'termsAndConditions') ?? quotation.termsAndConditions,
    cancellationPolicy: ownPolicy(option, 'cancellationPolicy') ?? quotation.cancellationPolicy,
    paymentTerms: paymentTermsFor(quotation, option),
  };
}

/** The quotation as it reads for one package. @public */
export function withPackagePolicies<Quotation extends PolicyQuotation>(
  quotation: Maybe<Quotation>,
  optionId?: Maybe<number | string>,
): (Quotation & ResolvedPolicies) | undefined {
  // Spread last, the resolved sections replace the quotation's fields of the same names;
  // packageOptions stays as it was.
  return quotation ? { ...quotation, ...resolvePackagePolicies(quotation, optionId) } : undefined;
}

export function sectionValue<Section extends PolicySection>(
  quotation: PolicyQuotation,
  option: Maybe<PolicyPackage>,
  section: Section,
): SectionContent[Section] | null {
  // Functions rather than values, so that only the requested section is worked out.
  const values: { [key in PolicySection]: () => Maybe<SectionContent[key]> } = {
    termsAndConditions: () => ownPolicy(option, 'termsAndConditions') ?? quotation.termsAndConditions,
    cancellationPolicy: () => ownPolicy(option, 'cancellationPolicy') ?? quotation.cancellationPolicy,
    // Without a schedule this still gives an object with an empty list, so this section does not
    // come out as null, as the others can.
    paymentSchedule: () => ({ installments: paymentTermsFor(quotation, option)?.installments ?? [] }),
    inclusions: () => inclusionsExclusionsFor(quotation, option).inclusions,
    exclusions: () => inclusionsExclusionsFor(quotation, option).exclusions,
  };
  return values[section]() ?? null;
}
