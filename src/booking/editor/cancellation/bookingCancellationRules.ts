import { sortRules } from '@/quotation/draft/draftPolicies';
import type { BookingForm, FormCancellationRule } from '@/records/bookings/form/BookingForm';

import { type BookingPolicy, isEditablePolicy, presetOf } from './bookingPolicyPresets';

/** A booking without a type is Standard, whatever rules it has. */
export const policyOf = ({ cancellationPolicy: policy }: Pick<BookingForm, 'cancellationPolicy'>): BookingPolicy =>
  policy.policyType ? policy : { ...policy, policyType: 'standard' };

/** What the card of a type draws: a preset's own charges, never the policy's. */
export function chargesOf(policy: BookingPolicy, type: string): number[] {
  const isOwn = isEditablePolicy(type) && isEditablePolicy(policy.policyType);
  const rules = isOwn ? sortRules(policy.rules) : (presetOf(type)?.defaultRules ?? []);
  return rules.map(({ cancellationCharge }) => cancellationCharge);
}

/** Adds the rule, or lays it over the one at that place. */
export function upsertRule(
  rules: readonly FormCancellationRule[],
  index: number | null,
  rule: FormCancellationRule,
): FormCancellationRule[] {
  if (index === null) return sortRules([...rules, rule]);
  return sortRules(rules.map((held, place) => (place === index ? { ...held, ...rule } : held)));
}

export const copyPreset = (type: string): readonly FormCancellationRule[] => presetOf(type)?.defaultRules ?? [];
