import { useEffect, useEffectEvent, useState } from 'react';

import type { ConfirmationContent, ConfirmationRecord } from './data/ConfirmationRecord';
import { confirmationApi } from './data/confirmationApi';
import { contentKey } from './data/confirmationVocabulary';

export interface ComposedMessage {
  text: string;
  edited: boolean;
  composing: boolean;
  /** There is a text, and no newer one is on its way. */
  ready: boolean;
  type: (text: string) => void;
  rebuild: () => void;
}

type Message = { text: string; edited: boolean; from?: { key: string; record: ConfirmationRecord } };

const PAUSE_MS = 350;

/** The WhatsApp text, which the service writes anew for each change of the booking or content until the agent types. */
export function useComposedMessage(
  bookingId: string,
  record: ConfirmationRecord,
  content: ConfirmationContent,
  isShown: boolean,
): ComposedMessage {
  const [{ text, edited, from }, setMessage] = useState<Message>({ text: '', edited: false });
  const key = contentKey(content);
  const follows = isShown && !edited;
  const composing = follows && (from?.key !== key || from.record !== record);
  const compose = useEffectEvent(() => confirmationApi.message(bookingId, content).catch(() => ''));

  useEffect(() => {
    if (!follows) return;
    let isNewest = true;
    const timer = setTimeout(async () => {
      const answer = await compose();
      if (isNewest) setMessage({ text: answer, edited: false, from: { key, record } });
    }, PAUSE_MS);
    return () => {
      isNewest = false;
      clearTimeout(timer);
    };
  }, [follows, key, record]);

  return {
    text,
    edited,
    composing,
    ready: !composing && !!text.trim(),
    type: (typed) => setMessage({ text: typed, edited: true }),
    rebuild: () => setMessage({ text, edited: false }),
  };
}
