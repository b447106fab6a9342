import { AnswerError, failureText } from '@/core/api/apiErrors';
import { InDoubtError, StoredEarlierError } from '@/core/api/rereadIfLost';

/**
 * Why a mail, which is looked for when its answer is lost, was not sent or may not have been. A desk whose service has
 * reasons of its own gives the words for those.
 */
export function mailFailure(error: unknown, reasonText: (error: unknown) => string = failureText): string {
  if (error instanceof InDoubtError) {
    return 'No answer came. The email may have gone out: press again, and it is looked for first.';
  }
  if (error instanceof StoredEarlierError) {
    return 'Your earlier email went out after all, so this one was not sent. Check before you send another.';
  }
  return error instanceof AnswerError ? error.message : reasonText(error);
}
