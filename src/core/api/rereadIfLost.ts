import { isAxiosError } from 'axios';

import { AnswerError, apiErrorBody } from './apiErrors';

/** An attempt that seemed to have failed was stored, and the form has been changed since. */
export class StoredEarlierError extends AnswerError {
  constructor(
    message: string,
    /** The body of that attempt. */
    readonly stored: object,
  ) {
    super(message);
  }
}

/** Nobody can know yet whether the write was stored. The next press looks for it before anything is sent. */
export class InDoubtError extends AnswerError {
  constructor() {
    super('No answer came. It may have been saved: press again, and it is looked for first.');
  }
}

/** Only a refusal says that nothing was stored: a gateway can give up on a call that the service then finishes. */
export const isAnswerLost = (error: unknown): boolean =>
  error instanceof InDoubtError || (isAxiosError(error) && (error.response?.status ?? 500) >= 500);

/** What to say of a write that may have been stored; nothing where the service has said what became of it. */
export function lostAnswerText(error: unknown): string | undefined {
  if (error instanceof InDoubtError) return error.message;
  const body = apiErrorBody(error);
  if (!isAnswerLost(error) || body?.message || body?.msg) return undefined;
  return 'No answer came. It may have been saved: check before you try again.';
}

/** For a write's `catch`: one whose answer never came may still have been stored, and the next read shows it. */
export const rereadIfLost =
  (reread: () => unknown) =>
  (error: unknown): never => {
    if (isAnswerLost(error) || error instanceof StoredEarlierError) reread();
    throw error;
  };
