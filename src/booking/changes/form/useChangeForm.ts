import { useRef, useState } from 'react';

import type { Booking } from '@/records/bookings/Booking';
import type { BookingAmendment } from '@/records/bookings/BookingAmendment';
import { useSubmit } from '@/ui/act/useSubmit';

import type { AmendmentPreview } from '../amendment/AmendmentPreview';
import { amendmentApi, amendmentError } from '../amendment/amendmentApi';
import { type AmendmentForm, type ApplyFlags, emptyForm, type Intent } from './AmendmentForm';
import type { ChangeableTrip } from './changeableTrip';
import { createdMessage } from './changeTexts';
import { payloadOf } from './payloadOf';
import { useRaiseChange } from './useRaiseChange';
import { validateChange } from './validateChange';

type Step = { name: 'pick' | 'form' } | { name: 'review'; preview: AmendmentPreview };

const INCOMPLETE = 'Some details are missing — they are marked in red.';

/** The way of a new change: pick what changes, fill it in, review the service's preview, confirm. */
export function useChangeForm(booking: Booking, trip: ChangeableTrip, onCreated: (created: BookingAmendment) => void) {
  const bookingId = booking._id ?? '';
  const requesterName = booking.metadata?.leadTraveller?.name ?? '';
  const [step, setStep] = useState<Step>({ name: 'pick' });
  const [form, setForm] = useState(() => emptyForm('dates', requesterName));
  /** The reviews that the form's own check has stopped. */
  const [attempts, setAttempts] = useState(0);
  const [isTried, setIsTried] = useState(false);
  const act = useSubmit(undefined, amendmentError);
  const raise = useRaiseChange(bookingId);
  const calls = amendmentApi(bookingId);
  // A preview is shown only for the form that it was asked for.
  const latest = useRef(form);

  const replace = (next: AmendmentForm) => {
    latest.current = next;
    setForm(next);
  };

  const edit = (changes: Partial<AmendmentForm>) => replace({ ...latest.current, ...changes });

  const pick = (intent: Intent) => {
    // Taken up again, a change still holds what was typed.
    if (intent !== latest.current.intent) {
      replace(emptyForm(intent, requesterName));
      setIsTried(false);
    }
    setStep({ name: 'form' });
  };

  const review = async () => {
    const asked = latest.current;
    setIsTried(true);
    if (Object.keys(validateChange(asked, trip)).length > 0) {
      setAttempts(attempts + 1);
      return act.setError(INCOMPLETE);
    }
    const done = await act.submit(() => calls.preview(payloadOf(asked)), {
      failure: 'The change could not be worked out.',
    });
    if (done && latest.current === asked) setStep({ name: 'review', preview: done.answer });
  };

  const changeApply = async (flags: Partial<ApplyFlags>) => {
    if (act.busy) return;
    const asked = { ...latest.current, apply: { ...latest.current.apply, ...flags } };
    replace(asked);
    // The flags don't move the money, and the service checks again on confirming: the last preview may stand.
    const preview = await calls.preview(payloadOf(asked)).catch(() => null);
    if (preview && latest.current === asked) setStep((now) => (now.name === 'review' ? { ...now, preview } : now));
  };

  const confirm = async () => {
    const done = await act.submit(() => raise(payloadOf(latest.current)), {
      success: createdMessage,
      failure: 'The change could not be saved.',
    });
    if (done) onCreated(done.answer);
  };

  const back = () => {
    act.setError(null);
    setStep({ name: step.name === 'review' ? 'form' : 'pick' });
  };

  const errors = isTried ? validateChange(form, trip) : {};
  const isMended = act.error === INCOMPLETE && Object.keys(errors).length === 0;

  return {
    step,
    form,
    errors,
    attempts,
    act: isMended ? { ...act, error: null } : act,
    edit,
    pick,
    back,
    review,
    changeApply,
    confirm,
  };
}
