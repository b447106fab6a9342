import { StyleSheet, Text, View } from 'react-native';

import { AddressChip } from '@/ui/share/AddressChip';
import { AddressChips } from '@/ui/share/AddressChips';

import { type AddressEntry, committed, mistyped, withTyped } from './data/addressEntry';

export interface AddressLineProps {
  label: string;
  entry: AddressEntry;
  onChange: (entry: AddressEntry) => void;
  placeholder: string;
  disabled: boolean;
}

/** "To" or "Cc": the addresses as chips, and room to type the next. */
export function AddressLine({ label, entry, onChange, placeholder, disabled }: AddressLineProps) {
  const isWrong = !!mistyped(entry);
  return (
    <View
      className={`flex-row px-4 ${isWrong ? 'border-error' : 'border-outline-variant'}`}
      style={{ borderBottomWidth: StyleSheet.hairlineWidth }}
    >
      <Text className={`type-body-lg min-w-10 pt-4 pr-2 ${isWrong ? 'text-error' : 'text-caption'}`}>{label}</Text>
      <AddressChips
        label={`${label} address`}
        placeholder={placeholder}
        text={entry.text}
        disabled={disabled}
        onChangeText={(text) => onChange(withTyped(entry, text))}
        onCommit={() => onChange(committed(entry))}
      >
        {entry.chips.map((chip) => (
          <AddressChip
            key={chip.email}
            address={chip.email}
            hint={chip.source}
            disabled={disabled}
            onPress={() => onChange({ ...entry, chips: entry.chips.filter((other) => other !== chip) })}
          />
        ))}
      </AddressChips>
    </View>
  );
}
