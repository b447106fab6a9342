import { isAxiosError } from 'axios';
import { useState } from 'react';
import { createStore, type StoreApi } from 'zustand';

import { api } from '@/core/api/api';
import { AnswerError } from '@/core/api/apiErrors';
import { lostAnswerText } from '@/core/api/rereadIfLost';
import { fieldByField, itemByItem } from '@/core/values/mergeValues';
import { bookingPath } from '@/records/bookings/bookingQueries';

import type { ConfirmationContent, ConfirmationRecord, ContentSource, DocumentRequirement } from './ConfirmationRecord';
import { confirmationApi, confirmationError } from './confirmationApi';
import { contentKey } from './confirmationVocabulary';

export type SaveOutcome = { ok: boolean; message?: string };

export interface ConfirmationDraft {
  /** The last record that could be read. */
  data: ConfirmationRecord | null;
  loadError: string;
  /** As the agent has edited it. */
  content: ConfirmationContent;
  /** The content last read or saved: what differs from it is the agent's. */
  saved: ConfirmationContent;
  source: ContentSource;
  saving: boolean;
  /** Keeps what was edited, and follows the record in all else. None of these rejects. */
  load: () => Promise<void>;
  setContent: (content: ConfirmationContent) => void;
  saveForBooking: () => Promise<SaveOutcome>;
  saveForAgency: () => Promise<SaveOutcome>;
  revertToAgency: () => Promise<SaveOutcome>;
}

export const isChanged = ({ content, saved }: ConfirmationDraft): boolean => contentKey(content) !== contentKey(saved);

const mergeContent = fieldByField<ConfirmationContent>({
  sections: fieldByField(),
  documents: itemByItem(fieldByField<DocumentRequirement>({}, [['action', 'dueDays']])),
});

const OLDER_SERVICE =
  'The server is running an older version of this feature. Restart or update the backend, then try again.';

function readError(error: unknown): string {
  if (error instanceof AnswerError) return error.message;
  return isAxiosError(error) && error.response
    ? confirmationError(error, `The booking could not be loaded (${error.response.status}).`)
    : 'The server could not be reached.';
}

type Saved = { content?: ConfirmationContent | null; source?: ContentSource | null };

function createConfirmationDraft(bookingId: string): StoreApi<ConfirmationDraft> {
  const ownContent = bookingPath(bookingId, '/confirmation-content');
  let reads = 0;

  return createStore<ConfirmationDraft>((set, get) => {
    const readRecord = async () => {
      const data = await confirmationApi.read(bookingId);
      if (!data?.content || !data.readiness) throw new AnswerError(OLDER_SERVICE);
      return data;
    };

    const take = (data: ConfirmationRecord) => {
      const current = data.content.current ?? {};
      const { saved, content } = get();
      set({
        data,
        loadError: '',
        source: data.content.source ?? 'default',
        saved: current,
        content: mergeContent(saved, content, current) as ConfirmationContent,
      });
    };

    const load = async () => {
      const read = ++reads;
      try {
        const data = await readRecord();
        if (read === reads) take(data);
      } catch (error) {
        if (read === reads) set({ loadError: readError(error) });
      }
    };

    const save = async (write: (content: ConfirmationContent) => Promise<Saved>, fallback: string) => {
      const sent = get().content;
      set({ saving: true });
      try {
        const { content, source } = await write(sent);
        if (content) {
          const isEditedSince = get().content !== sent;
          set({ saved: content, ...(source && { source }), ...(!isEditedSince && { content }) });
        }
        await load();
        return { ok: true };
      } catch (error) {
        return { ok: false, message: lostAnswerText(error) ?? confirmationError(error, fallback) };
      } finally {
        set({ saving: false });
      }
    };

    const put = async (path: string, content: ConfirmationContent): Promise<Saved['content']> =>
      (await api.put(path, { content })).data?.data?.content;

    return {
      data: null,
      loadError: '',
      content: {},
      saved: {},
      source: 'default',
      saving: false,
      load,
      setContent: (content) => set({ content }),
      saveForBooking: async () => {
        set({ saving: true });
        reads += 1;
        try {
          // A colleague may have saved since.
          take(await readRecord());
        } catch (error) {
          set({ saving: false });
          return { ok: false, message: `Nothing has been saved. ${readError(error)}` };
        }
        return save(
          async (content) => ({ content: await put(ownContent, content), source: 'booking' }),
          'Could not save for this booking.',
        );
      },
      saveForAgency: () =>
        save(async (sent) => {
          const content = await put('/settings/booking/customer-confirmation', sent);
          // A booking with content of its own keeps it.
          return get().source === 'booking' ? {} : { content, source: 'agency' };
        }, 'Could not save the agency default.'),
      revertToAgency: () =>
        save(async () => (await api.delete(ownContent)).data?.data ?? {}, 'Could not go back to the agency default.'),
    };
  });
}

/** The working copy of one booking's confirmation. It lives outside the cache, for as long as its sheet is open. */
export function useConfirmationDraft(bookingId: string): StoreApi<ConfirmationDraft> {
  const [store] = useState(() => createConfirmationDraft(bookingId));
  return store;
}
