/*
 * Binds the editor's rows to paths of the customer form, so that a tab names a path and gets the
 * value, the change handler and, for typed fields and dates, the error. The rows take `form`,
 * `set` and `err` from `useCustomerTab` and therefore work only inside the editor's context. They
 * keep no copy of the value; the only local state is whether a choice sheet is open.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { dayKey, todayKey } from '@/core/dates/dayKey';
import { getIn } from '@/core/values/getIn';
import { type LabelTable, labelOf, optionsOf } from '@/records/customers/customerOptions';
import { DayRow, type DayRowProps } from '@/ui/date/DayRow';
import type { ChoiceOption } from '@/ui/fields/ChoiceOption';
import { EMAIL_KEYBOARD } from '@/ui/fields/emailKeyboard';
import { InputRow, type InputRowProps } from '@/ui/rows/InputRow';
import { RowIconButton } from '@/ui/rows/RowIconButton';
import { ValueRow, type ValueRowProps } from '@/ui/rows/ValueRow';
import { ChoiceSheet } from '@/ui/sheet/ChoiceSheet';

import { type PathFor, phoneCharacters, storedDay } from './form/CustomerForm';
import { useCustomerTab } from './useCustomerTab';

// The rows of the editor, each bound to a path of the form.

interface FieldProps extends Omit<InputRowProps, 'error' | 'onChangeText'> {
  /**
   * Limited to paths whose value is a string, since the row writes text back.
   */
  path: PathFor<string>;
  /** Leaves of what was typed the characters that the field takes. */
  clean?: (text: string) => string;
}

export function Field({ path, clean, ...row }: FieldProps) {
  const { form, set, err } = useCustomerTab();
  // The fallback applies before the value becomes text; without it a missing value would be
  // displayed as "null" or "undefined".
  const value = `${getIn(form, path) ?? ''}`;
  return (
    <InputRow value={value} {...row} error={err(path)} onChangeText={(text) => set(path, clean ? clean(text) : text)} />
  );
}

/**
 * The caller's props are spread last, so any default here can be replaced, `clean` included.
 */
export const PhoneField = (field: FieldProps) => (
  <Field icon="phone" placeholder="+91 98765 43210" keyboardType="phone-pad" clean={phoneCharacters} {...field} />
);

export const EmailField = (field: FieldProps) => (
  <Field icon="mail-outline" placeholder="name@example.com" {...EMAIL_KEYBOARD} {...field} />
);

/**
 * The postal code sets its own `autoCapitalize`, which wins over the "words" that `AddressRows`
 * sets before spreading the row.
 */
const ADDRESS_ROWS = [
  ['street', { label: 'Street', icon: 'home-work', placeholder: 'e.g. 12 MG Road' }],
  ['city', { label: 'City', icon: 'location-city', placeholder: 'e.g. Pune' }],
  ['state', { label: 'State / province', icon: 'map', placeholder: 'e.g. Maharashtra' }],
  [
    'postalCode',
    { label: 'Postal code', icon: 'markunread-mailbox', placeholder: 'e.g. 411001', autoCapitalize: 'characters' },
  ],
  ['country', { label: 'Country', icon: 'public', placeholder: 'e.g. India' }],
] as const;

/**
 * The three places in the form that hold an address. Each must have all five parts of
 * `ADDRESS_ROWS`, as the paths are put together from the two, for example `billingAddress.city`.
 */
type AddressPath = 'customerDetails.address' | 'customerDetails.businessAddress' | 'billingAddress';

export const AddressRows = ({ base }: { base: AddressPath }) => (
  <>
    {ADDRESS_ROWS.map(([part, row]) => (
      <Field key={part} path={`${base}.${part}`} autoCapitalize="words" {...row} />
    ))}
  </>
);

interface PastDayFieldProps extends Pick<DayRowProps, 'icon' | 'label'> {
  /**
   * Only these two dates are accepted; both can be null, which is what the clear button writes.
   */
  path: 'customerDetails.dateOfBirth' | 'customerDetails.anniversary';
  clearLabel: string;
}

export function PastDayField({ path, clearLabel, ...row }: PastDayFieldProps) {
  const { form, set, err } = useCustomerTab();
  // The form holds the stored form of a date, while the row works with day keys: `dayKey` converts
  // on the way in and `storedDay` on the way out. `max` is worked out at each render, so today is
  // the latest day offered.
  const stored = getIn(form, path);
  return (
    <View>
      <DayRow
        {...row}
        placeholder="Not recorded"
        value={dayKey(stored)}
        max={todayKey()}
        error={err(path)}
        onChange={(day) => set(path, storedDay(day))}
      />
      {!!stored && (
        // Over the row and not in it: a screen reader meets two buttons.
        <View className="absolute top-4 right-3">
          <RowIconButton icon="close" label={clearLabel} onPress={() => set(path, null)} />
        </View>
      )}
    </View>
  );
}

interface ChoiceFieldProps extends Pick<ValueRowProps, 'icon' | 'label' | 'placeholder' | 'value' | 'supporting'> {
  path: PathFor<string>;
  table: LabelTable;
  /** Offered first, to take the choice back. */
  none?: Omit<ChoiceOption, 'value'>;
  /** Under the sheet's title. */
  explanation?: string;
}

/**
 * `row` is spread after the looked-up label, so a caller can show its own `value`. Passing `value`
 * as undefined would override the label too.
 */
export function ChoiceField({ path, table, none, explanation, ...row }: ChoiceFieldProps) {
  const { form, set } = useCustomerTab();
  const [isOpen, setOpen] = useState(false);
  const chosen = `${getIn(form, path) ?? ''}`;
  // The sheet is mounted only while open. `none` is typed without a `value`, so spreading it
  // cannot replace the one set for the clearing option.
  return (
    <>
      <ValueRow value={labelOf(table, chosen)} {...row} onPress={() => setOpen(true)} />
      {isOpen && (
        <ChoiceSheet
          visible
          title={row.label}
          supporting={explanation}
          options={none ? [{ value: '', ...none }, ...optionsOf(table)] : optionsOf(table)}
          value={chosen}
          onSelect={(value) => set(path, value)}
          onClose={() => setOpen(false)}
        />
      )}
    </>
  );
}
