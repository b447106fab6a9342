import { create } from 'zustand';

import { StoredEarlierError } from '@/core/api/rereadIfLost';
import { onWipe } from '@/core/session/wipeLocalData';
import { kv, remember } from '@/core/store/kv';

import type { PendingAttachment } from '../attachments/chatFiles';
import type { Reply, SentReply } from '../conversationQueries';

/** What an agent has written in a conversation and not yet sent. */
interface KeptReply {
  text: string;
  files: readonly PendingAttachment[];
  /** On its way: out of the box, and back in it if it does not arrive. */
  sending: { text: string } | null;
  /** The phone is making chosen photos smaller, which takes it a while. */
  awaitsPhotos?: boolean;
}

const storedAs = (key: string) => `chat.reply.${key}`;

const useKeptReplies = create<Readonly<Record<string, KeptReply>>>(() => ({}));

onWipe(() => useKeptReplies.setState({}, true));

function storedText(key: string): string {
  try {
    return kv.getString(storedAs(key)) ?? '';
  } catch {
    return '';
  }
}

export const keptReply = (key: string): KeptReply =>
  useKeptReplies.getState()[key] ?? { text: storedText(key), files: [], sending: null };

export const useKeptReply = (key: string): KeptReply => useKeptReplies((replies) => replies[key]) ?? keptReply(key);

const unsent = ({ sending, text }: KeptReply) => [sending?.text, text].filter(Boolean).join('\n');

/** The text outlives the app, the files last as long as it runs. */
export function keepReply(key: string, change: Partial<KeptReply>): void {
  const reply = { ...keptReply(key), ...change };
  useKeptReplies.setState({ [key]: reply });
  remember(storedAs(key), unsent(reply));
}

/** What is left to send once an earlier reply, put back in the box, turns out to have arrived. All, if it was edited. */
function without({ text, files }: SentReply, reply: Pick<KeptReply, 'text' | 'files'>): Partial<KeptReply> {
  const box = reply.text.trimStart();
  const after = box.slice(text.length);
  if (text && !(box.startsWith(text) && /^\s*($|\n)/.test(after))) return {};
  return {
    text: text ? after.trimStart() : reply.text,
    files: reply.files.filter(({ uri }) => !files.includes(uri)),
  };
}

/**
 * Takes the text out of the box while it is sent; the files stay beside it. The outcome lands in the same conversation,
 * whether or not it is open then, and nowhere once its user has signed out.
 */
export async function sendKeptReply(key: string, send: (reply: Reply) => Promise<void>): Promise<void> {
  const { text, files } = keptReply(key);
  const sending = { text };
  const isOurs = () => keptReply(key).sending === sending;
  keepReply(key, { text: '', sending });
  try {
    await send({ body: text.trim(), files });
  } catch (failure) {
    if (!isOurs()) return;
    const back = { text: unsent(keptReply(key)), files: keptReply(key).files };
    const isPartlySent = failure instanceof StoredEarlierError;
    keepReply(key, { ...back, ...(isPartlySent && without(failure.stored as SentReply, back)), sending: null });
    throw failure;
  }
  if (isOurs()) keepReply(key, { files: keptReply(key).files.filter((file) => !files.includes(file)), sending: null });
}
