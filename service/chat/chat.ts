/*
 * Runs the customer chat of quotations and bookings with one set of routes. Each request first
 * turns its record into a `Subject`, which also checks the caller's right; from there on the
 * handlers needn't know which of the two it is. Messages live in the subject's `talks`, while
 * modes, uploads and the count of replies are shared by both kinds. Entries are stored with
 * relative paths, and `withAddresses` makes them whole in the copy that is sent.
 */
import { Hono } from 'hono';

import { kindOf, screenFiles } from '@/chat/attachments/chatFiles';
import type { ChatStatus } from '@/chat/Conversation';
import { CHAT_SOURCE, permissionsFor } from '@/chat/chatLines';
import { CHAT_REPLY_MAX } from '@/chat/composer/replyText';
import { PERMISSIONS } from '@/core/roles/roles';
import { personName } from '@/core/text/personName';
import type { ChatAttachment, ConversationEntry } from '@/quotation/data/ConversationEntry';

import { answer, found, isOwnerOrAdmin, need, refuse } from '../answers';
import { bookingOf } from '../bookings/bookings';
import { idOf } from '../ids';
import { seedLeadActivity, seedLeads } from '../leads/leadSeeds';
import { quotationOf } from '../quotations/quotationDesk';
import { seedConversations } from '../quotations/quotationSeeds';
import { smallPdf } from '../storage/smallPdf';
import { type Area, type Call, type Env, nowOf, recordsOf } from '../World';
import { seedChats } from './chatSeeds';

const chatsOf = (c: Call) => recordsOf(c.get('world'), seedChats);

/** A quotation or a booking, as far as its chat goes. */
interface Subject {
  /**
   * The key to the record's messages in `talks` and to its mode.
   */
  id: string;
  /**
   * Leads to the enquiry. A booking has it only if it came from a quotation.
   */
  quotationId: unknown;
  /**
   * The stored map itself, so that what a handler sets here is kept.
   */
  talks: Map<string, ConversationEntry[]>;
  /** There is no page yet that the customer could write from. */
  isDraft: boolean;
  /**
   * Stops replies even while the chat is on.
   */
  blockedReason?: string;
}

function quotationSubject(c: Call): Subject {
  // Reading passes no particular permission; other methods ask for the right to update.
  const { _id, status } = quotationOf(c, c.req.method === 'GET' ? undefined : PERMISSIONS.QUOTATION_UPDATE);
  return {
    id: _id,
    quotationId: _id,
    talks: recordsOf(c.get('world'), seedConversations),
    isDraft: status === 'draft',
    blockedReason: status === 'converted' ? 'This quotation is a booking now. Write from the booking.' : undefined,
  };
}

function bookingSubject(c: Call): Subject {
  need(c, c.req.method === 'GET' ? PERMISSIONS.BOOKING_READ : PERMISSIONS.BOOKING_UPDATE);
  const { _id, status, quotation } = bookingOf(c);
  return {
    id: _id,
    quotationId: quotation?.quotationId,
    talks: chatsOf(c).talks,
    isDraft: status === 'draft',
    blockedReason: status === 'cancelled' ? 'This booking is cancelled, and its trip page is closed.' : undefined,
  };
}

function statusOf(c: Call, { id, isDraft, blockedReason }: Subject): ChatStatus {
  // A mode that was chosen wins over the draft state: a draft is off under `inherit`, but on under
  // `on`.
  const mode = chatsOf(c).modes.get(id) ?? 'inherit';
  const enabled = mode === 'on' || (mode === 'inherit' && !isDraft);
  // That the chat is off is told before any other reason. The result is undefined only if a reply
  // may be sent, which is what the posting route tests.
  const whyNot = enabled ? blockedReason : 'The chat is off. Turn it on to reply.';
  return { enabled, mode, agencyEnabled: true, blockedReason: whyNot };
}

function enquiryOf(c: Call, { quotationId }: Subject) {
  const lead = recordsOf(c.get('world'), seedLeads).find(({ quotations }) =>
    quotations?.some((linked) => linked.quotationId === quotationId),
  );
  if (!lead) return null;
  const entries = recordsOf(c.get('world'), seedLeadActivity).filter(({ leadId }) => leadId === lead._id).length;
  return { leadId: lead._id, reference: lead.leadId, entries };
}

function withAddresses(c: Call, entry: ConversationEntry): ConversationEntry {
  // Resolved against the request's own address, so the links lead to the host that the client has
  // just reached. A null path stays null.
  const whole = (path: string | null | undefined) => path && new URL(path, c.req.url).href;
  const attachments = entry.attachments?.map((one) => ({
    ...one,
    viewUrl: whole(one.viewUrl),
    downloadUrl: whole(one.downloadUrl),
  }));
  return { ...entry, attachments };
}

/**
 * Text may come as JSON; files need a form. Either way a missing body becomes an empty string,
 * which `checkText` then judges.
 */
async function replyIn(c: Call): Promise<{ body: string; files: File[] }> {
  if (c.req.header('content-type')?.includes('json')) return { body: (await c.req.json()).body ?? '', files: [] };
  const form = await c.req.raw.formData();
  const parts = form as unknown as { get: (name: string) => string | null; getAll: (name: string) => File[] };
  return { body: parts.get('body') ?? '', files: parts.getAll('files') };
}

async function kept(c: Call, file: File, id: string): Promise<ChatAttachment> {
  const { name, size, type: mime } = file;
  // Stored under the same id that ends the address below, since `chatFiles` looks an upload up by
  // that last part.
  chatsOf(c).uploads.set(id, { mime, bytes: await file.arrayBuffer() });
  const kind = kindOf({ mime, name });
  const url = `/pictures/chat/${id}`;
  // Other kinds than images and PDFs get no address for viewing, just the one for download.
  return { id, name, size, mime, kind, downloadUrl: url, viewUrl: kind === 'image' || kind === 'pdf' ? url : null };
}

function checkText(body: string, files: number): void {
  // Spaces alone don't make a message, but a file without text does.
  if (!body.trim() && files === 0) refuse(422, 'Write a message, or attach a file.');
  if (body.length > CHAT_REPLY_MAX) refuse(422, 'This message is too long.');
}

function messageFor(c: Call, { id, talks }: Subject, right: 'canEdit' | 'canDelete'): ConversationEntry {
  const entry = found(
    talks.get(id)?.find(({ _id }) => _id === c.req.param('messageId')),
    'Message',
  );
  // `canWrite` can be plainly true, because the callers use PATCH and DELETE, for which building
  // the subject has already asked for the right to update. What is returned is the stored entry,
  // so callers can change it directly.
  const rights = permissionsFor(entry, { userId: c.get('user')._id, isAdmin: isOwnerOrAdmin(c), canWrite: true });
  return rights[right] ? entry : refuse(403, 'This message is not yours to change.');
}

export const chat: Area = (app) => {
  for (const [path, subjectOf] of [
    ['/quotations/:id', quotationSubject],
    ['/bookings/:id', bookingSubject],
  ] as const) {
    app.get(`${path}/messages`, (c) => {
      const subject = subjectOf(c);
      const entries = (subject.talks.get(subject.id) ?? []).map((entry) => withAddresses(c, entry));
      return answer(c, { entries, enquiry: enquiryOf(c, subject), chat: statusOf(c, subject) });
    });

    app.post(`${path}/chat`, async (c) => {
      const subject = subjectOf(c);
      const { blockedReason } = statusOf(c, subject);
      if (blockedReason) refuse(409, blockedReason);
      const { body, files } = await replyIn(c);
      checkText(body, files.length);
      // Files are screened before a number is taken or an upload kept, so a refused reply leaves
      // nothing behind. Just the first refusal is told.
      const [refusal] = screenFiles(
        files.map(({ name, size, type }) => ({ uri: '', name, size, mime: type })),
      ).refusals;
      if (refusal) refuse(422, refusal);
      // Counted up before the files are awaited, so that two replies sent at once can't get the
      // same id.
      const _id = idOf('reply', ++chatsOf(c).replies);
      const entry: ConversationEntry = {
        _id,
        source: CHAT_SOURCE,
        entryKind: 'message',
        direction: 'outbound',
        communicationDate: nowOf(c),
        description: body,
        loggedBy: c.get('user')._id,
        loggedByName: personName(c.get('user')),
        attachments: await Promise.all(files.map((file, i) => kept(c, file, `${_id}-${i}`))),
      };
      // The newest comes first. The list is read again only now, after the files were awaited, so
      // a reply stored in the meantime isn't lost.
      subject.talks.set(subject.id, [entry, ...(subject.talks.get(subject.id) ?? [])]);
      return answer(c, withAddresses(c, entry), 201);
    });

    app.patch(`${path}/messages/:messageId`, async (c) => {
      const entry = messageFor(c, subjectOf(c), 'canEdit');
      const { body = '' } = await c.req.json();
      // The files still count, so the text of a message with attachments may be cleared.
      checkText(body, entry.attachments?.length ?? 0);
      return answer(c, withAddresses(c, Object.assign(entry, { description: body, edited: true })));
    });

    app.delete(`${path}/messages/:messageId`, (c) => {
      // The entry keeps its place in the list, emptied and marked, instead of being removed.
      Object.assign(messageFor(c, subjectOf(c), 'canDelete'), { deleted: true, description: '', attachments: [] });
      return answer(c, null);
    });

    app.put(`${path}/chat/settings`, async (c) => {
      const subject = subjectOf(c);
      const { mode } = await c.req.json();
      if (!['inherit', 'on', 'off'].includes(mode)) refuse(422, 'Choose how the chat is to work.');
      chatsOf(c).modes.set(subject.id, mode);
      // Worked out after the mode is set, as `inherit` doesn't tell by itself: on a draft the
      // answer says that the chat is off.
      const data = statusOf(c, subject);
      return c.json({ success: true, message: `The customer chat is ${data.enabled ? 'on' : 'off'}`, data });
    });
  }
};

/** What the addresses of attachments lead to: an upload, or a page that names the seeded file. */
export const chatFiles = new Hono<Env>().get('/:name', (c) => {
  // Seeded attachments have no upload, so they get a small PDF made from the name asked for.
  const upload = chatsOf(c).uploads.get(c.req.param('name'));
  return c.body(upload?.bytes ?? smallPdf([c.req.param('name')]), 200, {
    'content-type': upload?.mime ?? 'application/pdf',
  });
});
