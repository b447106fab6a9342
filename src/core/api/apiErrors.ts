import { isAxiosError } from 'axios';

const FALLBACK = 'Something went wrong. Try again.';

/** The body of an error answer. */
export interface ApiErrorBody {
  message?: string;
  /** In its place, from some of the booking's calls. */
  msg?: string;
  code?: string;
  data?: unknown;
  details?: unknown;
  errors?: unknown;
}

/** An answer that came through but is of no use. Its message is written for the user. */
export class AnswerError extends Error {}

export const apiErrorBody = (error: unknown): ApiErrorBody | undefined =>
  isAxiosError<ApiErrorBody>(error) ? error.response?.data : undefined;

/** One text for any failure: the service's own, else the screen's. */
export function apiErrorMessage(error: unknown, fallback = FALLBACK): string {
  if (error instanceof AnswerError) return error.message;
  if (isAxiosError(error) && !error.response) return 'Cannot reach Kesmora. Check your connection.';
  return apiErrorBody(error)?.message || fallback;
}

/** For the `catch` of a read that a write starts from: while it fails, nothing is sent. */
export function tellUnsaved(error: unknown): never {
  throw new AnswerError(`Nothing has been saved. ${apiErrorMessage(error)}`);
}

/** The same text and, below it, the lines in which the service says more. */
export function apiErrorLines(error: unknown, fallback = FALLBACK): string[] {
  const first = apiErrorMessage(error, fallback);
  const body = apiErrorBody(error);
  const entries = [body?.details, body?.errors].find(Array.isArray) ?? [];
  const lines = entries.map((entry) => (typeof entry === 'string' ? entry : entry?.message));
  return [first, ...lines.filter((line) => typeof line === 'string' && line.trim() && line !== first)];
}

/** For a step that can also fail on the phone, with words of its own. */
export function failureText(error: unknown, fallback = FALLBACK): string {
  return error instanceof Error && !isAxiosError(error) ? error.message || fallback : apiErrorMessage(error, fallback);
}
