import { create } from 'zustand';

import { onWipe } from '@/core/session/wipeLocalData';
import { kv } from '@/core/store/kv';

import { type ChatTarget, fullTarget } from './Conversation';

const storedAs = (key: string) => `chat.seen.${key}`;

function readSeen(key: string): number | null {
  try {
    return Number(kv.getString(storedAs(key))) || null;
  } catch {
    return null;
  }
}

interface ChatSeen {
  /** The marks set in this run of the app, in milliseconds. */
  seen: Record<string, number>;
  markSeen: (key: string, time?: number) => void;
}

const useChatSeenStore = create<ChatSeen>((set) => ({
  seen: {},
  markSeen: (key, time = Date.now()) => {
    try {
      kv.set(storedAs(key), String(time));
    } catch {
      // The mark still holds until the app is closed.
    }
    set(({ seen }) => ({ seen: { ...seen, [key]: time } }));
  },
}));

onWipe(() => useChatSeenStore.setState({ seen: {} }));

/** Up to when this phone has shown the conversation, and the way to move that mark. */
export function useChatSeen(target: ChatTarget | string) {
  const { kind, id } = fullTarget(target);
  const key = kind === 'bookings' ? `booking.${id}` : id;
  const mark = useChatSeenStore(({ seen }) => seen[key] ?? readSeen(key));
  const markSeen = useChatSeenStore((state) => state.markSeen);
  return [mark, (time?: number) => markSeen(key, time)] as const;
}
