/*
 * Shows the two notes of a booking, the operational ones above the internal ones. The operational
 * group is left out altogether when its text has no rich content, while the internal group stays
 * and leaves the placeholder to NotesBody.
 */
import { hasRichContent } from '@/core/text/richSource';
import type { Booking } from '@/records/bookings/Booking';
import { RowGroup } from '@/ui/rows/RowGroup';

import { Groups } from '../lines/Groups';
import { textContent } from '../lines/StoredText';
import { NoteRows, NotesBody } from './NotesBody';

export const BookingNotesView = ({ booking: { operationalNotes, internalNotes } }: { booking: Booking }) => (
  <Groups>
    {hasRichContent(textContent(operationalNotes)) && (
      <RowGroup
        title="Operational notes"
        footer="How this trip is to be run · for the desk, never shown to the traveller."
      >
        <NoteRows note={operationalNotes} />
      </RowGroup>
    )}
    <NotesBody notes={internalNotes} editor="Edit booking" />
  </Groups>
);
