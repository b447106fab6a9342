import { useEffect, useRef } from 'react';
import type { TextInput } from 'react-native';

import { decimalCharacters, percentCharacters } from '@/core/money/decimalCharacters';
import { TextField, type TextFieldProps } from '@/ui/fields/TextField';

import type { PaymentText } from './PaymentForm';
import type { PaymentFields } from './usePaymentForm';

export interface PaymentFieldProps extends Omit<TextFieldProps, 'value'> {
  fields: PaymentFields;
  field: PaymentText;
  /** Where the keyboard's key leads. */
  nextField?: PaymentText;
  /** Takes digits and points only. */
  decimal?: boolean;
  /** The same, with a comma as the decimal point. */
  percentage?: boolean;
}

/** One text of the payment form. The first wrong one takes the focus, which brings it into view. */
export function PaymentField({
  fields,
  field,
  nextField,
  percentage = false,
  decimal = percentage,
  editable = true,
  ...input
}: PaymentFieldProps) {
  const { form, errors, wanted, busy, set } = fields;
  const ref = useRef<TextInput>(null);
  useEffect(() => {
    if (wanted?.field === field) ref.current?.focus();
  }, [wanted, field]);

  return (
    <TextField
      ref={ref}
      next={nextField && { current: { focus: () => fields.focus(nextField) } }}
      keyboardType={decimal ? 'decimal-pad' : 'default'}
      {...input}
      value={form[field]}
      error={errors[field]}
      editable={editable && !busy}
      onChangeText={(text) => set(field, percentage ? percentCharacters(text) : decimal ? decimalCharacters(text) : text)}
    />
  );
}
