import { useState } from 'react';

import { AnswerError, apiErrorMessage } from './apiErrors';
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

/** A lost answer to what is read before the write leaves no doubt. */
const tellUnsent = (error: unknown): never => {
  throw new AnswerError(apiErrorMessage(error));
};

interface WatchedWrite<Answer> extends Pick<Attempt<Answer>, 'body' | 'send'> {
  /** Reads the record, past the cache, and gives the check whether this write has changed it since. */
  watch: () => Promise<() => Promise<boolean>>;
  /** The answer to go on with where the service's own was lost. */
  stored: Answer;
}

/** For a write that makes nothing new to be found: it is known again by how the record has changed since just before. */
export function watchedAttempt<Answer>({ body, send, watch, stored }: WatchedWrite<Answer>): Attempt<Answer> {
  let isStored = async () => false;
  return {
    body,
    send: async () => {
      isStored = await watch().catch(tellUnsent);
      return send();
    },
    findStored: async () => ((await isStored()) ? stored : undefined),
  };
}

export function sendingOnce<Answer>(): SendOnce<Answer> {
  let inDoubt: Attempt<Answer> | null = null;

  return async (attempt) => {
    const earlier = inDoubt;
    // While this read fails, nothing is sent.
    const storedEarlier = await earlier?.findStored().catch(tellDoubt);
    if (earlier && storedEarlier) {
      inDoubt = null;
      if (JSON.stringify(earlier.body) === JSON.stringify(attempt.body)) return storedEarlier;
      throw new StoredEarlierError(STORED_EARLIER, earlier.body);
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
