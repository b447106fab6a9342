import { decimalCharacters } from '@/core/money/decimalCharacters';
import { TextField } from '@/ui/fields/TextField';

import type { QuotationRecord } from '../../data/QuotationRecord';

export interface AmountInputProps {
  quotation: QuotationRecord;
  text: string;
  onChange: (text: string) => void;
}

/** An amount in the quotation's currency, kept as it was typed. */
export const AmountInput = ({ quotation, text, onChange }: AmountInputProps) => (
  <TextField
    label={`Amount (${quotation.currency?.baseCurrency ?? ''})`}
    keyboardType="decimal-pad"
    value={text}
    onChangeText={(typed) => onChange(decimalCharacters(typed))}
  />
);
