import { Chip } from './Chip';

export interface SuggestionChipProps {
  label: string;
  onPress: () => void;
}

/** Offers a value that a tap fills in. */
export const SuggestionChip = (props: SuggestionChipProps) => <Chip {...props} />;
