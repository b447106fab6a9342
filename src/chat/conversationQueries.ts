/*
 * Polls a conversation into the query cache and sends the changes made to it. Writes run through
 * useChatWrite, which has the conversation read again whether they succeeded or not. A reply goes
 * through a sender kept for its conversation, along with a way to look for it among the stored
 * entries, so that one that arrived without its answer can be recognised. Paths and cache keys are
 * built from the kind and id that fullTarget gives.
 */
import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query';
import { useIsFocused } from 'expo-router';

import { api } from '@/core/api/api';
import { findCreated } from '@/core/api/findCreated';
import { readData } from '@/core/api/readData';
import { refresh } from '@/core/api/refresh';
import { type SendOnce, sendingOnce } from '@/core/api/useSendOnce';
import { onWipe } from '@/core/session/wipeLocalData';
import { fileForm, formFile, type LocalFile } from '@/platform/formFile';
import { quotationKeys } from '@/quotation/data/quotationQueries';

import { type ChatMode, type ChatTarget, type Conversation, chatKey, fullTarget } from './Conversation';
import { isChat, isInbound } from './chatLines';

type Target = ChatTarget | string;
type Answer = { message?: string } | undefined;

export type Reply = { body: string; files: readonly LocalFile[]; onProgress?: (percent: number) => void };

/** By which a reply is told from another. */
export type SentReply = { text: string; files: readonly string[] };

const POLL_OPEN = 10_000;
const POLL_CLOSED = 30_000;
const UPLOAD_LIMIT = 120_000;

/**
 * The id is encoded so that a slash or question mark in it cannot change the path.
 */
function base(target: Target): string {
  const { kind, id } = fullTarget(target);
  return `/${kind}/${encodeURIComponent(id)}`;
}

const messagePath = (target: Target, messageId: string) => `${base(target)}/messages/${encodeURIComponent(messageId)}`;

/**
 * Made from the full target, so that both forms of a target lead to the same cache entry.
 */
function conversationKey(target: Target) {
  const { kind, id } = fullTarget(target);
  return [kind, 'conversation', id];
}

/**
 * Parts the answer leaves out become an empty list or null, so readers need not deal with
 * undefined.
 */
async function fetchConversation(target: Target): Promise<Conversation> {
  const { entries, enquiry, chat } = await readData<Partial<Conversation>>(`${base(target)}/messages`);
  return { entries: entries ?? [], enquiry: enquiry ?? null, chat: chat ?? null };
}

/**
 * Polls faster while the panel is open; not at all while another screen is in front or, like every read, the app in the
 * background.
 */
export function useConversation(target: Target, open: boolean, { enabled = true, subscribed = true } = {}) {
  const isFocused = useIsFocused();
  return useQuery({
    queryKey: conversationKey(target),
    queryFn: () => fetchConversation(target),
    staleTime: 5_000,
    refetchInterval: isFocused && (open ? POLL_OPEN : POLL_CLOSED),
    enabled,
    subscribed,
  });
}

/** Reads again after a failure too: a write whose answer was lost may still have arrived. */
function useChatWrite<Argument>(target: Target, send: (argument: Argument) => Promise<{ data: Answer }>) {
  const client = useQueryClient();
  const { kind, id } = fullTarget(target);
  return useMutation({
    mutationFn: async (argument: Argument) => (await send(argument)).data,
    // A quotation has a second cache entry for its messages, which would otherwise go on showing
    // the state before the write.
    onSettled: () =>
      refresh(client, conversationKey(target), ...(kind === 'quotations' ? [quotationKeys.messages(id)] : [])),
  });
}

/**
 * Without files the body goes as a plain object, with them as a form that has a time limit of its
 * own. Promise.all keeps the files in order, and if one cannot be made into a part, nothing is
 * posted.
 */
async function sendReply(target: Target, { body, files, onProgress }: Reply) {
  const path = `${base(target)}/chat`;
  if (files.length === 0) return api.post(path, { body, attachments: [] });
  const form = fileForm();
  form.append('body', body);
  for (const part of await Promise.all(files.map(formFile))) form.append('files', part);
  return api.post(path, form, {
    headers: { 'Content-Type': 'multipart/form-data' },
    timeout: UPLOAD_LIMIT,
    // Without a total there is no share to work out. 512 of 2048 bytes give 25, and the result
    // stays at 100 should more be counted than the total.
    onUploadProgress: ({ loaded, total }) => {
      if (total) onProgress?.(Math.min(100, Math.round((loaded / total) * 100)));
    },
  });
}

/** By conversation: a reply in doubt is kept when its panel closes, and so must be the doubt. */
const senders = new Map<string, SendOnce<{ data: Answer }>>();

// Senders outlive the screens; without this, one from before the wipe would be found again after
// it.
onWipe(() => senders.clear());

/**
 * Made at first need and then handed to each caller for the same conversation, so that a reopened
 * panel goes on with the same sender.
 */
function senderOf(target: Target): SendOnce<{ data: Answer }> {
  const key = chatKey(target);
  const sender = senders.get(key) ?? sendingOnce();
  senders.set(key, sender);
  return sender;
}

/** A customer must not read a line twice because the answer to the first was lost. */
export function useChatReply(target: Target) {
  const client = useQueryClient();
  return useChatWrite(target, (reply: Reply) => {
    // Taken before anything is sent: an entry already in the cache cannot be the reply now on its
    // way.
    const before = client.getQueryData<Conversation>(conversationKey(target))?.entries ?? [];
    const find = findCreated(
      async () =>
        (await fetchConversation(target)).entries.map((entry) => ({ ...entry, createdAt: entry.communicationDate })),
      (entry) =>
        isChat(entry) &&
        !isInbound(entry) &&
        (entry.description ?? '') === reply.body &&
        (entry.attachments?.length ?? 0) === reply.files.length &&
        // "OK" may well be said twice.
        !before.some(({ _id }) => _id === entry._id),
    );
    // The progress callback stays out, since it does not make a reply a different one.
    const sent: SentReply = { text: reply.body, files: reply.files.map(({ uri }) => uri) };
    return senderOf(target)({
      body: sent,
      send: () => sendReply(target, reply),
      // The object says "found" even though its data is undefined, as the lost answer is not
      // known; a bare undefined says that nothing was found.
      findStored: async () => ((await find()) ? { data: undefined } : undefined),
    });
  });
}

/**
 * The cache is not changed ahead of the answer, here or in the two below: the new state shows once
 * the refresh has read it.
 */
export const useEditMessage = (target: Target) =>
  useChatWrite(target, ({ messageId, body }: { messageId: string; body: string }) =>
    api.patch(messagePath(target, messageId), { body }),
  );

export const useDeleteMessage = (target: Target) =>
  useChatWrite(target, (messageId: string) => api.delete(messagePath(target, messageId)));

export const useChatMode = (target: Target) =>
  useChatWrite(target, (mode: ChatMode) => api.put(`${base(target)}/chat/settings`, { mode }));
