import { useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { apiErrorLines } from '@/core/api/apiErrors';
import { lostAnswerText } from '@/core/api/rereadIfLost';
import { useOpenRoute } from '@/core/navigation/useOpenRoute';
import { snackbar, useSnackbar } from '@/core/snackbar/snackbar';
import { dialog } from '@/ui/dialog/dialog';
import { useIsMounted } from '@/ui/screen/useIsMounted';
import { leave } from '@/ui/screen/useLeave';

import { type RecordEdit, saveChanges as writeChanges } from './saveChanges';
import { type LeaveQuestion, useLeaveGuard } from './useLeaveGuard';

export interface Saved {
  /** For the snackbar. */
  message: string;
  /** Opened once the editor has closed: the record that was created. */
  open?: string;
}

/** Gives null when nothing was saved and it has told the user so itself. */
type EditorWrite = () => Promise<Saved | null>;

type Failure = string | ((error: unknown) => string[]);

export interface EditorSave {
  pending: boolean;
  /** Of the last save that failed. */
  errorLines: readonly string[] | null;
  /** Nobody knows whether the last save was stored: another must be possible, also to take its changes back. */
  isInDoubt: boolean;
  /** For a press on save that may not get as far: takes away those lines, and a report that would lie over new ones. */
  clearErrors: () => void;
  /**
   * For a new record; the changes of a stored one go through `saveChanges`. `failure` is the text for a failure that
   * brings none, or makes all the lines. Never rejects.
   */
  save: (write: EditorWrite, failure?: Failure) => Promise<void>;
  /** Sends what the user changed, laid over the record as it is by now. Runs the editor's checks first. */
  saveChanges: <Stored, Form, Body extends object>(
    edit: RecordEdit<Stored, Form, Body> & {
      /** With the service's answer, the form that was stored, and the one that the record had just before. */
      saved: (answer: Stored | null | undefined, form: Form, before: Form) => Saved;
    },
    failure?: Failure,
  ) => Promise<void>;
  /** Whether the editor is still on screen, for a write that would ask something. */
  isOpen: () => boolean;
}

/**
 * An editor's one write and its leave guard, which asks `question` until that write has succeeded. With `holdsOpen`
 * the editor can't be left while it writes.
 */
export function useEditorSave(question?: LeaveQuestion | false | null, { holdsOpen = false } = {}): EditorSave {
  const [pending, setPending] = useState(false);
  /** Set while nobody knows whether the last save was stored. The question on leaving then claims no more. */
  const [doubt, setDoubt] = useState<string>();
  const isInDoubt = doubt !== undefined;
  const release = useLeaveGuard(question && (doubt ? { ...question, message: doubt } : question), holdsOpen && pending);
  const [errorLines, setErrorLines] = useState<readonly string[] | null>(null);
  const isWriting = useRef(false);
  /** The form that the last save would have stored. */
  const sent = useRef<unknown>(undefined);
  const isOpen = useIsMounted();
  const openRoute = useOpenRoute();

  const clearErrors = () => {
    setErrorLines(null);
    useSnackbar.getState().hide();
  };

  const stay = () => {
    isWriting.current = false;
    setPending(false);
  };

  // Stays pending: the editor still takes presses while it slides away.
  const close = ({ message, open }: Saved) => {
    release();
    snackbar(message);
    if (!isOpen()) return;
    // "Discard your changes?" may be up, and has lost its point.
    dialog.clear();
    if (open) openRoute(open, { closesFront: true });
    else leave('/');
  };

  const save: EditorSave['save'] = async (write, failure) => {
    if (isWriting.current) return;
    isWriting.current = true;
    setPending(true);
    clearErrors();
    Keyboard.dismiss();
    await Promise.resolve()
      .then(write)
      .then(
        (saved) => {
          setDoubt(undefined);
          if (saved) close(saved);
          else stay();
        },
        (error: unknown) => {
          setDoubt(lostAnswerText(error));
          const lines = typeof failure === 'function' ? failure(error) : apiErrorLines(error, failure);
          if (isOpen()) {
            useSnackbar.getState().hide();
            setErrorLines(lines);
          } else snackbar(lines.join(' '));
          stay();
        },
      );
  };

  const saveChanges: EditorSave['saveChanges'] = async (edit, failure) => {
    clearErrors();
    if (!edit.passes(edit.form, edit.opened)) return;
    await save(async () => {
      const goOn: typeof edit.goOn = (form, opened) => {
        sent.current = form;
        edit.goOn(form, opened);
      };
      const last = { isInDoubt, sent: sent.current as typeof edit.form | undefined };
      const written = await writeChanges({ ...edit, goOn }, { ...last, isOpen });
      return written && edit.saved(written.answer, written.form, written.before);
    }, failure);
  };

  return { pending, errorLines, isInDoubt, clearErrors, save, saveChanges, isOpen };
}
