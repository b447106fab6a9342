import type { IssueRecord } from '@/ui/issues/IssueRecord';

/** An item's one problem, as a group of rows lists it. */
export const problemLines = (problem: string | undefined): IssueRecord[] =>
  problem ? [{ code: 'ITEM_INCOMPLETE', message: problem }] : [];
