/*
 * Loads a stored quotation, turns it into an edit in the shared builder store and shows the editor
 * for it. The store holds one edit at a time, so the screen takes it when focused, keeps a copy of
 * its latest state, and gives the store back on leaving. The editor calls back to reload, which
 * reads the quotation again and replaces the edit with or without the user's changes.
 */
import { useIsFocused, useLocalSearchParams } from 'expo-router';
import { useEffect, useRef } from 'react';

import { apiErrorMessage } from '@/core/api/apiErrors';
import { snackbar } from '@/core/snackbar/snackbar';
import { useAgencyContext } from '@/quotation/data/builder/useAgencyContext';
import { type QuotationDetail, useQuotation } from '@/quotation/data/quotationQueries';
import { useQuotationPermissions } from '@/quotation/data/useQuotationPermissions';
import type { AgencyContext } from '@/quotation/draft/AgencyContext';
import { useBuilder } from '@/quotation/draft/useBuilder';
import { EditorGate } from '@/ui/composer/EditorGate';

import { beginEdit } from '../session/beginEdit';
import { editAgency } from '../session/editPayload';
import { rebaseEdit } from '../session/rebaseEdit';
import { QuotationEditor } from './QuotationEditor';

const REFUSAL = {
  title: 'Your role cannot edit quotations',
  description: 'Ask an owner, admin or sales manager to make the change, or to change your role.',
};

const RELOADED = 'Reloaded with your changes, which are not saved yet.';

/**
 * Asks the store directly instead of using a rendered value, which may be out of date by the time
 * an effect or cleanup runs.
 */
const isBeingEdited = (id: string) => useBuilder.getState().editing?.quotationId === id;

type Edit = ReturnType<typeof beginEdit>;

const hold = ({ session, draft }: Edit) => useBuilder.getState().beginEdit(session, draft);

function openEdit({ quotation, capabilities }: QuotationDetail, agency: AgencyContext, packageId?: number): void {
  hold(beginEdit(quotation, capabilities, agency, { packageId }));
}

/** Edits a stored quotation in the builder; the unfinished new one is set aside meanwhile. */
export function EditQuotationRoute() {
  const { id, tab } = useLocalSearchParams<{ id: string; tab?: string }>();
  const { edit } = useQuotationPermissions();
  const read = useQuotation(id);
  const { agency, ready, error, retry } = useAgencyContext();
  const isFocused = useIsFocused();
  const session = useBuilder(({ editing }) => (editing?.quotationId === id ? editing : null));
  const draft = useBuilder((state) => (state.editing?.quotationId === id ? state.draft : null));

  // A notification can lead to another builder on top of this one, which takes the store for as long as it is open.
  const setAside = useRef<Edit | null>(null);
  // Runs on each change of the draft. When another builder takes the store both values turn null
  // and the copy stays as it was, ready to be put back.
  useEffect(() => {
    if (session && draft) setAside.current = { session, draft };
  }, [session, draft]);

  // Not from a copy that is just being replaced: its revision would make the user's own last save a conflict.
  const stored = read.isFetching || read.error ? undefined : read.data;
  // Waits for focus so that a screen underneath doesn't take the store from the builder on top.
  // The copy set aside goes before the stored quotation, since it may hold unsaved changes; its id
  // is checked because the route's id can change while the ref lives on.
  useEffect(() => {
    if (session || !isFocused || isBeingEdited(id)) return;
    if (setAside.current?.session.quotationId === id) hold(setAside.current);
    else if (edit && stored && ready) openEdit(stored, agency);
  }, [id, session, edit, stored, ready, agency, isFocused]);

  // Ends the edit only while the store still holds this quotation; otherwise leaving would end
  // another builder's edit.
  useEffect(
    () => () => {
      if (isBeingEdited(id)) useBuilder.getState().endEdit();
    },
    [id],
  );

  const { refetch } = read;
  const reload = async ({ keepsChanges }: { keepsChanges: boolean }) => {
    const again = await refetch();
    // Read after the wait, so what was typed meanwhile is included and an edit that has gone is
    // not brought back.
    const { draft: edited, editing } = useBuilder.getState();
    if (!edited || editing?.quotationId !== id) return;
    if (again.error || !again.data) return snackbar(apiErrorMessage(again.error));
    if (!keepsChanges) return openEdit(again.data, agency, edited.packageId);
    const { leavesOut, ...rebased } = rebaseEdit({ draft: edited, session: editing }, again.data, agency);
    hold(rebased);
    snackbar(leavesOut ? 'Reloaded. What you changed in parts that are locked now is left out.' : RELOADED);
  };

  // The key ties the editor to its session: typing changes the draft and keeps the editor mounted,
  // while a session with another package or start time mounts a fresh one.
  return (
    <EditorGate
      title="Edit quotation"
      refusal={!edit && REFUSAL}
      reads={[read, { error, refetch: retry }]}
      record={session && draft && { session, draft }}
    >
      {(shown) => (
        <QuotationEditor
          key={`${shown.session.packageId} ${shown.session.now}`}
          {...shown}
          agency={editAgency(agency, shown.session)}
          initialTab={tab}
          onReload={reload}
        />
      )}
    </EditorGate>
  );
}
