import { isAxiosError } from 'axios';

/** For a write's `catch`: one whose answer never came may still have been stored, and the next read shows it. */
export const rereadIfLost =
  (reread: () => unknown) =>
  (error: unknown): never => {
    if (isAxiosError(error) && !error.response) reread();
    throw error;
  };
