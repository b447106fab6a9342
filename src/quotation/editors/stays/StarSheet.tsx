/*
 * Lets the user choose a star rating from a list of string values. '0' stands for unrated in both
 * directions: null or undefined selects it, and picking it reports null.
 */
import { STAR_OPTIONS } from '@/quotation/draft/optionTables';
import { ChoiceSheet } from '@/ui/sheet/ChoiceSheet';

export interface StarSheetProps {
  stars: number | null | undefined;
  /** Null for an unrated hotel. */
  onPick: (stars: number | null) => void;
  onClose: () => void;
}

const OPTIONS = STAR_OPTIONS.map(({ value }) => ({ value, label: value === '0' ? 'Unrated' : `${value}-star` }));

export const StarSheet = ({ stars, onPick, onClose }: StarSheetProps) => (
  <ChoiceSheet
    visible
    title="Star rating"
    options={OPTIONS}
    value={String(stars || 0)}
    onSelect={(value) => onPick(Number(value) || null)}
    onClose={onClose}
  />
);
