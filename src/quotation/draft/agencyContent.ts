/*
 * Casts the agency's defaults into the shape of a quotation's content, so that
 * `policiesFromContent` can read both alike. With a null `master` the result is still complete,
 * made of empty texts and the default payment terms.
 */
import { defaultAcceptedMethods } from '@/core/payments/paymentMethods';
import { canonicalPolicy } from '../document/canonicalPolicy';
import { termsContentOf } from '../document/PackagePolicies';
import { defaultPaymentTerms } from '../document/PaymentTerms';
import type { AgencyContext } from './AgencyContext';
import { type DraftPolicies, policiesFromContent, scheduleInstallments } from './draftPolicies';
import type { QuotationDraft } from './QuotationDraft';

type ContentAgency = Pick<AgencyContext, 'master' | 'jurisdiction'>;

/** The agency's default content in the form of a quotation. */
export function agencyContent({ master, jurisdiction }: ContentAgency) {
  const policy = master?.cancellation_policy;
  // Without rows the structure stays that of `defaultPaymentTerms`; a single row is enough to make
  // it installments.
  const installments = scheduleInstallments(master?.payment_schedule?.schedule ?? []);
  const paymentTerms = defaultPaymentTerms();
  return {
    inclusionsExclusions: {
      inclusions: termsContentOf(master?.inclusions?.content),
      exclusions: termsContentOf(master?.exclusions?.content),
    },
    termsAndConditions: termsContentOf(master?.terms?.content),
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
  // The choice is all or nothing. Only null falls through to the agency, so a draft whose own
  // terms are an empty text keeps them empty.
  return policies ?? policiesFromContent(agencyContent(agency));
}
