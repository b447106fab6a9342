/*
 * Opens one sheet in four looks, one at a time. The open state holds the name of the look or null,
 * and the props of that look come from a table and are spread over the common ones. Twelve fields
 * make the content long.
 */
import { useState } from 'react';
import { ScrollView, Text, TextInput, View } from 'react-native';

import { Button } from '@/ui/buttons/Button';
import { dialog } from '@/ui/dialog/dialog';
import { Sheet, type SheetProps } from '@/ui/sheet/Sheet';
import { SheetField } from '@/ui/sheet/SheetField';

type Kind = 'page' | 'dialog' | 'panel' | 'guarded panel';

/**
 * A button is made for each key, so a new look needs only its name in Kind and an entry here. The
 * entries are spread last and would win over the title, subtitle or onClose if they set them.
 */
const LOOKS: Record<Kind, Partial<SheetProps>> = {
  page: { hint: 'The traveller gets a copy.', primary: { label: 'Send', onPress: () => {} } },
  dialog: { dialog: true, error: 'The e-mail address is missing.', primary: { label: 'Send', onPress: () => {} } },
  panel: {
    panel: { top: 36 },
    primary: { label: 'Share', loading: true, loadingLabel: 'Sharing…', onPress: () => {} },
  },
  'guarded panel': { panel: { top: 300 } },
};

export default function Sheets() {
  const [open, setOpen] = useState<Kind | null>(null);
  // All twelve inputs share this string, so typing in one changes the text of each.
  const [notes, setNotes] = useState('');
  const close = () => setOpen(null);
  // The sheet stays until Discard is pressed, as only that button calls close. It serves the
  // guarded panel alone; the other looks close at once.
  const askFirst = () =>
    dialog.alert('Discard your changes?', undefined, [
      { text: 'Keep editing', style: 'cancel' },
      { text: 'Discard', style: 'destructive', onPress: close },
    ]);

  return (
    <ScrollView contentContainerClassName="items-start gap-3 p-4 pt-8">
      <Text className="type-body-lg text-on-surface">{open ? `Open: ${open}` : 'Nothing open'}</Text>
      {(Object.keys(LOOKS) as Kind[]).map((kind) => (
        <Button key={kind} variant="outlined" label={`Open ${kind}`} onPress={() => setOpen(kind)} />
      ))}
      {open && (
        <Sheet
          visible
          title="Honeymoon in the Maldives and Sri Lanka, Mr and Mrs Venkataraghavan"
          subtitle="QT-2041 · 12 to 19 March"
          onClose={open === 'guarded panel' ? askFirst : close}
          {...LOOKS[open]}
        >
          {Array.from({ length: 12 }, (_, index) => `Note ${index + 1}`).map((label) => (
            <SheetField key={label} label={label} hint="Only your team sees this.">
              <TextInput
                aria-label={label}
                className="type-body-lg min-h-12 rounded-lg border border-outline px-3 text-on-surface"
                value={notes}
                onChangeText={setNotes}
              />
            </SheetField>
          ))}
          <View className="h-px bg-outline-variant" />
        </Sheet>
      )}
    </ScrollView>
  );
}
