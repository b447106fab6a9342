/**
 * Holds the checklist for a lead and counts how far a lead's stored criteria meet it. Each check's
 * key is looked up in the criteria object, so a key must stay the same as the one saved with the
 * lead. The four required checks decide whether the lead is qualified; the one for documents
 * counts towards the totals only.
 */
export type QualificationCheck = { key: string; label: string; hint: string; icon: string; required: boolean };

/** What has to be settled before a lead is worth a quotation. */
export const QUALIFICATION_CHECKS: readonly QualificationCheck[] = [
  {
    key: 'hasNeed',
    label: 'The trip is agreed',
    hint: 'Destination and the shape of the trip are settled, not "somewhere warm"',
    icon: 'explore',
    required: true,
  },
  {
    key: 'hasTimeline',
    label: 'When they travel is settled',
    hint: 'A month at minimum — a date they will not move off is better',
    icon: 'event_available',
    required: true,
  },
  {
    key: 'hasBudget',
    label: 'Budget is known',
    hint: 'They have said a figure, and it is one this trip can be built for',
    icon: 'payments',
    required: true,
  },
  {
    key: 'hasAuthority',
    label: 'Talking to who decides',
    hint: 'Whoever pays, and whoever else has to agree, is in the conversation',
    icon: 'record_voice_over',
    required: true,
  },
  {
    key: 'hasDocuments',
    label: 'Passports & visas will be ready',
    hint: 'Six months validity at travel, and the visa is obtainable in time',
    icon: 'badge',
    required: false,
  },
];

export type QualificationState = {
  met: number;
  total: number;
  requiredMet: number;
  requiredTotal: number;
  isQualified: boolean;
};

/**
 * With the four required keys true and hasDocuments absent, met is 4 of 5, requiredMet is 4 of 4
 * and isQualified is true.
 */
export function qualificationState(criteria?: Readonly<Record<string, unknown>> | null): QualificationState {
  // Missing criteria, a missing key and a falsy value all count as not met.
  const isMet = ({ key }: QualificationCheck) => Boolean(criteria?.[key]);
  const required = QUALIFICATION_CHECKS.filter((check) => check.required);
  const requiredMet = required.filter(isMet).length;
  return {
    met: QUALIFICATION_CHECKS.filter(isMet).length,
    total: QUALIFICATION_CHECKS.length,
    requiredMet,
    requiredTotal: required.length,
    isQualified: requiredMet === required.length,
  };
}
