import { Pressable, Text } from 'react-native';

export interface SuggestionChipProps {
  label: string;
  onPress: () => void;
}

/** Offers a value that a tap fills in. */
export function SuggestionChip({ label, onPress }: SuggestionChipProps) {
  return (
    <Pressable
      role="button"
      aria-label={label}
      hitSlop={6}
      className="min-h-8 max-w-full justify-center rounded-lg bg-surface-container-high px-3 py-1.5 active:bg-primary-container"
      onPress={onPress}
    >
      <Text className="type-label-lg text-on-surface-variant">{label}</Text>
    </Pressable>
  );
}
