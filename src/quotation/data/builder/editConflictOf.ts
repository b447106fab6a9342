import { isAxiosError } from 'axios';

export type EditConflict = {
  /** "EDIT_CONFLICT" when somebody saved a newer version, "STATUS_CHANGED" when the quotation has moved on. */
  code: string;
  message: string;
  /** The newer version. */
  conflict?: { editRevision: number; status: string };
};

/** Why an update was refused, or null where it failed for another reason than a conflict. */
export function editConflictOf(error: unknown): EditConflict | null {
  const answer = isAxiosError<Partial<EditConflict> | undefined>(error) ? error.response : undefined;
  if (answer?.status !== 409 || !answer.data?.code) return null;
  const { code, message, conflict } = answer.data;
  return { code, message: message ?? '', conflict };
}
