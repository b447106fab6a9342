import { useQueryClient } from '@tanstack/react-query';
import { useEffect, useEffectEvent, useState } from 'react';

import { snackbar } from '@/core/snackbar/snackbar';
import { newDraftOf, useBuilder } from '@/quotation/draft/useBuilder';
import { dialog } from '@/ui/dialog/dialog';

import { type DraftOrigin, isNewDraft, startDraft, startMode } from './startDraft';

/** Decides once whether the unfinished quotation goes on, a blank one starts, or the user is asked. */
export function useDraftStart(origin: DraftOrigin, mayCreate: boolean) {
  const client = useQueryClient();
  const [held] = useState(() => newDraftOf(useBuilder.getState()));
  const [mode] = useState(() => startMode(held, origin));
  const [resumed, setResumed] = useState(mode === 'resume' ? held?.startedAt : undefined);
  // An empty draft that is about to be replaced is not shown, nor a stored quotation's copy.
  const draft = useBuilder((state) =>
    state.editing || (mode === 'fresh' && state.draft === held) ? null : state.draft,
  );

  const startOver = () => {
    const { draft: before, setPrefilling } = useBuilder.getState();
    void startDraft(client, origin);
    const blank = newDraftOf(useBuilder.getState());
    if (!before || !blank) return;
    const undo = () => {
      if (!isNewDraft(blank)) return;
      useBuilder.getState().putBack(before, blank);
      setPrefilling(false);
    };
    snackbar('Started over', { label: 'Undo', onPress: undo });
  };

  const begin = useEffectEvent(() => {
    // An edit that is open underneath goes on by itself when the user returns to it.
    useBuilder.getState().endEdit();
    if (mode === 'fresh') void startDraft(client, origin);
    if (mode !== 'ask') return;
    const forWhom = held?.customer?.name ? ` for ${held.customer.name}` : '';
    dialog.alert(
      'Replace your unfinished quotation?',
      `You were building a quotation${forWhom}. Starting a new one discards it.`,
      [
        { text: 'Keep that one', style: 'cancel', onPress: () => setResumed(held?.startedAt) },
        { text: 'Start new', style: 'destructive', onPress: () => void startDraft(client, origin) },
      ],
    );
  });
  useEffect(() => {
    if (mayCreate) begin();
  }, [mayCreate]);

  const resumedFrom = draft?.startedAt === resumed ? resumed : undefined;
  return { draft, asks: mode === 'ask', resumedFrom, startOver };
}
