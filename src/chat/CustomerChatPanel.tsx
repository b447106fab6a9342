/*
 * Joins the conversation's data to the thread, the composer, the menu and the sheets over them,
 * for quotations and bookings alike. The loaded conversation decides what is drawn, while three
 * pieces of state hold the line being edited, the line held down and the photos on view. Replies
 * and edits go from the composer through the mutations here, and a failure is passed back to it as
 * an error. When the thread reports that its newest line has shown, that line's time is stored as
 * seen.
 */
import { ImpactFeedbackStyle, impactAsync } from 'expo-haptics';
import { useState } from 'react';
import { Text, View } from 'react-native';

import { AnswerError, apiErrorMessage } from '@/core/api/apiErrors';
import { WindowSnackbar } from '@/core/snackbar/SnackbarHost';
import { snackbar } from '@/core/snackbar/snackbar';
import { useTheme } from '@/core/theme/useTheme';
import type { ChatAttachment, ConversationEntry } from '@/quotation/data/ConversationEntry';
import { Callout } from '@/ui/act/Callout';
import { Avatar } from '@/ui/media/Avatar';
import { Sheet } from '@/ui/sheet/Sheet';
import { PageLoader } from '@/ui/states/PageLoader';

import { openAttachment, type ViewedPhotos } from './attachments/openAttachment';
import { PhotoViewer } from './attachments/PhotoViewer';
import { ChatMenu } from './ChatMenu';
import type { ChatTarget } from './Conversation';
import { chatLines, isWaiting, timeOf } from './chatLines';
import { type ChatCopy, emptyThreadText } from './chatTexts';
import { ChatComposer } from './composer/ChatComposer';
import { type Reply, useChatReply, useConversation, useEditMessage } from './conversationQueries';
import { MessageActions } from './MessageActions';
import { ChatThread } from './thread/ChatThread';
import { useChatSeen } from './useChatSeen';

export interface ChatPlacement {
  /** From the top of the screen to the panel's edge. */
  panelTop: number;
  onClose: () => void;
}

export interface CustomerChatPanelProps extends ChatPlacement {
  target: ChatTarget;
  customerName: string;
  canWrite: boolean;
  copy: ChatCopy;
}

/**
 * Deleted lines stay in the thread but cannot be held or edited.
 */
const isLive = (entry: ConversationEntry) => !entry.deleted;

/**
 * Turns a failure into an error with words for the user and throws it on, so the composer learns
 * of it and the success message is skipped. An `AnswerError` passes unchanged, so its kind is not
 * lost.
 */
const failWith = (fallback: string) => (failure: unknown) => {
  throw failure instanceof AnswerError ? failure : new Error(apiErrorMessage(failure, fallback));
};

export function CustomerChatPanel({ target, customerName, canWrite, copy, panelTop, onClose }: CustomerChatPanelProps) {
  const theme = useTheme();
  const { data: conversation, isError } = useConversation(target, true);
  const { mutateAsync: reply } = useChatReply(target);
  const { mutateAsync: edit } = useEditMessage(target);
  // Keeps the id and not the entry, so that each refetch brings the line's current state.
  const [editingId, setEditingId] = useState<string | null>(null);
  const [held, setHeld] = useState<ConversationEntry | null>(null);
  const [photos, setPhotos] = useState<ViewedPhotos | null>(null);
  const [, markSeen] = useChatSeen(target);

  const entries = conversation?.entries ?? [];
  // Stays false while the conversation loads or has no chat status: unknown does not count as off.
  const isOff = !!conversation?.chat && !conversation.chat.enabled;
  // A chat that is off keeps its composer if messages exist: off with three lines has one, off
  // with none has not.
  const hasComposer = canWrite && !!conversation && (!isOff || chatLines(entries).length > 0);
  // Whoever deletes the line, here or elsewhere, ends its editing.
  const editing = entries.find((entry) => entry._id === editingId && isLive(entry));

  /** Only up to the line that is on screen: another may have arrived that the phone has not read yet. */
  const noteNewest = () => {
    // Entries run newest first, so the first chat line is the newest. Its own time is stored, not
    // the phone's, whose clock may differ; with no lines nothing is marked.
    const [line] = chatLines(entries);
    if (line) markSeen(timeOf(line));
  };

  const hold = (entry: ConversationEntry) => {
    if (!isLive(entry)) return;
    // The vibration is an extra; where it fails, the menu still opens.
    impactAsync(ImpactFeedbackStyle.Medium).catch(() => {});
    setHeld(entry);
  };

  const open = (file: ChatAttachment, list: readonly ChatAttachment[]) => openAttachment(file, list, theme, setPhotos);

  const send = async (written: Reply) => {
    // A failure throws here, so “Reply sent” is not reached.
    const answer = await reply(written).catch(failWith('Your reply could not be sent. Try again.'));
    snackbar(answer?.message || 'Reply sent');
  };

  const saveEdit = async (body: string) => {
    // The line may have been deleted in the meantime, and then there is nothing to save.
    if (!editing) return;
    await edit({ messageId: editing._id, body }).catch(failWith('The message could not be saved.'));
    // Another line may have been opened for editing while this one was being saved. Only the saved
    // line's editing is ended; a failed save does not get here and stays open.
    setEditingId((id) => (id === editing._id ? null : id));
    snackbar('Message edited');
  };

  return (
    <Sheet
      visible
      bare
      panel={{ top: panelTop }}
      title={customerName}
      titleContent={
        <Heading name={customerName} waiting={isWaiting(entries)} state={isOff ? 'Chat is off' : copy.idle} />
      }
      titleActions={conversation && <ChatMenu {...{ target, conversation, canWrite, copy, onClose }} />}
      onClose={onClose}
    >
      {conversation ? (
        <ChatThread
          entries={conversation.entries}
          customerName={customerName}
          actionable={isLive}
          onLongPress={hold}
          onOpenAttachment={open}
          onNewestShown={noteNewest}
          empty={{ title: 'No messages yet', text: emptyThreadText(isOff, canWrite, copy) }}
        />
      ) : (
        <NoThread hasFailed={isError} />
      )}
      {hasComposer && (
        <ChatComposer
          target={target}
          status={conversation.chat}
          editing={editing}
          onSend={send}
          onSaveEdit={saveEdit}
          onCancelEdit={() => setEditingId(null)}
        />
      )}
      <WindowSnackbar atTop />
      {held && (
        <MessageActions
          target={target}
          entry={held}
          canWrite={canWrite}
          onEdit={hasComposer ? () => setEditingId(held._id) : undefined}
          onDeleted={() => setEditingId((id) => (id === held._id ? null : id))}
          onClose={() => setHeld(null)}
        />
      )}
      {photos && <PhotoViewer {...photos} onClose={() => setPhotos(null)} />}
    </Sheet>
  );
}

/**
 * A waiting customer outranks the state: with the chat off and a message unanswered, it reads
 * “Awaiting your reply”.
 */
function Heading({ name, waiting, state }: { name: string; waiting: boolean; state: string }) {
  return (
    <View className="flex-row items-center gap-3">
      <Avatar name={name} size={36} />
      <View className="min-w-0 flex-1">
        <Text role="heading" numberOfLines={1} className="type-title-md font-semibold text-on-surface">
          {name}
        </Text>
        <View className="flex-row items-center gap-1.5">
          {waiting && <View className="size-1.5 rounded-full bg-warning" />}
          <Text className={`type-body-sm shrink ${waiting ? 'text-warning' : 'text-caption'}`}>
            {waiting ? 'Awaiting your reply' : state}
          </Text>
        </View>
      </View>
    </View>
  );
}

/**
 * Drawn only while there is no conversation at all. A refetch that fails later leaves the loaded
 * thread in place.
 */
function NoThread({ hasFailed }: { hasFailed: boolean }) {
  if (!hasFailed) return <PageLoader label="Loading conversation…" />;
  return (
    <View className="p-4">
      <Callout tone="error">
        We could not load the conversation just now. Nothing has been lost — close this and try again.
      </Callout>
    </View>
  );
}
