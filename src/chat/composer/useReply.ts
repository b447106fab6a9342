/*
 * Serves one reply box for two jobs: a new reply, whose text lives in the conversation's kept
 * reply, and the edit of an earlier message, whose text lives in local state. `editing` decides
 * which of the two is read and written. Typing, emoji keys and backspace all end in write, the
 * last two at the selection the field last reported. Submitting leads to send or saveEdit, whose
 * failures come back through tell.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { snackbar } from '@/core/snackbar/snackbar';
import type { ConversationEntry } from '@/quotation/data/ConversationEntry';

import { type ChatStatus, type ChatTarget, chatKey } from '../Conversation';
import type { Reply } from '../conversationQueries';
import { keepReply, keptReply, sendKeptReply, useKeptReply } from './keptReplies';
import { backspaceAt, CHAT_REPLY_MAX, insertAt, type Selection, type Typed, typedAfter } from './replyText';
import { usePendingFiles } from './usePendingFiles';

export interface ReplyOptions {
  target: ChatTarget;
  status: ChatStatus | null;
  editing: ConversationEntry | undefined;
  /** Both fail with an error whose message can be shown. */
  onSend: (reply: Reply) => Promise<void>;
  onSaveEdit: (body: string) => Promise<void>;
}

/** How long after "Send" the phone's text field may still report the text that was sent. */
const FIELD_LAG_MS = 1000;

/** What stands in the reply box, whether it can go, and its way out. */
export function useReply({ target, status, editing, onSend, onSaveEdit }: ReplyOptions) {
  const key = chatKey(target);
  const reply = useKeptReply(key);
  const [edited, setEdited] = useState('');
  const [error, setError] = useState<string | null>(null);
  const [isSaving, setSaving] = useState(false);
  const [percent, setPercent] = useState<number | null>(null);
  const [loadedId, setLoadedId] = useState<string>();
  const selection = useRef<Selection>({ start: 0, end: 0 });
  /** The edited text as the emoji keys know it, which repeat faster than the screen may draw. */
  const latestEdit = useRef('');
  // Stands beside isSaving because state shows only after the next render, and a second tap or an
  // emoji key may come before that.
  const isSavingNow = useRef(false);
  // The text last sent and the time of it, by which type tells a late report from new typing.
  // Setting `at` to 0 ends that window early.
  const sent = useRef({ text: '', at: 0 });
  const isShown = useRef(false);
  /** Under the box, or over the screen once that has closed. */
  const say = (reason: string | null) => (isShown.current || !reason ? setError(reason) : snackbar(reason));
  const pending = usePendingFiles(key, say);

  // Done while rendering, so that the text of the message edited before is not drawn first. Only
  // the id is compared: a newly read copy of the same message leaves the typed text alone.
  if (editing?._id !== loadedId) {
    setLoadedId(editing?._id);
    setEdited(editing?.description ?? '');
    if (editing) setError(null);
  }

  const text = editing ? edited : reply.text;
  const busy = editing ? isSaving : !!reply.sending;

  useEffect(() => {
    latestEdit.current = edited;
  }, [edited]);

  // As an effect event it sees the text of the latest render, while the effect itself runs only
  // when another message is loaded and not at each keystroke, which would throw the caret to the
  // end.
  const selectEnd = useEffectEvent(() => {
    selection.current = { start: text.length, end: text.length };
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: another text has come into the box
  useEffect(() => selectEnd(), [loadedId]);

  useEffect(() => {
    isShown.current = true;
    return () => {
      isShown.current = false;
    };
  }, []);

  const body = text.trim();
  const blockedReason = editing ? null : status?.blockedReason || null;
  // A new reply may consist of files alone, and an edit may clear the text of a message that has
  // attachments.
  const isEmpty = !body && !(editing ? editing.attachments?.length : pending.files.length);
  const isUnchanged = !!editing && body === (editing.description ?? '');
  const isReading = !editing && pending.files.some((file) => file.isReading);
  const canSubmit = !blockedReason && !busy && !isReading && !isEmpty && !isUnchanged && text.length <= CHAT_REPLY_MAX;

  // Two emoji keys can come between two renders; the second must build on the result of the first
  // and not on the `text` last drawn.
  const latest = () => (editing ? latestEdit.current : keptReply(key).text);

  // An edit stands still while it is being saved, so that the box keeps the text that was
  // submitted.
  const write = (next: string) => {
    if (!editing) return keepReply(key, { text: next });
    if (isSavingNow.current) return;
    latestEdit.current = next;
    setEdited(next);
  };

  // If "Hello" was sent and the field then reports "Hello you", only " you" is written, and the
  // window stays open for the next report. A text that is not the sent one with more behind it is
  // taken whole and closes the window.
  const type = (typed: string) => {
    const isLate = !editing && Date.now() - sent.current.at < FIELD_LAG_MS;
    const own = isLate ? typedAfter(sent.current.text, typed) : typed;
    if (own === typed) sent.current.at = 0;
    write(own);
  };

  const insert = ({ text: next, caret }: Typed) => {
    write(next);
    selection.current = { start: caret, end: caret };
  };

  const tell = (failure: unknown) => say((failure as Error)?.message || 'Your reply could not be sent. Try again.');

  const send = async () => {
    if (keptReply(key).sending) return;
    sent.current = { text: keptReply(key).text, at: Date.now() };
    selection.current = { start: 0, end: 0 };
    if (pending.files.length > 0) setPercent(0);
    await sendKeptReply(key, (written) => onSend({ ...written, onProgress: setPercent })).catch((failure) => {
      // The window closes here, since the sent text may now rightly stand in the box; the caret
      // goes to the end of what the kept reply holds by then.
      sent.current.at = 0;
      const { length } = keptReply(key).text;
      selection.current = { start: length, end: length };
      tell(failure);
    });
    setPercent(null);
  };

  // The failure is caught before the last two lines, so they run either way and the box can be
  // used again.
  const saveEdit = async () => {
    if (isSavingNow.current) return;
    isSavingNow.current = true;
    setSaving(true);
    await onSaveEdit(body).catch(tell);
    isSavingNow.current = false;
    setSaving(false);
  };

  return {
    text,
    type,
    error,
    busy,
    percent: editing ? null : percent,
    pending,
    blockedReason,
    canSubmit,
    canAttach: !editing && !blockedReason && !busy && pending.freeSlots > 0,
    submit: () => {
      if (!canSubmit) return;
      setError(null);
      void (editing ? saveEdit() : send());
    },
    select: (range: Selection) => {
      selection.current = range;
      // The field is empty by now: all that it reports from here on was typed after "Send".
      if (range.end === 0) sent.current.at = 0;
    },
    insertEmoji: (emoji: string) => insert(insertAt(latest(), selection.current, emoji)),
    backspace: () => insert(backspaceAt(latest(), selection.current)),
  };
}
