import type { IssueRecord } from '@/ui/issues/IssueRecord';

import type { AmendmentForm } from './AmendmentForm';
import type { ChangeableTrip } from './changeableTrip';
import type { ChangeErrors } from './validateChange';

/** What the groups of the change form draw from and write to. */
export interface ChangeFields {
  form: AmendmentForm;
  errors: ChangeErrors;
  edit: (changes: Partial<AmendmentForm>) => void;
  trip: ChangeableTrip;
}

export const groupErrors = (message: string | undefined): IssueRecord[] =>
  message ? [{ code: 'group', message }] : [];
