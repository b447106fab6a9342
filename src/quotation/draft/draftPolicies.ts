import {
  type CancellationTerms,
  chargingRules,
  isNonRefundable,
  normaliseRule,
} from '../document/cancellation/cancellationBands';
import { validatePolicy } from '../document/cancellation/cancellationChecks';
import { type CancellationPolicy, canonicalPolicy } from '../document/canonicalPolicy';
import { type PackagePolicies, type TermsContent, termsContentOf } from '../document/PackagePolicies';
import type { PaymentTerms } from '../document/PaymentTerms';
import { normaliseRow, type ScheduleRow, type ScheduleRowInput } from '../document/schedule/ScheduleRow';
import { validateSchedule } from '../document/schedule/scheduleChecks';
import type { StoredInstallment } from '../document/schedule/scheduleDueDays';
import { type ScheduleTerms, scheduleFromTerms } from '../document/schedule/scheduleFromTerms';

/** A charge band as it is being typed: null where nothing stands yet. */
export type DraftRule = { daysBeforeDeparture: number | null; cancellationCharge: number | null };

export type DraftPolicies = {
  /** HTML, like `text` and `bankDetails`. */
  terms: string;
  cancellation: {
    policyType: 'standard' | 'non_refundable';
    rules: DraftRule[];
    /** The policy's own wording. */
    text: string;
  };
  schedule: ScheduleRow[];
  bankDetails: string;
};

/** The part of a quotation that policies are read from. */
export type PolicyContent = {
  termsAndConditions?: Partial<TermsContent> | null;
  cancellationPolicy?: CancellationTerms | null;
  paymentTerms?: (ScheduleTerms & { bankDetails?: string | null }) | null;
};

export type PolicyIssue = { code: 'CANCELLATION_INVALID' | 'SCHEDULE_INVALID'; message: string };

export function policiesFromContent(content: PolicyContent): DraftPolicies {
  const { termsAndConditions, cancellationPolicy, paymentTerms } = content;
  const nonRefundable = isNonRefundable(cancellationPolicy);
  return {
    terms: termsAndConditions?.formatted || '',
    cancellation: {
      policyType: nonRefundable ? 'non_refundable' : 'standard',
      rules: chargingRules(cancellationPolicy).map((rule) => {
        const { daysBeforeDeparture, cancellationCharge } = normaliseRule(rule);
        return { daysBeforeDeparture, cancellationCharge };
      }),
      text: cancellationPolicy?.policyText || '',
    },
    schedule: scheduleFromTerms(paymentTerms),
    bankDetails: paymentTerms?.bankDetails || '',
  };
}

/** The rows as payment terms store them. Amounts and due days follow once the quotation is booked. */
export function scheduleInstallments(rows: readonly ScheduleRowInput[]): StoredInstallment[] {
  return rows.map((row, index) => ({ installmentNumber: index + 1, ...normaliseRow(row), amount: '0' }));
}

/** What another package words for itself, for a new one: amounts and due days were worked out from the other's price. */
export function termsForNewPackage<Terms extends Pick<PackagePolicies, 'paymentSchedule'>>(terms: Terms): Terms {
  const { paymentSchedule } = terms;
  if (!paymentSchedule) return terms;
  return { ...terms, paymentSchedule: { installments: scheduleInstallments(scheduleFromTerms(paymentSchedule)) } };
}

type WrittenContent = {
  termsAndConditions: TermsContent;
  cancellationPolicy: CancellationPolicy;
  paymentTerms: PaymentTerms;
};

/** The content with the draft's policies in place of its own. */
export function withPolicies<Content extends WrittenContent>(
  content: Content,
  policies: DraftPolicies | null,
): Content {
  if (!policies) return content;
  const { terms, cancellation, schedule, bankDetails } = policies;
  return {
    ...content,
    termsAndConditions: termsContentOf(terms),
    cancellationPolicy: canonicalPolicy({ ...cancellation, policyText: cancellation.text }),
    paymentTerms: {
      ...content.paymentTerms,
      structure: 'installments',
      installments: scheduleInstallments(schedule),
      bankDetails,
    },
  };
}

export function policyErrors({ cancellation, schedule }: DraftPolicies): PolicyIssue[] {
  return [
    ...validatePolicy(cancellation).map((message) => ({ code: 'CANCELLATION_INVALID' as const, message })),
    ...validateSchedule(schedule).map((message) => ({ code: 'SCHEDULE_INVALID' as const, message })),
  ];
}

/** From the most days before departure to the fewest; a band without days comes last. */
export function sortRules<Rule extends Pick<DraftRule, 'daysBeforeDeparture'>>(rules: readonly Rule[]): Rule[] {
  return [...rules].sort((a, b) => (b.daysBeforeDeparture ?? -1) - (a.daysBeforeDeparture ?? -1));
}
