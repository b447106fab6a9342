import { create } from 'zustand';

import { onWipe } from '@/core/session/wipeLocalData';
import { snackbar } from '@/core/snackbar/snackbar';
import { kv } from '@/core/store/kv';
import type { EditSession } from './EditSession';
import { blankDraft, type QuotationDraft } from './QuotationDraft';
import { type SavedDraft, upgradeDraft } from './upgradeDraft';

const KEY = 'quotation-builder.draft';
const VERSION = 11;

/** Pictures that are being made: days by their key, also those of a draft that is set aside. */
type DraftImageJob = { pending: string[]; failures: Record<string, string> };
const NO_IMAGE_JOB: DraftImageJob = { pending: [], failures: {} };

export type BuilderState = {
  /** The new quotation, or the copy being edited of a stored one. */
  draft: QuotationDraft | null;
  /** Present while a stored quotation is edited. */
  editing: EditSession | null;
  /** The new quotation that such an edit set aside. */
  parked: QuotationDraft | null;
  imageJob: DraftImageJob;
  /** A new draft is being filled in from an enquiry or a customer. */
  prefilling: boolean;

  start: (draft: QuotationDraft) => void;
  /** Takes the place of the draft with the same start as `replaced`, open or set aside. */
  putBack: (draft: QuotationDraft, replaced?: QuotationDraft) => void;
  /** Replaces whole fields; without a draft it begins one. */
  patch: (fields: Partial<QuotationDraft>) => void;
  discard: () => void;
  beginEdit: (session: EditSession, draft: QuotationDraft) => void;
  endEdit: () => void;
  setImageJob: (change: (job: DraftImageJob) => DraftImageJob) => void;
  setPrefilling: (prefilling: boolean) => void;
};

type DraftState = Pick<BuilderState, 'draft' | 'editing' | 'parked'>;

/** The new quotation, whatever is being edited. */
export function newDraftOf({ draft, editing, parked }: DraftState): QuotationDraft | null {
  return editing ? parked : draft;
}

/** What the app fills in by itself, and the number of the package that happens to be open. */
const FILLED_IN: readonly string[] = ['v', 'startedAt', 'leadId', 'leadRef', 'validUntil', 'packageId'];
const BLANK = Object.entries(blankDraft()).filter(([field]) => !FILLED_IN.includes(field));

/** Whether a draft holds anything that somebody would have to enter again. */
export function hasWork(draft: QuotationDraft | null): boolean {
  if (!draft) return false;
  const untouched: Record<string, unknown> = { ...draft.prefilled };
  return BLANK.some(([field, blank]) => {
    const held = draft[field as keyof QuotationDraft];
    const begun = untouched[field] ?? blank;
    return held !== begun && JSON.stringify(held) !== JSON.stringify(begun);
  });
}

let isSaved = true;

/** The phone refuses when it has no room left. Typing goes on all the same, and the user is told once. */
function save(draft: QuotationDraft | null): void {
  try {
    kv.set(KEY, JSON.stringify({ state: { draft }, version: VERSION }));
    isSaved = true;
  } catch {
    if (isSaved) snackbar('No room on the phone to save this draft. It is lost when the app closes.');
    isSaved = false;
  }
}

/** What can't be read counts as no draft: it must never keep the app from starting. */
function load(): QuotationDraft | null {
  try {
    const { state, version } = JSON.parse(kv.getString(KEY) ?? '{}') as {
      state?: { draft?: SavedDraft | null } | null;
      version?: unknown;
    };
    // Leaves a draft of this version as it is.
    const draft = typeof state?.draft === 'object' ? upgradeDraft(state.draft) : null;
    if (draft && version !== VERSION) save(draft);
    return draft;
  } catch {
    return null;
  }
}

export const useBuilder = create<BuilderState>((set) => ({
  draft: load(),
  editing: null,
  parked: null,
  imageJob: NO_IMAGE_JOB,
  prefilling: false,

  start: (draft) => set({ draft }),
  putBack: (draft, replaced = draft) =>
    set(({ parked }) => (parked?.startedAt === replaced.startedAt ? { parked: draft } : { draft })),
  patch: (fields) => set(({ draft }) => ({ draft: { ...(draft ?? blankDraft()), ...fields } })),
  discard: () => set({ draft: null, imageJob: NO_IMAGE_JOB }),
  beginEdit: (editing, draft) => set((state) => ({ editing, draft, parked: newDraftOf(state) })),
  endEdit: () => set(({ editing, parked }) => (editing ? { editing: null, draft: parked, parked: null } : {})),
  setImageJob: (change) => set(({ imageJob }) => ({ imageJob: change(imageJob) })),
  setPrefilling: (prefilling) => set({ prefilling }),
}));

// An edit of a stored quotation is never saved: the phone keeps the new quotation that it set aside.
useBuilder.subscribe((state, before) => {
  const draft = newDraftOf(state);
  if (draft !== newDraftOf(before)) save(draft);
});

onWipe(({ keepsUnfinished }) => {
  const { endEdit, discard, setImageJob, setPrefilling } = useBuilder.getState();
  endEdit();
  if (!keepsUnfinished) discard();
  setImageJob(() => NO_IMAGE_JOB);
  setPrefilling(false);
});
