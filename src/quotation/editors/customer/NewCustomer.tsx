import { useRef, useState } from 'react';
import { type TextInput, View } from 'react-native';
import { snackbar } from '@/core/snackbar/snackbar';
import type { Customer } from '@/records/customers/Customer';
import { customerName } from '@/records/customers/customerTexts';
import { useSubmit } from '@/ui/act/useSubmit';
import { Button } from '@/ui/buttons/Button';
import { ErrorLines } from '@/ui/composer/ErrorLines';
import { ChoiceChips } from '@/ui/fields/ChoiceChips';
import { TextField } from '@/ui/fields/TextField';
import { showFirstError } from '@/ui/issues/showFirstError';
import { useIsMounted } from '@/ui/screen/useIsMounted';

import { type QuickCustomerForm, validateQuickCustomer } from './QuickCustomerForm';
import { useQuickCreateCustomer } from './useQuickCreateCustomer';

export interface NewCustomerProps {
  initial: QuickCustomerForm;
  /** Problems show only once the user has tried to add. */
  tried: boolean;
  onTry: () => void;
  onCreated: (customer: Customer) => void;
  onBack: () => void;
}

const KINDS = [
  { value: 'b2c', label: 'Person' },
  { value: 'b2b', label: 'Business' },
];

/** A name and a number are enough to quote for someone. */
export function NewCustomer({ initial, tried, onTry, onCreated, onBack }: NewCustomerProps) {
  const [form, setForm] = useState(initial);
  const lastNameField = useRef<TextInput>(null);
  const mobileField = useRef<TextInput>(null);
  const emailField = useRef<TextInput>(null);
  const create = useQuickCreateCustomer();
  const { busy, error, submit } = useSubmit();
  const isShown = useIsMounted();
  const problems = validateQuickCustomer(form);
  const errors = tried ? problems : {};

  const bound = (field: keyof QuickCustomerForm, clean?: (text: string) => string) => ({
    value: form[field] ?? '',
    error: errors[field],
    onChangeText: (text: string) => setForm((old) => ({ ...old, [field]: clean ? clean(text) : text })),
  });

  const add = async () => {
    onTry();
    if (Object.keys(problems).length > 0) return showFirstError();
    const created = await submit(async () => {
      const customer = await create(form);
      // Unsaid, the same person would be added again.
      if (customer && !isShown()) snackbar(`${customerName(customer)} was added to your customers, but not chosen.`);
      return customer;
    });
    if (created?.answer) onCreated(created.answer);
  };

  return (
    <View className="gap-5">
      <ChoiceChips
        accessibilityLabel="Kind of customer"
        options={KINDS}
        value={form.customerType}
        onChange={(customerType) => setForm({ ...form, customerType })}
      />
      {form.customerType === 'b2b' ? (
        <TextField label="Company name" autoCapitalize="words" next={mobileField} {...bound('companyName')} />
      ) : (
        <>
          <TextField label="First name" autoCapitalize="words" next={lastNameField} {...bound('firstName')} />
          <TextField
            ref={lastNameField}
            label="Last name"
            autoCapitalize="words"
            next={mobileField}
            {...bound('lastName')}
          />
        </>
      )}
      <TextField
        ref={mobileField}
        label="Mobile"
        next={emailField}
        keyboardType="phone-pad"
        autoComplete="tel"
        helper="With the country code, e.g. +91 98765 43210"
        {...bound('mobile', (text) => text.replace(/[^\d+]/g, ''))}
        error={errors.mobile && (errors.mobile.trim() || 'Enter the number with its country code, digits only.')}
      />
      <TextField
        ref={emailField}
        label="Email (optional)"
        keyboardType="email-address"
        autoCapitalize="none"
        autoComplete="email"
        {...bound('email', (text) => text.trim())}
      />
      <ErrorLines lines={error ? [error] : null} />
      <View className="flex-row flex-wrap items-center justify-end gap-2">
        <Button variant="text" label="Back to search" disabled={busy} onPress={onBack} />
        <Button label="Add customer" loading={busy} onPress={add} />
      </View>
    </View>
  );
}
