import { useState } from 'react';

import { InDoubtError, isAnswerLost, lostAnswerText, StoredEarlierError } from './rereadIfLost';

interface Attempt<Answer> {
  /** Tells a second try from another write. */
  body: object;
  send: () => Promise<Answer>;
  /** Reads what this attempt would have changed. Gives the answer it would have had, or nothing if it left no trace. */
  findStored: () => Promise<Answer | undefined>;
}

export type SendOnce<Answer> = (attempt: Attempt<Answer>) => Promise<Answer>;

const STORED_EARLIER = 'Your earlier attempt was saved after all, so this one was not sent. Check it before you go on.';

const tellDoubt = (): never => {
  throw new InDoubtError();
};

export function sendingOnce<Answer>(): SendOnce<Answer> {
  let inDoubt: Attempt<Answer> | null = null;

  return async (attempt) => {
    const earlier = inDoubt;
    // While this read fails, nothing is sent.
    const storedEarlier = await earlier?.findStored().catch(tellDoubt);
    if (storedEarlier) {
      inDoubt = null;
      if (JSON.stringify(earlier?.body) === JSON.stringify(attempt.body)) return storedEarlier;
      throw new StoredEarlierError(STORED_EARLIER);
    }
    const answer = await attempt.send().catch(async (error: unknown) => {
      if (!isAnswerLost(error)) throw error;
      inDoubt = attempt;
      const stored = await attempt.findStored().catch(tellDoubt);
      if (stored) return stored;
      // The service may still be working on it.
      throw lostAnswerText(error) ? new InDoubtError() : error;
    });
    inDoubt = null;
    return answer;
  };
}

/** For money and new records. A write whose answer is lost is looked for: at once, and before the next is sent. */
export const useSendOnce = <Answer>() => useState(() => sendingOnce<Answer>())[0];
