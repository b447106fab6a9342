import { useQueryClient } from '@tanstack/react-query';
import { useEffect, useEffectEvent, useState } from 'react';

import { newDraftOf, useBuilder } from '@/quotation/draft/useBuilder';
import { dialog } from '@/ui/dialog/dialog';

import { type DraftOrigin, startDraft, startMode } from './startDraft';

/** Decides once whether the unfinished quotation goes on, a blank one starts, or the user is asked. */
export function useDraftStart(origin: DraftOrigin, mayCreate: boolean) {
  const client = useQueryClient();
  const [held] = useState(() => newDraftOf(useBuilder.getState()));
  const [mode] = useState(() => startMode(held, origin));
  const [resumedFrom, setResumedFrom] = useState(mode === 'resume' ? held?.startedAt : undefined);
  // An empty draft that is about to be replaced is not shown, nor a stored quotation's copy.
  const draft = useBuilder((state) =>
    state.editing || (mode === 'fresh' && state.draft === held) ? null : state.draft,
  );

  const startOver = () => {
    setResumedFrom(undefined);
    void startDraft(client, origin);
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
        { text: 'Keep that one', style: 'cancel', onPress: () => setResumedFrom(held?.startedAt) },
        { text: 'Start new', style: 'destructive', onPress: startOver },
      ],
    );
  });
  useEffect(() => {
    if (mayCreate) begin();
  }, [mayCreate]);

  return { draft, asks: mode === 'ask', resumedFrom, startOver };
}
