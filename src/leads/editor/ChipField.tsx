import { ChoiceChips, type ChoiceChipsProps } from '@/ui/fields/ChoiceChips';
import { ChoiceField } from '@/ui/fields/ChoiceField';

export interface ChipFieldProps extends Omit<ChoiceChipsProps<string>, 'accessibilityLabel'> {
  label: string;
  /** A press on the chosen chip takes the choice back. */
  clears?: boolean;
}

export const ChipField = ({ label, options, value, onChange, clears = false }: ChipFieldProps) => (
  <ChoiceField label={label}>
    <ChoiceChips
      options={options}
      value={value}
      onChange={(pressed) => onChange(clears && pressed === value ? '' : pressed)}
    />
  </ChoiceField>
);
