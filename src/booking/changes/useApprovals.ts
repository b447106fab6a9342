import { useRef, useState } from 'react';

import { lostAnswerText, rereadIfLost } from '@/core/api/rereadIfLost';
import { snackbar } from '@/core/snackbar/snackbar';
import type { BookingAmendment } from '@/records/bookings/BookingAmendment';

import { amendmentError, changeApi } from './amendment/amendmentApi';
import { useAfterAmendmentWrite } from './amendment/useAfterAmendmentWrite';
import { NOT_DONE } from './sheet/useChangeAct';

/** Approves changes from their to-dos: several at a time, and each only once. */
export function useApprovals(bookingId: string) {
  const afterWrite = useAfterAmendmentWrite(bookingId);
  const [shown, setShown] = useState<readonly BookingAmendment['id'][]>([]);
  const running = useRef(new Set<BookingAmendment['id']>());

  const approve = async (amendment: BookingAmendment) => {
    if (running.current.has(amendment.id)) return;
    running.current.add(amendment.id);
    setShown([...running.current]);
    await changeApi(bookingId, amendment)
      .approve()
      .catch(rereadIfLost(afterWrite))
      .then(
        (answer) => {
          snackbar(answer?.message || 'Change approved');
          return afterWrite();
        },
        (error: unknown) => snackbar(lostAnswerText(error) ?? amendmentError(error, NOT_DONE)),
      );
    running.current.delete(amendment.id);
    setShown([...running.current]);
  };

  return { approve, isApproving: ({ id }: BookingAmendment) => shown.includes(id) };
}
