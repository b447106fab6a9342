/*
 * Shows the bank account printed on the invoice and lets the user swap it for a saved one. A pick
 * copies the template's bank data into the form through change, and the new account comes back in
 * the bank prop. The only state kept here is whether the sheet is open.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';

import { snackbar } from '@/core/snackbar/snackbar';
import type { BankDetails } from '@/records/invoices/Invoice';
import type { InvoiceTemplate } from '@/records/invoices/invoiceEditorQueries';
import { QuietButton } from '@/ui/buttons/QuietButton';
import { Fact } from '@/ui/detail/Fact';
import { FormSection } from '@/ui/fields/FormSection';

import type { ChangeInvoice } from '../form/InvoiceForm';
import { bankLine } from './bankLine';
import { InvoiceTemplateSheet } from './InvoiceTemplateSheet';

/**
 * The rows appear in this order, and those without a value are left out.
 */
const ROWS: readonly (readonly [keyof BankDetails, string])[] = [
  ['bankName', 'Bank'],
  ['accountName', 'Account name'],
  ['accountNumber', 'Account number'],
  ['ifscCode', 'IFSC'],
  ['swiftCode', 'SWIFT'],
  ['branch', 'Branch'],
];

/** An account is never typed here, only taken from the library. */
export function BankSection({ bank, change }: { bank: BankDetails; change: ChangeInvoice }) {
  // The sheet is mounted only while this is true, so the saved accounts are not asked for until
  // the user wants to choose.
  const [picking, setPicking] = useState(false);
  // Goes by the bank line, which is made of bank name, account name and account number. The other
  // fields alone don't count as an account.
  const hasAccount = bankLine(bank) !== '';

  // The sheet leaves closing to its caller, so that comes first. The bank details are replaced
  // whole, not merged: otherwise a SWIFT code of the old account could stay beside the new account
  // number. A template without bank data leaves an empty object.
  const pick = ({ title, bankData }: InvoiceTemplate) => {
    setPicking(false);
    change((form) => ({ ...form, bankDetails: { ...bankData } }));
    snackbar(`“${title || 'Account'}” will print on this invoice`);
  };

  return (
    <FormSection
      icon="business-outline"
      title="Bank Details"
      subtitle="The account the customer pays into, printed under the payment instructions"
    >
      {hasAccount ? (
        <View className="gap-2.5">
          {ROWS.filter(([field]) => bank[field]).map(([field, label]) => (
            <Fact key={field} label={label}>
              {String(bank[field])}
            </Fact>
          ))}
        </View>
      ) : (
        <Text className="type-body-md text-on-surface-variant">No bank account on this invoice.</Text>
      )}
      <QuietButton
        icon="swap-horizontal"
        label={hasAccount ? 'Use another account' : 'Choose a saved account'}
        accessibilityLabel={hasAccount ? 'Use another bank account' : 'Choose a saved bank account'}
        onPress={() => setPicking(true)}
      />
      {picking && <InvoiceTemplateSheet category="bank_details" onPick={pick} onClose={() => setPicking(false)} />}
    </FormSection>
  );
}
