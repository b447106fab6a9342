/*
 * Shows the builder for an open edit and saves it as a set of changes against the session's base.
 * A save runs from the submit button through the update request; a conflict is first checked
 * against the stored version, then put to the user, who can keep editing, reload through the
 * route, or lay the changes over the newer version and send them again. The handlers pass on
 * errors they don't deal with, so their order in each chain matters.
 */
import { router } from 'expo-router';

import { apiErrorMessage } from '@/core/api/apiErrors';
import { snackbar } from '@/core/snackbar/snackbar';
import { useUpdateQuotation } from '@/quotation/data/builder/builderWrites';
import { editConflictOf } from '@/quotation/data/builder/editConflictOf';
import type { UnlockAction } from '@/quotation/data/editPolicy';
import { fetchQuotation } from '@/quotation/data/quotationQueries';
import type { AgencyContext } from '@/quotation/draft/AgencyContext';
import type { EditSession } from '@/quotation/draft/EditSession';
import type { QuotationDraft } from '@/quotation/draft/QuotationDraft';
import { useBuilder } from '@/quotation/draft/useBuilder';
import { useEditorSave } from '@/ui/composer/useEditorSave';
import { useTrailingCopy } from '@/ui/composer/useTrailingCopy';
import { dialog } from '@/ui/dialog/dialog';

import { BuilderBanner } from '../frame/BuilderBanner';
import { BuilderScreen } from '../frame/BuilderScreen';
import { draftWriter } from '../frame/draftWriter';
import { isBeingDrawn } from '../frame/unfinishedWork';
import { useAssistantWork } from '../itinerary/useAssistantWork';
import { editPayload } from '../session/editPayload';
import { rebaseEdit } from '../session/rebaseEdit';
import { storedTotal } from '../session/storedTotal';

export interface QuotationEditorProps {
  draft: QuotationDraft;
  session: EditSession;
  agency: AgencyContext;
  initialTab?: string;
  /** Starts the edit again from what the service holds now, with the user's changes or without them. */
  onReload: (options: { keepsChanges: boolean }) => void;
}

const DISCARD = {
  title: 'Discard your changes?',
  message: 'Nothing you changed here has been saved to the quotation.',
};
const STILL_WRITING = {
  ...DISCARD,
  message:
    'The assistant is still writing the programme. It is paid for, and is lost with anything else you changed here.',
};
const STILL_DRAWING = {
  ...DISCARD,
  message:
    'The assistant is still drawing pictures. They are paid for, and are lost with anything else you changed here.',
};
const KEEP_EDITING = { text: 'Keep editing', style: 'cancel' } as const;

/**
 * Builds the same payload as a save would, so the button and the request agree on what counts as a
 * change.
 */
const isChanged = (...edit: Parameters<typeof editPayload>) => editPayload(...edit).changed.length > 0;

/** Sends only what was changed, and never over a colleague's save unless the user says so. */
export function QuotationEditor({ draft, session, agency, initialTab, onReload }: QuotationEditorProps) {
  const { quotationId, number, linkedBookingId } = session;
  // Comparing takes the whole quotation. One that has changes counts as changed until typing pauses.
  const paused = useTrailingCopy(draft, session);
  const hadChanges = isChanged(paused, session, agency);
  // An unchanged paused copy lets the current draft be compared at once, so the first edit enables
  // the button. With changes in the paused copy this comparison is skipped, and undoing them shows
  // once typing pauses.
  const hasChanges = hadChanges || isChanged(draft, session, agency);
  const { mutateAsync: update } = useUpdateQuotation(quotationId);
  const { isWriting } = useAssistantWork(draft.startedAt);
  const isDrawing = useBuilder((state) => isBeingDrawn(draft, state));
  // Unfinished assistant work goes first and asks even when the draft is unchanged, because
  // closing would lose it too.
  const { save, pending, errorLines, clearErrors, isOpen } = useEditorSave(
    isWriting ? STILL_WRITING : isDrawing ? STILL_DRAWING : hasChanges && DISCARD,
  );

  const updated = `Quotation ${number} updated`;

  const send = async (edited: QuotationDraft, base: EditSession) => {
    // The changes and the revision must come from the same base. After "Save mine" that is the
    // newly read version, so the service no longer sees an old revision.
    const { payload } = editPayload(edited, base, agency);
    // The status that the user saw: should it have moved on, other parts are locked.
    const { message } = await update({ payload, baseEditRevision: base.editRevision, baseStatus: session.status });
    return { message: message || updated };
  };

  // Fails when the quotation can't be read. Checking for a stored save treats that as "not
  // stored", while "Save mine" lets the error through to its own handlers.
  const rebased = async (edited: QuotationDraft) =>
    rebaseEdit({ draft: edited, session }, await fetchQuotation(quotationId), agency);

  const saveMine = async () => {
    // Takes the draft as it is when the button is pressed, since the one from the render may be
    // older, and falls back to that one when the writer has none. If the newer version already
    // holds the changes, nothing is sent.
    const mine = await rebased(draftWriter(draft).current() ?? draft);
    return mine.isStored ? { message: updated } : send(mine.draft, mine.session);
  };

  // The newer version may be the user's own, from a save whose answer was lost.
  const unlessStored = (edited: QuotationDraft) => async (error: unknown) => {
    // Only a conflict is worth the extra read. If that read fails, the original conflict is thrown
    // on, so the user is still asked.
    if (editConflictOf(error) && (await rebased(edited).catch(() => null))?.isStored) return { message: updated };
    throw error;
  };

  const tell = (error: unknown) => {
    snackbar(apiErrorMessage(error));
    return null;
  };

  // Answers null once a dialog has taken over and throws the error on otherwise. With the editor
  // closed no code is read, so no dialog opens over another screen.
  const askAbout = (error: unknown) => {
    const { code, message, conflict } = (isOpen() && editConflictOf(error)) || {};
    if (code === 'EDIT_CONFLICT' && conflict) {
      dialog.alert('Someone else saved this quotation', message, [
        KEEP_EDITING,
        { text: 'Load their version', onPress: () => onReload({ keepsChanges: false }) },
        {
          text: 'Save mine',
          style: 'destructive',
          // This save starts from a dialog button, outside the first chain, so it needs its own
          // handlers: a colleague's further save asks again, and any other error ends in a
          // snackbar.
          onPress: () => void save(() => saveMine().catch(askAbout).catch(tell)),
        },
      ]);
      return null;
    }
    if (code !== 'STATUS_CHANGED') throw error;
    dialog.alert(
      'This quotation has moved on',
      `${message} Reloading keeps what you changed where it can still change.`,
      [KEEP_EDITING, { text: 'Reload', onPress: () => onReload({ keepsChanges: true }) }],
    );
    return null;
  };

  // Reopening and extending are done on the quotation's own screen.
  const unlock = (action: UnlockAction) =>
    router.dismissTo(
      action === 'open_booking' && linkedBookingId ? `/bookings/${linkedBookingId}` : `/quotations/${quotationId}`,
    );

  return (
    <BuilderScreen
      draft={draft}
      agency={agency}
      appBar={{ title: 'Edit quotation' }}
      banner={
        session.liveWithCustomer && (
          <BuilderBanner
            icon="eye-outline"
            text="Your customer keeps the version you sent until you share this update."
          />
        )
      }
      submit={{
        label: 'Update quotation',
        loadingLabel: 'Updating…',
        verb: 'updating',
        pending,
        disabled: !hasChanges,
        hint: 'No changes to save',
        errorLines,
        clearErrors,
        // The check for an already stored save has to come before the question; the other way
        // round, a user whose answer was lost would be told of someone else's save.
        run: (edited) => save(() => send(edited, session).catch(unlessStored(edited)).catch(askAbout)),
      }}
      locks={session.locks}
      initial={session.initial}
      storedTotal={storedTotal(draft, session, agency)}
      onLockAction={unlock}
      initialTab={initialTab}
    />
  );
}
