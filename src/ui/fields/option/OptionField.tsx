import { useState } from 'react';

import { FieldButton, type FieldButtonProps } from '../FieldButton';
import { OptionSheet, type OptionSheetProps } from './OptionSheet';

export interface OptionFieldProps<Value extends string>
  extends Omit<FieldButtonProps, 'value' | 'action' | 'onPress' | 'accessibilityLabel'>,
    Pick<OptionSheetProps<Value>, 'options' | 'value' | 'searchPlaceholder'> {
  /** Left out: the field is only read. */
  onChange?: (value: Value) => void;
}

/** A value out of a long list. A press opens the list; a stored value that it lacks still shows. */
export function OptionField<Value extends string>({
  options,
  value,
  onChange,
  searchPlaceholder,
  ...field
}: OptionFieldProps<Value>) {
  const [open, setOpen] = useState(false);
  const shown = options.find((option) => option.value === value)?.label ?? value;
  return (
    <>
      <FieldButton {...field} value={shown} onPress={onChange && (() => setOpen(true))} />
      {open && onChange && (
        <OptionSheet
          title={field.label}
          options={options}
          value={value}
          searchPlaceholder={searchPlaceholder}
          onPick={onChange}
          onClose={() => setOpen(false)}
        />
      )}
    </>
  );
}
