import { useRef, useState } from 'react';

import { apiErrorMessage } from '@/core/api/apiErrors';
import { type SnackbarAction, snackbar, useSnackbar } from '@/core/snackbar/snackbar';
import { useIsMounted } from '@/ui/screen/useIsMounted';

export interface SubmitTexts<Answer> {
  /** For the snackbar. Left out, a success says nothing there. */
  success?: string | ((answer: Answer) => string);
  action?: (answer: Answer) => SnackbarAction | undefined;
  /** For a failure that brings no words of its own. */
  failure?: string;
}

export interface Submitting {
  busy: boolean;
  error: string | null;
  /** Never rejects. Gives the answer of a success while the sheet is still there, else null. */
  submit: <Answer>(work: () => Promise<Answer>, texts?: SubmitTexts<Answer>) => Promise<{ answer: Answer } | null>;
  setError: (error: string | null) => void;
}

/** The service's own words for a success, else these. */
export const messageOr =
  (text: string) =>
  (answer: { message?: string | null } | null | undefined): string =>
    answer?.message || text;

/**
 * The one write of a sheet: a second press does nothing, a failure shows in the sheet or, if that has gone, in the
 * snackbar. `onDone` runs only while the sheet is there, so what must follow every write belongs into the work.
 */
export function useSubmit(
  onDone?: () => void,
  errorText: (error: unknown, fallback: string) => string = apiErrorMessage,
): Submitting {
  const [busy, setBusy] = useState(false);
  const [error, showError] = useState<string | null>(null);
  // Two presses can arrive before the button is drawn again.
  const isRunning = useRef(false);
  const isShown = useIsMounted();

  const setError = (text: string | null) => {
    // Over an error, the report of an earlier success would pass for the outcome.
    if (text) useSnackbar.getState().hide();
    showError(text);
  };

  const submit: Submitting['submit'] = async (work, { success, action, failure } = {}) => {
    if (isRunning.current) return null;
    isRunning.current = true;
    setBusy(true);
    setError(null);
    const outcome = await attempt(work);
    isRunning.current = false;
    setBusy(false);

    if ('failed' in outcome) {
      const text = errorText(outcome.failed, failure ?? 'Something went wrong. Try again.');
      if (isShown()) setError(text);
      else snackbar(text);
      return null;
    }
    if (success) snackbar(typeof success === 'string' ? success : success(outcome.answer), action?.(outcome.answer));
    if (!isShown()) return null;
    onDone?.();
    return outcome;
  };

  return { busy, error, submit, setError };
}

async function attempt<Answer>(work: () => Promise<Answer>): Promise<{ answer: Answer } | { failed: unknown }> {
  try {
    return { answer: await work() };
  } catch (failed) {
    return { failed };
  }
}
