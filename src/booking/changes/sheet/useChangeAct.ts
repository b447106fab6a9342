import { lostAnswerText, rereadIfLost } from '@/core/api/rereadIfLost';
import type { BookingAmendment } from '@/records/bookings/BookingAmendment';
import { type SubmitTexts, useSubmit } from '@/ui/act/useSubmit';

import { type AmendmentAnswer, amendmentError, changeApi } from '../amendment/amendmentApi';
import { useAfterAmendmentWrite } from '../amendment/useAfterAmendmentWrite';

export interface ChangeActProps {
  bookingId: string;
  amendment: BookingAmendment;
  /** Also called after a successful write. */
  onClose?: () => void;
}

export const NOT_DONE = 'That could not be done.';

type Write = (calls: ReturnType<typeof changeApi>) => Promise<AmendmentAnswer>;

export const changeFailure = (error: unknown, text: string): string =>
  lostAnswerText(error) ?? amendmentError(error, text);

/** One write on a change. It runs until the list has been read again, so that no act is offered twice. */
export function useChangeAct({ bookingId, amendment, onClose }: ChangeActProps, failureText = changeFailure) {
  const { busy, error, submit } = useSubmit(onClose, failureText);
  const afterWrite = useAfterAmendmentWrite(bookingId);

  const run = (write: Write, texts: SubmitTexts<AmendmentAnswer>) =>
    submit(
      async () => {
        const answer = await write(changeApi(bookingId, amendment)).catch(rereadIfLost(afterWrite));
        await afterWrite();
        return answer;
      },
      { failure: NOT_DONE, ...texts },
    );

  return { busy, error, run };
}
