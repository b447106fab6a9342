import { isAxiosError } from 'axios';

import { AnswerError } from './apiErrors';

/** An attempt that seemed to have failed was stored, and the form has been changed since. */
export class StoredEarlierError extends AnswerError {}

/** Only a refusal says that nothing was stored: a gateway can give up on a call that the service then finishes. */
export const isAnswerLost = (error: unknown): boolean => isAxiosError(error) && (error.response?.status ?? 500) >= 500;

/** For a write's `catch`: one whose answer never came may still have been stored, and the next read shows it. */
export const rereadIfLost =
  (reread: () => unknown) =>
  (error: unknown): never => {
    if (isAnswerLost(error) || error instanceof StoredEarlierError) reread();
    throw error;
  };
