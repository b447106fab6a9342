import type { AgencyContext } from '@/quotation/draft/AgencyContext';
import type { EditLock, EditSession } from '@/quotation/draft/EditSession';
import type { QuotationDraft } from '@/quotation/draft/QuotationDraft';

import { type BuilderIssue, type DraftCheck, FIELD_CODES, TAB_OF_SECTION } from '../checks/BuilderIssue';
import { checkDraft } from '../checks/checkDraft';
import { TAB_SECTION } from '../session/locksOf';

export type Locks = EditSession['locks'];

const VALIDITY_CODES: readonly string[] = [...FIELD_CODES.validUntil, ...FIELD_CODES.validUntilFit];

export const lockOfTab = (locks: Locks | undefined, tab: string): EditLock | undefined =>
  locks?.[TAB_SECTION[tab] ?? ''];

/** The draft's problems without those that the user can't mend because that part is locked. */
export function keptIssues(draft: QuotationDraft, agency: AgencyContext, locks?: Locks): DraftCheck {
  const { errors, warnings } = checkDraft(draft, agency);
  const isKept = ({ section, code }: BuilderIssue) =>
    !lockOfTab(locks, TAB_OF_SECTION[section]) && !(locks?.validity && VALIDITY_CODES.includes(code));
  return { errors: errors.filter(isKept), warnings: warnings.filter(isKept) };
}

const LISTED_WARNINGS = 3;

/** The message of the question whether to go on in spite of these. */
export function warningsText(warnings: readonly BuilderIssue[]): string {
  const listed = warnings.slice(0, LISTED_WARNINGS).map(({ message }) => `• ${message}`);
  const more = warnings.length - listed.length;
  return listed.join('\n\n') + (more > 0 ? `\n…and ${more} more on the screen.` : '');
}
