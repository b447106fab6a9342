/*
 * Edits the invoice's title, dates, currency and place of supply, and shows its number without
 * letting it be typed. All values come from the form, and an edit goes back through `set`, which
 * hands `change` an updater merging just the touched fields. The one state kept here is whether
 * the currency sheet is open. Once the invoice is locked the fields stay visible but lose their
 * handlers, and the date pickers give way to plain, formatted days.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { addDaysKey } from '@/core/dates/dayKey';
import { formatDay } from '@/core/dates/formatDate';
import { joined } from '@/core/text/joined';
import { DateField } from '@/ui/date/DateField';
import { Suggestions } from '@/ui/editor/Suggestions';
import { FieldButton } from '@/ui/fields/FieldButton';
import { FormSection } from '@/ui/fields/FormSection';
import { OptionField } from '@/ui/fields/option/OptionField';
import { OptionSheet } from '@/ui/fields/option/OptionSheet';
import { TextField } from '@/ui/fields/TextField';

import type { InvoiceForm } from '../form/InvoiceForm';
import { DUE_TERMS, daysToPay, dueText } from '../form/invoiceDates';
import { INDIAN_STATES, INVOICE_CURRENCIES } from '../form/invoiceEditorTables';
import { errorOf } from '../form/invoiceIssues';
import type { InvoiceTabProps } from '../frame/InvoiceTabProps';

/**
 * The state's name is both the stored value and the text shown, so renaming an entry in the table
 * would leave saved invoices with a value that matches no option.
 */
const STATES = INDIAN_STATES.map((name) => ({ value: name, label: name }));
/**
 * The empty value clears the state. It is offered only while a state is set, since before that
 * there is nothing to clear.
 */
const STATES_OR_NONE = [{ value: '', label: 'Not set' }, ...STATES];
const TERM_LABELS = DUE_TERMS.map(({ label }) => label);

type BasicsProps = Omit<InvoiceTabProps, 'links'> & { locked: boolean };

export function BasicsSection({ form, change, issues, regime, locked }: BasicsProps) {
  const { issueDate, dueDate, currency, placeOfSupply } = form;
  const [pickingCurrency, setPickingCurrency] = useState(false);
  // Merges into the form handed to the updater, not the one this render closed over, so two edits
  // made before the next render both survive.
  const set = (fields: Partial<InvoiceForm>) => change((current) => ({ ...current, ...fields }));

  // Place of supply appears when the regime splits GST or when a state is already stored, so a
  // stored state stays in view after a change of regime. Under a regime without the split,
  // choosing "Not set" makes the field disappear.
  return (
    <FormSection
      icon="receipt-outline"
      title="Invoice Details"
      subtitle="Numbering, dates, currency and the booking this invoice belongs to"
    >
      <TextField
        label="Invoice title"
        value={form.invoiceTitle}
        onChangeText={(invoiceTitle) => set({ invoiceTitle })}
        maxLength={200}
        autoCapitalize="sentences"
        helper="Optional, e.g. Andaman tour package — printed above the lines"
        editable={!locked}
      />
      <FieldButton
        label="Invoice number"
        icon="pricetag-outline"
        value={form.invoiceNumber}
        placeholder="Assigned when created"
        helper={form.loaded ? null : 'The next number in your series. It is confirmed when the invoice is created.'}
      />
      {locked ? (
        <>
          <FieldButton label="Issued" icon="calendar-outline" value={formatDay(issueDate)} />
          <FieldButton label="Due" icon="calendar-outline" value={formatDay(dueDate)} />
        </>
      ) : (
        <Dates issueDate={issueDate} dueDate={dueDate} issues={issues} set={set} />
      )}
      <FieldButton
        label="Currency"
        icon="cash-outline"
        value={joined([currency, INVOICE_CURRENCIES.find(({ value }) => value === currency)?.detail], ' · ')}
        onPress={locked ? undefined : () => setPickingCurrency(true)}
      />
      {(regime.gstSplit || !!placeOfSupply) && (
        <OptionField
          label="Place of supply"
          icon="location-outline"
          placeholder="Choose the state"
          helper="Printed on the invoice. Choose the tax type to match on Items & Pricing."
          searchPlaceholder="Search states"
          options={placeOfSupply ? STATES_OR_NONE : STATES}
          value={placeOfSupply}
          onChange={locked ? undefined : (place) => set({ placeOfSupply: place })}
        />
      )}
      {pickingCurrency && (
        <OptionSheet
          title="Currency"
          searchPlaceholder="Search currencies"
          options={INVOICE_CURRENCIES}
          value={currency}
          onPick={(code) => set({ currency: code })}
          onClose={() => setPickingCurrency(false)}
        />
      )}
    </FormSection>
  );
}

interface DatesProps extends Pick<InvoiceForm, 'issueDate' | 'dueDate'>, Pick<InvoiceTabProps, 'issues'> {
  set: (fields: Partial<InvoiceForm>) => void;
}

/**
 * Each date limits the other: the issue date cannot be picked after the due date, nor the due date
 * before the issue date. An empty date becomes undefined and sets no limit. Moving the issue date
 * leaves the due date alone, so the term highlighted below can change or vanish.
 */
function Dates({ issueDate, dueDate, issues, set }: DatesProps) {
  const days = daysToPay(issueDate, dueDate);
  // Counts the term from the issue date: issued on the 1st, a term of 15 days falls due on the
  // 16th. A label without a term counts as 0 days, which is the issue date itself. With no issue
  // date there is nothing to count from, so the suggestions are hidden.
  const pickTerm = (label: string) =>
    set({ dueDate: addDaysKey(issueDate, DUE_TERMS.find((term) => term.label === label)?.days ?? 0) });
  return (
    <>
      <DateField
        label="Issue date"
        value={issueDate}
        max={dueDate || undefined}
        error={errorOf(issues, 'issueDate')}
        onChange={(day) => set({ issueDate: day })}
      />
      <View className="gap-1">
        <DateField
          label="Due date"
          value={dueDate}
          min={issueDate || undefined}
          error={errorOf(issues, 'dueDate')}
          helper={dueText(days)}
          onChange={(day) => set({ dueDate: day })}
        />
        {!!issueDate && (
          <Suggestions
            values={TERM_LABELS}
            current={DUE_TERMS.find((term) => term.days === days)?.label}
            onPick={pickTerm}
          />
        )}
      </View>
    </>
  );
}
