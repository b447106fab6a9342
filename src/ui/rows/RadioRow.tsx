import { ValueRow, type ValueRowProps } from './ValueRow';

export interface RadioRowProps extends Pick<ValueRowProps, 'label' | 'supporting'> {
  value: string;
  chosen: boolean;
  onPress: () => void;
}

/** One of the rows of a group from which one is chosen. */
export const RadioRow = ({ chosen, ...row }: RadioRowProps) => (
  <ValueRow
    {...row}
    icon={chosen ? 'radio-button-checked' : 'radio-button-unchecked'}
    tone={chosen ? 'brand' : 'muted'}
    accessibilityLabel={chosen ? `${row.value}, chosen` : row.value}
  />
);
