import type { IssueRecord } from '@/ui/issues/IssueRecord';

import type { LeadForm } from './form/LeadForm';
import type { LeadIssue } from './form/validateLead';

/** Replaces the fields that it names; an address or a list is passed whole. */
export type ChangeLead = (change: Partial<LeadForm>) => void;

export interface LeadTabProps {
  form: LeadForm;
  change: ChangeLead;
  /** A new lead that has not been paged through: a page that comes back as a neighbour must not take the keyboard. */
  isOpening?: boolean;
  /** The errors and the suggestions that show by now. */
  issues: readonly LeadIssue[];
  warnings: readonly LeadIssue[];
}

export const errorOf = (issues: readonly LeadIssue[], field: keyof LeadForm): string | undefined =>
  issues.find((issue) => issue.field === field)?.message;

/** What a section lists under its fields. */
export const issuesOf = (issues: readonly LeadIssue[], ...fields: (keyof LeadForm)[]): IssueRecord[] =>
  issues.filter(({ field }) => fields.includes(field)).map(({ field, message }) => ({ code: field, message }));
