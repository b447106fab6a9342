/*
 * Wraps the stage write in the card's submit: move sends the status and optional reason, waits for
 * the answer, then returns the new stage's label as the success text.
 */
import type { Lead } from '@/records/leads/Lead';
import { useMoveStage } from '@/records/leads/leadWrites';
import { leadStatusMeta } from '@/records/leads/options/leadStatusMeta';

import { useCardWrite } from './useCardWrite';

/** Moves the lead on from a button of a card. */
export function useStageMove(lead: Lead) {
  const { mutateAsync } = useMoveStage(lead._id ?? '');
  const { busy, write } = useCardWrite();
  const move = (status: string, reason?: string) =>
    write(async () => {
      await mutateAsync({ status, reason });
      return `Moved to ${leadStatusMeta(status).label}`;
    });
  return { isMoving: busy, move };
}
