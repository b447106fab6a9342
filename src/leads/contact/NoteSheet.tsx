/*
 * Collects an internal note for one lead and saves it. The text and the importance flag are local
 * state; the trimmed text decides whether the button is enabled, whether the sheet counts as typed
 * in, and what is sent. Saving runs through the submit helper, which is given onClose and the
 * message to show on success.
 */
import { useState } from 'react';

import { useAddNote } from '@/records/leads/leadWrites';
import { ActSheet } from '@/ui/act/ActSheet';
import { CheckRow } from '@/ui/act/CheckRow';
import { useSubmit } from '@/ui/act/useSubmit';
import { NoteField } from '@/ui/fields/NoteField';
import { SheetField } from '@/ui/sheet/SheetField';

import type { LeadSheetProps } from '../LeadSheetRequest';

export function NoteSheet({ lead, onClose }: LeadSheetProps) {
  const [text, setText] = useState('');
  const [isImportant, setImportant] = useState(false);
  const { mutateAsync } = useAddNote(lead._id ?? '');
  const act = useSubmit(onClose);

  // Blanks alone count as no note: "   " trims to "", so the button stays disabled and typed stays
  // false.
  const note = text.trim();
  const add = () => act.submit(() => mutateAsync({ note, isImportant }), { success: 'Note added' });

  return (
    <ActSheet
      act={act}
      title="Add a note"
      typed={!!note}
      onClose={onClose}
      hint="Internal only — the customer never sees this."
      primary={{ label: 'Add note', loadingLabel: 'Adding…', disabled: !note, onPress: add }}
    >
      <SheetField label="Note">
        <NoteField
          label="Note"
          autoFocus
          maxLength={2000}
          placeholder="e.g. Anita wants to move the dates to the first week of January"
          value={text}
          onChangeText={setText}
        />
      </SheetField>
      <CheckRow
        title="Flag as important"
        detail="Stands out on the Activity tab"
        checked={isImportant}
        onChange={setImportant}
      />
    </ActSheet>
  );
}
