import { AnswerError, tellUnsaved } from '@/core/api/apiErrors';
import { InDoubtError } from '@/core/api/rereadIfLost';
import { sendingOnce } from '@/core/api/useSendOnce';
import { looseEqual } from '@/core/values/looseEqual';
import type { Merge } from '@/core/values/mergeValues';

/** What an editor knows of its stored record, and what its user has made of it. */
export interface RecordEdit<Stored, Form, Body extends object> {
  /** The form of the stored record that the editor opened with, or has gone on with since. */
  opened: Form;
  form: Form;
  /** The record as it is now, past the cache. */
  read: () => Promise<Stored>;
  toForm: (stored: Stored) => Form;
  /** Two forms of one kind: mostly `fieldByField`. */
  merge: Merge;
  /** Why the editor would not open now, or what has been locked that `merged` would change: nothing is written then. */
  closed?: (stored: Stored, merged: Form) => { title: string; description: string } | false | null | undefined;
  /** The editor's own checks. They show what is wrong. */
  passes: (form: Form, opened: Form) => boolean;
  /** All that follows from other fields, such as a price, is worked out here: after the merge. */
  toBody: (form: Form, stored: Stored) => Body | Promise<Body>;
  send: (body: Body) => Promise<Stored | null | undefined>;
  /** After a refusal the editor goes on with what would have been stored. */
  goOn: (form: Form, opened: Form) => void;
}

interface Written<Stored, Form> {
  /** The service's, or the record as it was found when that was lost. */
  answer: Stored | null | undefined;
  form: Form;
  /** The form that the record had just before. */
  before: Form;
}

/**
 * Lays the user's changes over the record as it is now, and sends that. Gives null when nothing was sent and the user
 * knows why. `isInDoubt`: the answer to the last attempt was lost, which would have stored the form `sent`.
 */
export async function saveChanges<Stored, Form, Body extends object>(
  edit: RecordEdit<Stored, Form, Body>,
  { isInDoubt, sent, isOpen }: { isInDoubt: boolean; sent?: Form; isOpen: () => boolean },
): Promise<Written<Stored, Form> | null> {
  const { read, toForm, toBody, send } = edit;
  const merged = (began: Form, mine: Form, theirs: Form) => edit.merge(began, mine, theirs) as Form;
  const holds = async (stored: Stored, began: Form, mine: Form) => {
    const theirs = toForm(stored);
    return looseEqual(await toBody(merged(began, mine, theirs), stored), await toBody(theirs, stored));
  };

  const stored = await read().catch((error: unknown) => {
    if (isInDoubt) throw new InDoubtError();
    return tellUnsaved(error);
  });
  // Thrown away while the record was read.
  if (!isOpen()) return null;
  const before = toForm(stored);
  // Stored after all, it is what the user has gone on from: a line that is new with it, and changed since, is no other.
  const isSentStored = isInDoubt && sent !== undefined && (await holds(stored, edit.opened, sent));
  const opened = isSentStored ? sent : edit.opened;
  const form = merged(opened, edit.form, before);
  if (isInDoubt && (await holds(stored, opened, edit.form))) return { answer: stored, form, before };

  const closed = edit.closed?.(stored, form);
  if (closed) throw new AnswerError(`${closed.title}, so nothing has been saved. ${closed.description}`);
  if (!edit.passes(form, before)) {
    edit.goOn(form, before);
    return null;
  }
  try {
    const body = await toBody(form, stored);
    // Each attempt reads the record first, so none has to remember the one before.
    const answer = await sendingOnce<Stored | null | undefined>()({
      body,
      send: () => send(body),
      findStored: async () => {
        const now = await read();
        return (await holds(now, opened, edit.form)) ? now : undefined;
      },
    });
    return { answer, form, before };
  } catch (error) {
    edit.goOn(form, before);
    throw error;
  }
}
