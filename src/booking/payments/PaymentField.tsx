import { useEffect, useRef } from 'react';
import type { TextInput } from 'react-native';

import { TextField, type TextFieldProps } from '@/ui/fields/TextField';

import type { PaymentText } from './PaymentForm';
import type { PaymentFields } from './usePaymentForm';

export interface PaymentFieldProps extends Omit<TextFieldProps, 'value'> {
  fields: PaymentFields;
  field: PaymentText;
  /** Where the keyboard's key leads. */
  nextField?: PaymentText;
  /** What is kept of the typed text. */
  keep?: (text: string) => string;
}

/** One text of the payment form. The first wrong one takes the focus, which brings it into view. */
export function PaymentField({ fields, field, nextField, keep, editable = true, ...input }: PaymentFieldProps) {
  const { form, errors, wanted, busy, set } = fields;
  const ref = useRef<TextInput>(null);
  useEffect(() => {
    if (wanted?.field === field) ref.current?.focus();
  }, [wanted, field]);

  return (
    <TextField
      ref={ref}
      next={nextField && { current: { focus: () => fields.focus(nextField) } }}
      {...input}
      value={form[field]}
      error={errors[field]}
      editable={editable && !busy}
      onChangeText={(text) => set(field, keep ? keep(text) : text)}
    />
  );
}
