/*
 * Renders a stored note as a document row, followed by a row that tells when and by whom it was
 * written. NotesBody wraps this in a titled group and falls back to a placeholder that names the
 * editor. NoteRows makes no such check, so a caller that uses it directly decides beforehand
 * whether there is content.
 */
import { formatDateTime } from '@/core/dates/formatDate';
import { personName } from '@/core/text/personName';
import { hasRichContent } from '@/core/text/richSource';
import type { Stored } from '@/core/values/Stored';
import { RowGroup } from '@/ui/rows/RowGroup';
import { ValueRow } from '@/ui/rows/ValueRow';

import { type StoredText, textContent } from '../lines/StoredText';
import { DocumentRow } from '../policy/DocumentRow';

type Updater = Stored<{ name: string; firstName: string; lastName: string }>;
type Note = StoredText<Stored<{ lastUpdated: string; updatedBy: Updater | string }>>;

export const NotesBody = ({ notes, editor }: { notes: Note; editor: string }) => (
  <RowGroup title="Internal notes" footer="For your team only · never shown to the customer.">
    {hasRichContent(textContent(notes)) ? (
      <NoteRows note={notes} />
    ) : (
      <ValueRow
        icon="sticky-note-2"
        label="Notes"
        placeholder="No internal notes recorded"
        supporting={`Notes added under ${editor} appear here, visible only to your team.`}
      />
    )}
  </RowGroup>
);

/** A note, and when and by whom it was last written, as far as that is known. */
export function NoteRows({ note }: { note: Note }) {
  // A bare string, null or undefined carries no stamp: the empty object makes both fields
  // undefined.
  const { lastUpdated, updatedBy } = (typeof note === 'object' && note) || {};
  const when = formatDateTime(lastUpdated);
  // A string in `updatedBy` is not shown as a name. Null counts as an object here, so personName
  // receives it and has to return a string for the trim.
  const name = typeof updatedBy === 'object' ? updatedBy?.name?.trim() || personName(updatedBy).trim() : '';
  return (
    <>
      <DocumentRow content={textContent(note)} />
      {!!when && <ValueRow icon="history" label="Last updated" value={when} supporting={name && `by ${name}`} />}
    </>
  );
}
