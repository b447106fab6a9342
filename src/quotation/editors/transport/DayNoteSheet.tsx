/*
 * Edits the note of one day in a sheet. Typing changes a local draft only, which reaches the
 * caller when the save button is pressed; closing the sheet any other way drops it.
 */
import { useState } from 'react';

import { NoteField } from '@/ui/fields/NoteField';
import { Sheet } from '@/ui/sheet/Sheet';
import { SheetField } from '@/ui/sheet/SheetField';

export interface DayNoteSheetProps {
  day: number;
  value: string;
  /** Notes are stored on the lines that start on their day. */
  hasLines: boolean;
  subject?: 'quotation' | 'booking';
  onSave: (text: string) => void;
  onClose: () => void;
}

export function DayNoteSheet({ day, value, hasLines, subject = 'quotation', onSave, onClose }: DayNoteSheetProps) {
  // The stored note only seeds the draft: a value that changes while the sheet is mounted does not
  // replace what is being typed.
  const [text, setText] = useState(value);
  const save = () => {
    // The text goes out as typed, spaces included, and may be empty.
    onSave(text);
    onClose();
  };
  const hint = hasLines
    ? 'e.g. Airport pickup, resort transfer, full-day sightseeing. Printed with this day’s transport.'
    : `e.g. Airport pickup, resort transfer. Kept with the ${subject} once a line starts on this day.`;
  return (
    <Sheet visible dialog title={`Day ${day}`} primary={{ label: 'Save note', onPress: save }} onClose={onClose}>
      <SheetField label="What moves this day" hint={hint}>
        <NoteField value={text} maxLength={2000} onChangeText={setText} />
      </SheetField>
    </Sheet>
  );
}
