/*
 * Shows a list of texts as removable chips, with a text input below them. The row keeps neither
 * the entries nor the typed text: both belong to the caller, who adds an entry through the input's
 * own props and takes one away in `onRemove`. Equal entries share one chip, because the text is
 * also its React key, and removing that chip drops all of its copies: taking "a" from a, b, a
 * leaves b.
 */
import type { ReactNode } from 'react';
import { Text, TextInput, type TextInputProps, View } from 'react-native';

import { useInputColours } from '@/ui/fields/useInputColours';
import type { MaterialIconName } from '@/ui/icons/MaterialIcon';
import { FieldRow } from '@/ui/rows/FieldRow';
import { RowLeadingIcon } from '@/ui/rows/RowLeadingIcon';

import { InputChip } from './InputChip';

/**
 * Whatever the input accepts passes through after the defaults, so a caller may replace the return
 * key or submit behaviour. Styling is left out because the row sets it.
 */
export interface ChipEntryRowProps extends Omit<TextInputProps, 'style' | 'className'> {
  icon: MaterialIconName;
  caption?: string;
  entries: readonly string[];
  /** Gets the entries that are left. */
  onRemove: (rest: string[]) => void;
  /** Under the input: suggestions. */
  children?: ReactNode;
}

/** Short texts as chips, and the input that adds the next. Its return key leaves the keyboard up. */
export function ChipEntryRow({ icon, caption, entries, onRemove, children, ...input }: ChipEntryRowProps) {
  const colours = useInputColours();
  return (
    <FieldRow>
      <View className="flex-row gap-4">
        <View className={caption ? 'pt-3' : 'pt-2.5'}>
          <RowLeadingIcon icon={icon} />
        </View>
        <View className="flex-1 gap-1">
          {!!caption && <Text className="type-body-sm text-on-surface-variant">{caption}</Text>}
          {entries.length > 0 && (
            <View className="flex-row flex-wrap gap-2 pt-1">
              {[...new Set(entries)].map((entry) => (
                <InputChip
                  key={entry}
                  label={entry}
                  onRemove={() => onRemove(entries.filter((other) => other !== entry))}
                />
              ))}
            </View>
          )}
          <TextInput
            {...colours}
            returnKeyType="done"
            submitBehavior="submit"
            {...input}
            className="type-body-lg min-h-11 px-0 text-on-surface web:outline-none"
          />
          {children}
        </View>
      </View>
    </FieldRow>
  );
}
