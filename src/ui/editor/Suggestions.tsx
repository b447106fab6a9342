import { ScrollView } from 'react-native';

import { Chip } from '@/ui/chips/Chip';

export interface SuggestionsProps {
  values: readonly string[];
  /** What the field holds now. */
  current?: string | null;
  /** Also called for the suggestion that the field holds already. */
  onPick: (value: string) => void;
}

/** Values under a text field that a tap fills in. */
export function Suggestions({ values, current, onPick }: SuggestionsProps) {
  const offered = [...new Set(values.map((value) => value.trim()))].filter(Boolean);
  if (offered.length === 0) return null;
  const held = current?.trim().toLowerCase();
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      // Tall enough for the chips' touch area, which a scroll view cuts off at its edge.
      contentContainerClassName="gap-2 py-1.5"
    >
      {offered.map((value) => (
        <Chip key={value} label={value} selected={value.toLowerCase() === held} onPress={() => onPick(value)} />
      ))}
    </ScrollView>
  );
}
