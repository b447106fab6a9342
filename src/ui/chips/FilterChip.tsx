import { Chip } from './Chip';

export interface FilterChipProps {
  label: string;
  selected: boolean;
  onPress: () => void;
}

/** One option of a single choice. Pressing the chosen one reports it again: only the caller can clear a choice. */
export const FilterChip = (props: FilterChipProps) => <Chip role="radio" {...props} />;
