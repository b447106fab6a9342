/*
 * Links content templates to a draft's policies, one category at a time. hasContent tells whether
 * applying a template would overwrite something, and fromTemplate returns only the part to merge,
 * leaving the policies passed in unchanged.
 */
import { htmlToText } from '@/core/text/htmlPlainLines';
import type { ContentTemplate } from '@/quotation/data/builder/agencyQueries';
import { normaliseRow } from '@/quotation/document/schedule/ScheduleRow';
import { type DraftPolicies, policiesFromContent } from '@/quotation/draft/draftPolicies';

export type PolicyCategory = 'terms' | 'cancellation_policy' | 'payment_schedule' | 'payment_instructions';

/** Whether a template would replace anything. */
export function hasContent(
  { terms, cancellation, schedule, bankDetails }: DraftPolicies,
  category: PolicyCategory,
): boolean {
  switch (category) {
    case 'terms':
      return !!htmlToText(terms);
    case 'cancellation_policy':
      // Non-refundable counts as content by itself, even without bands or wording.
      return (
        cancellation.policyType === 'non_refundable' || cancellation.rules.length > 0 || !!htmlToText(cancellation.text)
      );
    case 'payment_schedule':
      return schedule.length > 0;
    case 'payment_instructions':
      return !!htmlToText(bankDetails);
  }
}

/** What a template changes of the policies. */
export function fromTemplate(
  policies: DraftPolicies,
  category: PolicyCategory,
  template: ContentTemplate,
): Partial<DraftPolicies> {
  // A template without content gives an empty string, which replaces the current wording rather
  // than keeping it.
  const content = template.content ?? '';
  switch (category) {
    case 'terms':
      return { terms: content };
    case 'cancellation_policy': {
      // A template that is only wording leaves the bands alone.
      const { cancellation } = template.cancellation
        ? policiesFromContent({ cancellationPolicy: template.cancellation })
        : policies;
      // `text` comes after the spread so that the template's own content wins over any wording
      // that came with the cancellation data.
      return { cancellation: { ...cancellation, text: content } };
    }
    case 'payment_schedule':
      // A template without a schedule yields an empty one, so the current payments go.
      return { schedule: (template.schedule ?? []).map(normaliseRow) };
    case 'payment_instructions':
      return { bankDetails: content };
  }
}
