import type { CancellationPolicy } from './canonicalPolicy';
import { htmlToPlainText } from './htmlToPlainText';
import type { StoredInstallment } from './schedule/scheduleDueDays';

/** A rich text with its plain twin, for those who read it without a web view. */
export type TermsContent = { formatted: string; plainText: string };

export function termsContentOf(formatted?: string | null): TermsContent {
  return { formatted: formatted || '', plainText: htmlToPlainText(formatted) };
}

/** The sections that a package words for itself; for any other the quotation's own section holds. */
export type PackagePolicies = {
  termsAndConditions?: TermsContent;
  cancellationPolicy?: CancellationPolicy;
  paymentSchedule?: { installments: StoredInstallment[] };
  inclusions?: TermsContent;
  exclusions?: TermsContent;
};

type Given = {
  [section in 'termsAndConditions' | 'inclusions' | 'exclusions']?: Partial<TermsContent> | null;
} & {
  cancellationPolicy?: CancellationPolicy | null;
  paymentSchedule?: { installments?: StoredInstallment[] | null } | null;
};

/** The given sections alone, each plain text made anew from its rich text. */
export function buildPackagePolicies(given: Given): PackagePolicies {
  const { termsAndConditions, cancellationPolicy, paymentSchedule, inclusions, exclusions } = given;
  return {
    ...(termsAndConditions && { termsAndConditions: termsContentOf(termsAndConditions.formatted) }),
    ...(cancellationPolicy && { cancellationPolicy }),
    ...(paymentSchedule && { paymentSchedule: { installments: paymentSchedule.installments || [] } }),
    ...(inclusions && { inclusions: termsContentOf(inclusions.formatted) }),
    ...(exclusions && { exclusions: termsContentOf(exclusions.formatted) }),
  };
}
