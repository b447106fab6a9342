/*
 * Takes a free description, an operator and a capacity for a line that has no vehicle to pick,
 * under the name and hint of its mode. The description is kept in vehicleName. Edits go through
 * the editor's `set` as plain field values.
 */
import { View } from 'react-native';

import { toCapacity } from '@/models/transport/chargeable';
import { getMode } from '@/models/transport/getMode';
import { TextField } from '@/ui/fields/TextField';
import { SheetField } from '@/ui/sheet/SheetField';

import { descriptionExample } from './sheetTexts';
import type { LineEditor } from './useLineEditor';

/** What moves, where it is no cab. */
export function TransferBlock({ editor: { line, set } }: { editor: LineEditor }) {
  const { label, hint } = getMode(line.mode);
  // Capacity is a number or nothing on the line but text in the field, so an absent one shows as
  // blank. Non-digits are stripped before toCapacity reads it: "12 seats" is passed on as "12".
  return (
    <SheetField label={`${label} details`} hint={hint}>
      <View className="gap-4 pt-1">
        <TextField
          label="Description"
          value={line.vehicleName}
          helper={descriptionExample(line)}
          onChangeText={(vehicleName) => set({ vehicleName })}
        />
        <TextField
          label="Operator"
          autoCapitalize="words"
          value={line.provider}
          helper="e.g. Coral Atoll Airways"
          onChangeText={(provider) => set({ provider })}
        />
        <TextField
          label="Capacity"
          keyboardType="number-pad"
          value={String(line.capacity ?? '')}
          helper="Seats, optional."
          onChangeText={(text) => set({ capacity: toCapacity(text.replace(/\D/g, '')) })}
        />
      </View>
    </SheetField>
  );
}
