/*
 * Builds the note that tells which packages have their own wording for a policy section and so are
 * not reached by edits made here. It returns null when no package does, or when the category has
 * no such section.
 */
import { joinLabels } from '@/core/text/joined';
import { SECTION_NOUN } from '@/quotation/document/policySections';
import { packagesOf } from '@/quotation/draft/draftPackages';
import type { QuotationDraft } from '@/quotation/draft/QuotationDraft';

import { packageLabel } from '../packages/draftPackageOps';
import type { PolicyCategory } from './policyTemplates';

/**
 * `payment_instructions` has no entry, so that category never gets a note.
 */
const SECTIONS = {
  terms: 'termsAndConditions',
  cancellation_policy: 'cancellationPolicy',
  payment_schedule: 'paymentSchedule',
} as const;

/** Names the packages that word this section for themselves, which only the web can change. */
export function ownSectionNote(draft: QuotationDraft, category: PolicyCategory): string | null {
  const section = category in SECTIONS ? SECTIONS[category as keyof typeof SECTIONS] : null;
  if (!section) return null;
  // The index goes along because packageLabel takes a package's place as well as the package.
  const names = packagesOf(draft).flatMap((one, index) => (one.ownTerms?.[section] ? [packageLabel(one, index)] : []));
  if (names.length === 0) return null;
  const has = names.length > 1 ? 'have their' : 'has its';
  return `${joinLabels(names)} ${has} own ${SECTION_NOUN[section]}, set on the web. Changes here don’t reach ${names.length > 1 ? 'them' : 'it'}.`;
}
