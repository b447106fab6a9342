import { useQueryClient } from '@tanstack/react-query';
import { useEffect, useEffectEvent, useState } from 'react';

import { useBuilder } from '@/quotation/draft/useBuilder';
import { dialog } from '@/ui/dialog/dialog';

import { type DraftOrigin, startDraft, startMode } from './startDraft';

/** Decides once whether the unfinished quotation goes on, a blank one starts, or the user is asked. */
export function useDraftStart(origin: DraftOrigin) {
  const client = useQueryClient();
  const [held] = useState(() => useBuilder.getState().draft);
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
  useEffect(() => begin(), []);

  return { draft, asks: mode === 'ask', resumedFrom, startOver };
}
