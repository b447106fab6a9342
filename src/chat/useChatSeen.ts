import { create } from 'zustand';

import { onWipe } from '@/core/session/wipeLocalData';
import { kv, remember } from '@/core/store/kv';

import { type ChatTarget, chatKey } from './Conversation';

const storedAs = (key: string) => `chat.seen.${key}`;

function readSeen(key: string): number | null {
  try {
    return Number(kv.getString(storedAs(key))) || null;
  } catch {
    return null;
  }
}

/** The marks set in this run of the app, in milliseconds. */
const useSeenMarks = create<Readonly<Record<string, number>>>(() => ({}));

onWipe(() => useSeenMarks.setState({}, true));

/** Up to when this phone has shown the conversation, and the way to move that mark on. */
export function useChatSeen(target: ChatTarget | string) {
  const key = chatKey(target);
  const mark = useSeenMarks((marks) => marks[key]) ?? readSeen(key);
  const markSeen = (time: number) => {
    if (!(time > (useSeenMarks.getState()[key] ?? readSeen(key) ?? 0))) return;
    remember(storedAs(key), String(time));
    useSeenMarks.setState({ [key]: time });
  };
  return [mark, markSeen] as const;
}
