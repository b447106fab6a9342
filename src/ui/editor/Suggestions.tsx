import { Pressable, ScrollView, Text } from 'react-native';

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
      {offered.map((value) => {
        const selected = value.toLowerCase() === held;
        return (
          <Pressable
            key={value}
            role="button"
            aria-label={value}
            aria-selected={selected}
            hitSlop={{ top: 6, bottom: 6 }}
            className={`min-h-8 justify-center rounded-lg px-3 ${selected ? 'bg-primary-container' : 'bg-surface-container-high active:opacity-80'}`}
            onPress={() => onPick(value)}
          >
            <Text
              className={`type-body-md ${selected ? 'font-medium text-on-primary-container' : 'text-on-surface-variant'}`}
            >
              {value}
            </Text>
          </Pressable>
        );
      })}
    </ScrollView>
  );
}
