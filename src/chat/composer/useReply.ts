import { useEffect, useRef, useState } from 'react';

import { snackbar } from '@/core/snackbar/snackbar';
import type { ConversationEntry } from '@/quotation/data/ConversationEntry';

import type { ChatStatus } from '../Conversation';
import type { Reply } from '../conversationQueries';
import { backspaceAt, CHAT_REPLY_MAX, insertAt, type Selection, type Typed } from './replyText';
import { usePendingFiles } from './usePendingFiles';

export interface ReplyOptions {
  status: ChatStatus | null;
  editing: ConversationEntry | undefined;
  /** Both fail with an error whose message can be shown. */
  onSend: (reply: Reply) => Promise<void>;
  onSaveEdit: (body: string) => Promise<void>;
}

/** What stands in the reply box, whether it can go, and its way out. */
export function useReply({ status, editing, onSend, onSaveEdit }: ReplyOptions) {
  const [text, setText] = useState('');
  const [error, setError] = useState<string | null>(null);
  const [busy, setBusy] = useState(false);
  const [percent, setPercent] = useState<number | null>(null);
  const [loadedId, setLoadedId] = useState<string>();
  const pending = usePendingFiles(setError);
  const selection = useRef<Selection>({ start: 0, end: 0 });
  const isSubmitting = useRef(false);
  /** The text as the emoji keys know it, which repeat faster than the screen may draw. */
  const latest = useRef('');
  /** The line being edited; null once the box has gone. */
  const shown = useRef<{ editingId?: string } | null>(null);

  if (editing?._id !== loadedId) {
    setLoadedId(editing?._id);
    setText(editing?.description ?? '');
    if (editing) {
      pending.setFiles([]);
      setError(null);
    }
  }

  useEffect(() => {
    latest.current = text;
  }, [text]);

  useEffect(() => {
    shown.current = { editingId: loadedId };
    selection.current = { start: latest.current.length, end: latest.current.length };
    return () => {
      shown.current = null;
    };
  }, [loadedId]);

  const body = text.trim();
  const blockedReason = editing ? null : status?.blockedReason || null;
  const isEmpty = !body && !(editing ? editing.attachments?.length : pending.files.length);
  const isUnchanged = !!editing && body === (editing.description ?? '');
  const isLocked = !!blockedReason || busy;
  const canSubmit = !isLocked && !isEmpty && !isUnchanged && text.length <= CHAT_REPLY_MAX;

  const write = ({ text: next, caret }: Typed) => {
    if (isSubmitting.current) return;
    latest.current = next;
    selection.current = { start: caret, end: caret };
    setText(next);
  };

  const send = async () => {
    if (pending.files.length > 0) setPercent(0);
    await onSend({ body, files: pending.files, onProgress: setPercent });
    // A line that was opened for editing meanwhile keeps its text.
    if (shown.current?.editingId) return;
    setText('');
    pending.setFiles([]);
    selection.current = { start: 0, end: 0 };
  };

  const submit = async () => {
    if (!canSubmit || isSubmitting.current) return;
    isSubmitting.current = true;
    setBusy(true);
    setError(null);
    await (editing ? onSaveEdit(body) : send()).catch((failure) => {
      const reason = failure?.message || 'Your reply could not be sent. Try again.';
      if (shown.current) setError(reason);
      else snackbar(reason);
    });
    isSubmitting.current = false;
    setBusy(false);
    setPercent(null);
  };

  return {
    text,
    type: (typed: string) => {
      if (!isSubmitting.current) setText(typed);
    },
    error,
    busy,
    percent,
    pending,
    blockedReason,
    isLocked,
    canSubmit,
    canAttach: !editing && !isLocked && pending.freeSlots > 0,
    submit,
    select: (range: Selection) => {
      selection.current = range;
    },
    insertEmoji: (emoji: string) => write(insertAt(latest.current, selection.current, emoji)),
    backspace: () => write(backspaceAt(latest.current, selection.current)),
  };
}
