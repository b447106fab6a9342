/*
 * Sends changes to leads and brings the cached queries in line with them. Writes to an existing
 * lead share one path: send, unwrap the answer, merge the returned lead into the caches, then read
 * again what depends on it. History entries and new leads also pass through a send-once step that
 * can look for an already stored copy, since repeating them would add a second one. Archiving and
 * saving have mutations of their own, as the one takes a lead away and the other may start without
 * an id.
 */
import { type QueryClient, type QueryKey, useMutation, useQueryClient } from '@tanstack/react-query';
import { api } from '@/core/api/api';
import { findCreated } from '@/core/api/findCreated';
import { changeInLists } from '@/core/api/pagedLists';
import { readData } from '@/core/api/readData';
import { KEY_ROOTS, refresh } from '@/core/api/refresh';
import { rereadIfLost } from '@/core/api/rereadIfLost';
import { useSendOnce } from '@/core/api/useSendOnce';
import { joined } from '@/core/text/joined';

import type { Lead } from './Lead';
import { fetchLead, fetchLeadActivity, leadKeys, leadPath } from './leadQueries';

/** What the service says of a write. */
export type LeadWriteResult = {
  /**
   * When this is absent or null nothing is merged, and the new values come from the refresh alone.
   */
  lead?: Lead | null;
  /** This write was the agency's first answer to the enquiry. */
  firstResponse?: boolean;
  firstResponseMinutes?: number;
  message?: string;
};

/**
 * What a write can change beyond the lead itself. The key of the lists is a prefix and covers each
 * search and chip.
 */
const DESK: readonly QueryKey[] = [leadKeys.lists(), leadKeys.summary, KEY_ROOTS.dashboard];

/** Shows the lead as the write left it, and reads again all that may have changed with it. */
function takeOver(client: QueryClient, leadId: string, lead: Lead | null | undefined): void {
  if (lead) {
    // Merging keeps cached fields that the answer leaves out. With nothing cached yet, the answer
    // alone becomes the record.
    client.setQueryData<Lead>(leadKeys.detail(leadId), (cached) => ({ ...cached, ...lead }));
    changeInLists<Lead>(client, leadKeys.lists(), leadId, (listed) => ({ ...listed, ...lead }));
  }
  // Comes after the merge, so screens already show the new values while these reads run, and
  // happens even without a lead.
  refresh(client, leadKeys.detail(leadId), leadKeys.activity(leadId), ...DESK);
}

/**
 * `also` is one more key to refresh, such as the staff list after an assignment.
 */
function useLeadWrite<Body = void>(leadId: string, send: (body: Body) => Promise<{ data: unknown }>, also?: QueryKey) {
  const client = useQueryClient();
  // Serves both a normal answer and a lost one; called without a lead it only refreshes.
  const show = (lead?: Lead | null) => {
    takeOver(client, leadId, lead);
    if (also) refresh(client, also);
  };
  return useMutation({
    mutationFn: async (body: Body): Promise<LeadWriteResult> => {
      // A refusal such as a 403 still rejects, so onSuccess is not run for it.
      const answer = await send(body).catch(rereadIfLost(show));
      // The service wraps its result as { data, message }. The outer message is put in last and
      // replaces one inside data.
      const { data, message } = answer.data as { data?: LeadWriteResult; message?: string };
      return { ...data, message };
    },
    onSuccess: ({ lead }) => show(lead),
  });
}

/** Adds a line to the lead's history: once, also when its answer is lost. */
function useLeadEntry<Body extends object>(
  leadId: string,
  step: string,
  search: (body: Body) => () => Promise<unknown>,
  always?: object,
) {
  const sendOnce = useSendOnce<{ data: unknown }>();
  // Rebuilds the nesting of a real answer around the lead as now stored, so that useLeadWrite
  // unwraps both alike. Such a result has no message and no firstResponse.
  const asAnswered = async () => ({ data: { data: { lead: await fetchLead(leadId) } } });
  return useLeadWrite(leadId, (body: Body) => {
    // Made anew for each write, because it has to match this body.
    const find = search(body);
    return sendOnce({
      body,
      // Fixed fields are spread last and win over the body's; a logged contact is thus outbound in
      // each case.
      send: () => api.post(leadPath(leadId, step), { ...body, ...always }),
      // Undefined tells sendOnce that no stored entry was found.
      findStored: async () => ((await find()) ? asAnswered() : undefined),
    });
  });
}

export type ContactLog = { method: string; outcome: string; note?: string };

/**
 * A stored contact is recognised by outcome and note, a missing note counting as an empty one. The
 * method is not compared: what is sent as 'phone' comes back as type 'call'.
 */
export const useLogContact = (leadId: string) =>
  useLeadEntry(
    leadId,
    '/contact',
    ({ outcome, note = '' }: ContactLog) =>
      findCreated(
        () => fetchLeadActivity(leadId),
        (entry) => entry.outcome === outcome && (entry.description ?? '') === note,
      ),
    { direction: 'outbound' },
  );

export type RecordedMessage = {
  method: string;
  direction: 'outbound' | 'inbound';
  body: string;
  /** Of an e-mail. */
  subject?: string;
  /** An ISO date-time; null for no follow-up. */
  followUpDate: string | null;
};

/**
 * Recognised by method and exact text; direction, subject and follow-up date play no part.
 */
export const useRecordMessage = (leadId: string) =>
  useLeadEntry(leadId, '/messages', ({ method, body }: RecordedMessage) =>
    findCreated(
      () => fetchLeadActivity(leadId),
      ({ type, description }) => type === method && description === body,
    ),
  );

export const useMoveStage = (leadId: string) =>
  useLeadWrite(leadId, (move: { status: string; reason?: string }) => api.patch(leadPath(leadId, '/status'), move));

export type LostLead = {
  lostReason: string;
  lostReasonDetails?: string;
  lostToCompetitor?: string;
  /** An ISO date-time at which the lead comes back to the desk. */
  reengageAt?: string;
};

export const useMarkLost = (leadId: string) =>
  useLeadWrite(leadId, (lost: LostLead) => api.post(leadPath(leadId, '/lost'), lost));

/** The date is a day key. */
export const useScheduleFollowUp = (leadId: string) =>
  useLeadWrite(leadId, (followUp: { followUpDate: string; followUpReason?: string }) =>
    api.post(leadPath(leadId, '/follow-up'), followUp),
  );

/**
 * Gives notes their time as createdAt, the form in which they are handed to findCreated.
 */
const notesOf = async (leadId: string) =>
  ((await fetchLead(leadId)).internalNotes ?? []).map(({ note, addedAt }) => ({ note, createdAt: addedAt }));

/**
 * Only the text is compared, not whether the note is marked important.
 */
export const useAddNote = (leadId: string) =>
  useLeadEntry(leadId, '/notes', ({ note }: { note: string; isImportant: boolean }) =>
    findCreated(
      () => notesOf(leadId),
      (stored) => stored.note === note,
    ),
  );

export const useSaveQualification = (leadId: string) =>
  useLeadWrite(leadId, (checklist: { qualificationCriteria: Readonly<Record<string, boolean>> }) =>
    api.patch(leadPath(leadId, '/qualification'), checklist),
  );

/** To a member of the staff, or with null back to the pool. */
export const useAssignLead = (leadId: string) =>
  useLeadWrite(
    leadId,
    (owner: { assignedTo: string | null }) => api.patch(leadPath(leadId, '/assign'), owner),
    leadKeys.assignable,
  );

export function useArchiveLead(leadId: string) {
  const client = useQueryClient();
  return useMutation({
    mutationFn: async (): Promise<void> => {
      await api.delete(leadPath(leadId)).catch(rereadIfLost(() => refresh(client, leadKeys.detail(leadId), ...DESK)));
    },
    onSuccess: () => {
      const queryKey = leadKeys.detail(leadId);
      // Drops the record only where no mounted component uses it. An open one is just marked stale
      // by the next call.
      client.removeQueries({ queryKey, type: 'inactive' });
      // The lead's own screen, about to close, would read a lead that is gone were its record removed under it.
      void client.invalidateQueries({ queryKey, refetchType: 'none' });
      // Without a function to change the row, the lead is taken out of the cached lists.
      changeInLists(client, leadKeys.lists(), leadId);
      refresh(client, ...DESK);
    },
  });
}

type Enquirer = Pick<Lead, 'name' | 'phone' | 'email'>;

/**
 * Name, phone and email together, in lower case, so that a difference in capitals does not hide a
 * stored lead.
 */
const identity = ({ name, phone, email }: Enquirer) => joined([name, phone, email]).toLowerCase();

/**
 * Narrows the search by name to the first 20 hits; identity then picks the exact one.
 */
const leadsNamed = async ({ name }: Enquirer) =>
  (await readData<{ leads: Lead[] }>('/leads', { search: name?.trim(), page: 1, limit: 20 })).leads;

/** Creates a lead, or saves the one with the id. */
export function useSaveLead(leadId?: string | null) {
  const client = useQueryClient();
  const sendOnce = useSendOnce<Lead | undefined>();
  const create = (body: Enquirer) =>
    sendOnce({
      body,
      send: async () => (await api.post('/leads', body)).data.data?.lead,
      findStored: findCreated(
        () => leadsNamed(body),
        (stored) => identity(stored) === identity(body),
      ),
    });
  // Goes out without the send-once step: it names its lead by id, so a repeat creates no second
  // one.
  const update = async (id: string, body: Enquirer): Promise<Lead | undefined> =>
    (await api.patch(leadPath(id), body)).data.data?.lead;
  const show = (lead?: Lead) => {
    // A new lead's id is known only from the answer; for a saved one the hook's own id stands in
    // when the answer brings no lead.
    const savedId = lead?._id ?? leadId;
    // A create without an answer leaves no id to merge under, so only the lists, summary and
    // dashboard are read again.
    if (savedId) takeOver(client, savedId, lead);
    else refresh(client, ...DESK);
  };
  return useMutation({
    // A null, missing or empty id means a new lead.
    mutationFn: (body: Enquirer) => (leadId ? update(leadId, body) : create(body)).catch(rereadIfLost(show)),
    onSuccess: (lead) => show(lead),
  });
}
