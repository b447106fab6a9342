import { joinLabels } from '@/core/text/joined';
import { chargingRules, isNonRefundable, normaliseRule } from './cancellation/cancellationBands';
import { type PolicyPackage, type PolicyQuotation, type PolicySection, sectionValue } from './policySections';
import { normaliseRow } from './schedule/ScheduleRow';

type OptionId = NonNullable<PolicyPackage['optionId']>;

/** Packages whose version of a section reads the same. */
export type PolicyGroup = { optionIds: OptionId[]; labels: string[] };

/** A text that is equal for two versions of a section exactly when they read the same. */
function printOf(quotation: PolicyQuotation, option: PolicyPackage, section: PolicySection): string {
  if (section === 'cancellationPolicy') {
    const policy = sectionValue(quotation, option, section);
    const rules = chargingRules(policy).map(normaliseRule);
    return JSON.stringify([
      isNonRefundable(policy),
      policy?.policyText?.trim() ?? '',
      rules.map(({ daysBeforeDeparture, cancellationCharge }) => [daysBeforeDeparture, cancellationCharge]),
    ]);
  }
  if (section === 'paymentSchedule') {
    // Holds a due day only where it is part of the schedule, not where it was worked out from the trip.
    return JSON.stringify(sectionValue(quotation, option, section)?.installments?.map(normaliseRow));
  }
  const content = sectionValue(quotation, option, section);
  return (content?.formatted || content?.plainText || '').trim();
}

/** The packages by the version of the section that they have, in the order of their first package. */
export function policyGroups(quotation: PolicyQuotation, section: PolicySection): PolicyGroup[] {
  const groups = new Map<string, PolicyGroup>();
  for (const option of quotation.packageOptions ?? []) {
    const print = printOf(quotation, option, section);
    const group = groups.get(print) ?? { optionIds: [], labels: [] };
    group.optionIds.push(option.optionId ?? '');
    group.labels.push(option.optionName || `Package ${option.optionId}`);
    groups.set(print, group);
  }
  return [...groups.values()];
}

/** One sentence on who shares a version, for the package that is being edited. */
export function describePolicyGroups(
  groups: readonly PolicyGroup[],
  labelById: ReadonlyMap<OptionId, string>,
  packageLabel: string,
): string {
  if (groups.length <= 1) {
    return `Every package still reads the same. Edit ${packageLabel}'s below to make it different.`;
  }
  const labelsOf = ({ optionIds, labels }: PolicyGroup) =>
    optionIds.map((id, index) => labelById.get(id) ?? labels[index] ?? '');
  const shared = groups.filter(({ optionIds }) => optionIds.length > 1);
  if (shared.length === 0) return 'Each package has its own version.';

  const alone = groups.filter(({ optionIds }) => optionIds.length === 1).flatMap(labelsOf);
  const parts = shared.map((group) => `${joinLabels(labelsOf(group))} still share one version`);
  if (alone.length > 0) parts.push(`${joinLabels(alone)} ${alone.length > 1 ? 'each have their own' : 'has its own'}`);
  return `${parts.join(' · ')}.`;
}
