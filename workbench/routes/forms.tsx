/*
 * Lays out the kit's choice, button and switch controls in two form sections, one plain and one
 * carrying fixed errors and warnings. Each live control reads one piece of local state and writes
 * it through its setter, and no control influences another: a change of discount type leaves the
 * amount as it was.
 */
import { useState } from 'react';
import { KeyboardAwareScrollView } from 'react-native-keyboard-controller';

import { AssistChip } from '@/ui/fields/AssistChip';
import { ChoiceChips } from '@/ui/fields/ChoiceChips';
import { FieldButton } from '@/ui/fields/FieldButton';
import { FieldGroup } from '@/ui/fields/FieldGroup';
import { FormSection } from '@/ui/fields/FormSection';
import { OptionField } from '@/ui/fields/option/OptionField';
import { SegmentedButtons } from '@/ui/fields/SegmentedButtons';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { TextField } from '@/ui/fields/TextField';

/**
 * Given to controls that take a handler but have nothing to do on this page. Some field buttons
 * get no `onPress` at all, which is a separate case from an empty one.
 */
const nothing = () => {};

/**
 * The label doubles as the value, so `onChange` hands back the visible text. The initial 'Card'
 * has to match one of these strings exactly, and rewording a label changes its value too.
 */
const METHODS = ['Cash', 'Card', 'Bank transfer', 'Cheque', 'Wallet of the agency’s own loyalty programme'].map(
  (label) => ({ value: label, label }),
);
/**
 * Only the first kind has a hint, so switching between the two shows the control with and without
 * one.
 */
const KINDS = [
  { value: 'percent', label: 'Percentage', hint: 'Taken off every line of the quotation' },
  { value: 'fixed', label: 'Fixed amount' },
];
/**
 * Three named currencies come first, then sixty generated ones, X0 to X59, which makes 63 options
 * to scroll and search. Index 5, for example, gives value and label X5 with the detail "Currency
 * 5". Values must stay distinct, because the selected option is known by its value alone.
 */
const CURRENCIES = [
  { value: 'INR', label: 'INR', detail: 'Indian rupee' },
  { value: 'USD', label: 'USD', detail: 'US dollar' },
  { value: 'MVR', label: 'MVR', detail: 'Maldivian rufiyaa' },
  ...Array.from({ length: 60 }, (_, index) => ({
    value: `X${index}`,
    label: `X${index}`,
    detail: `Currency ${index}`,
  })),
];

export default function Forms() {
  const [method, setMethod] = useState('Card');
  const [kind, setKind] = useState('percent');
  const [currency, setCurrency] = useState('USD');
  // Drives the first switch only. The rounding switch below has a constant `false` and is
  // disabled, so it stays off.
  const [notify, setNotify] = useState(true);
  // Kept as text, comma included; the decimal keypad only chooses the keyboard and does not
  // validate what is entered.
  const [amount, setAmount] = useState('12,500');
  return (
    <KeyboardAwareScrollView contentContainerClassName="gap-3 bg-canvas p-4 pt-8">
      <FormSection icon="wallet-outline" title="Payment" subtitle="What the customer has paid so far">
        <ChoiceChips accessibilityLabel="Method" options={METHODS} value={method} onChange={setMethod} />
        <SegmentedButtons accessibilityLabel="Discount type" options={KINDS} value={kind} onChange={setKind} />
        <FieldGroup icon="cash-outline" label="Amounts">
          <TextField label="Amount" value={amount} onChangeText={setAmount} keyboardType="decimal-pad" />
          <OptionField
            label="Currency"
            icon="globe-outline"
            options={CURRENCIES}
            value={currency}
            onChange={setCurrency}
            searchPlaceholder="Search currencies"
            helper="Rates are nine days old"
            helperTone="warning"
          />
          <FieldButton label="Invoice" placeholder="Choose an invoice" action="chevron-forward" onPress={nothing} />
          <FieldButton label="Customer" value="Mr and Mrs Venkataraghavan, Thiruvananthapuram" icon="person-outline" />
          <FieldButton label="Receipt" />
        </FieldGroup>
      </FormSection>
      <FormSection
        icon="document-text-outline"
        title="Invoice"
        errors={[{ code: 'due', message: 'The due day lies before the day of the invoice.' }]}
        warnings={[{ code: 'tax', message: 'No tax is charged: the customer’s country is not known yet.' }]}
      >
        <FieldButton label="Place of supply" onPress={nothing} error="Choose a state" helper="Not shown" />
        <SwitchRow
          icon="notifications-outline"
          label="Tell the customer"
          hint="By e-mail, as soon as it is sent"
          value={notify}
          onChange={setNotify}
        />
        <SwitchRow label="Round the total" value={false} onChange={nothing} disabled />
        <AssistChip icon="cloud-upload-outline" label="Upload a receipt" onPress={nothing} />
        <AssistChip icon="link-outline" label="Link a booking" onPress={nothing} disabled />
      </FormSection>
    </KeyboardAwareScrollView>
  );
}
