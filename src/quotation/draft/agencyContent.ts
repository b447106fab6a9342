import { defaultAcceptedMethods } from '@/core/payments/paymentMethods';
import { canonicalPolicy } from '../document/canonicalPolicy';
import type { TermsContent } from '../document/PackagePolicies';
import { defaultPaymentTerms } from '../document/PaymentTerms';
import type { AgencyContext } from './AgencyContext';
import { type DraftPolicies, policiesFromContent, scheduleInstallments } from './draftPolicies';
import type { QuotationDraft } from './QuotationDraft';

type ContentAgency = Pick<AgencyContext, 'master' | 'jurisdiction'>;

/** The document writer adds the plain twin. */
export const richText = (formatted?: string | null): TermsContent => ({ formatted: formatted || '', plainText: '' });

/** The agency's default content in the form of a quotation. */
export function agencyContent({ master, jurisdiction }: ContentAgency) {
  const policy = master?.cancellation_policy;
  const installments = scheduleInstallments(master?.payment_schedule?.schedule ?? []);
  const paymentTerms = defaultPaymentTerms();
  return {
    inclusionsExclusions: {
      inclusions: richText(master?.inclusions?.content),
      exclusions: richText(master?.exclusions?.content),
    },
    termsAndConditions: richText(master?.terms?.content),
    cancellationPolicy: { ...canonicalPolicy(policy?.cancellation), policyText: policy?.content || '' },
    paymentTerms: {
      ...paymentTerms,
      structure: installments.length > 0 ? 'installments' : paymentTerms.structure,
      installments,
      acceptedMethods: defaultAcceptedMethods(jurisdiction),
      bankDetails: master?.payment_instructions?.content || '',
    },
  };
}

/** The policies in effect: the draft's own, else the agency's. */
export function policiesOf({ policies }: Pick<QuotationDraft, 'policies'>, agency: ContentAgency): DraftPolicies {
  return policies ?? policiesFromContent(agencyContent(agency));
}
