import { useState } from 'react';

import { withoutAbbreviationPoint } from '@/core/money/decimalCharacters';

import { TextField, type TextFieldProps } from './TextField';

export interface AmountFieldProps
  extends Pick<TextFieldProps, 'label' | 'helper' | 'error' | 'editable' | 'notchColor'> {
  /** 0 shows as an empty field. */
  value: number | string | null | undefined;
  onChange: (amount: number) => void;
  allowNegative?: boolean;
  /** A typed comma is its decimal point. In an amount it parts the thousands. */
  isPercentage?: boolean;
  /** Told instead of `onChange` when the field is emptied. */
  onBlank?: () => void;
}

/** A field for a number. What is being typed stands as it is, so that "12." or "1,250.50" can be typed at all. */
export function AmountField({
  value,
  onChange,
  allowNegative = false,
  isPercentage = false,
  onBlank,
  ...field
}: AmountFieldProps) {
  const held = Number(value) === 0 ? '' : String(value ?? '');
  /** Null without the focus. */
  const [typed, setTyped] = useState<string | null>(null);

  const edit = (text: string) => {
    const kept = withoutAbbreviationPoint(text).replace(allowNegative ? /[^\d.,-]/g : /[^\d.,]/g, '');
    setTyped(kept);
    if (kept === '' && onBlank) return onBlank();
    const amount = Number(kept.replaceAll(',', isPercentage ? '.' : ''));
    onChange(Number.isFinite(amount) ? amount : 0);
  };

  return (
    <TextField
      {...field}
      value={typed ?? held}
      // Android has no "numbers-and-punctuation" and would show letters; its "numeric" has the minus sign.
      keyboardType={allowNegative ? 'numeric' : 'decimal-pad'}
      onChangeText={edit}
      onFocus={() => setTyped(held)}
      onBlur={() => setTyped(null)}
    />
  );
}
