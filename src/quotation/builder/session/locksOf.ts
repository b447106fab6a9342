import type { EditLock, EditSession } from '@/quotation/draft/EditSession';
import { BUILDER_TABS, type EditSection } from '@/quotation/draft/quotationTabs';

/** The part of a quotation that each tab edits. None is "validity": that lock concerns one field of the overview. */
export const TAB_SECTION: Readonly<Record<string, EditSection>> = Object.fromEntries(
  BUILDER_TABS.map(({ key, section }) => [key, section]),
);

export const LOCK_ACTION_LABELS = {
  reopen: 'Reopen quotation',
  extend: 'Extend validity',
  open_booking: 'Open booking',
} as const;

type SectionEntry = { editable?: boolean | null; reason?: string | null; action?: string | null };
type Policy = { sections?: Readonly<Record<string, SectionEntry | null | undefined>> | null };

const lockOf = ({ reason, action }: SectionEntry): EditLock => ({
  reason: reason || 'This part of the quotation cannot change now.',
  action: action && Object.hasOwn(LOCK_ACTION_LABELS, action) ? (action as EditLock['action']) : null,
});

/** The sections that the service's edit policy closes. */
export function locksOf(policy?: Policy | null): EditSession['locks'] {
  const sections = Object.entries(policy?.sections ?? {});
  return Object.fromEntries(
    sections.flatMap(([name, entry]) => (entry && !entry.editable ? [[name, lockOf(entry)]] : [])),
  );
}
