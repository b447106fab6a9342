/*
 * Draws the page of the customer form with the address for invoices and, for a business, its
 * credit limit, payment terms and commission. While the billing address is blank, a button offers
 * to fill it from the customer's own address. Everything is read from the form shared with the
 * other pages, so an address typed there can be used here before it is saved.
 */
import { decimalCharacters, percentCharacters } from '@/core/money/decimalCharacters';
import { PAYMENT_TERMS } from '@/records/customers/customerOptions';
import { formatAddress } from '@/records/customers/customerTexts';
import { ActionRow } from '@/ui/rows/ActionRow';
import { RowGroup } from '@/ui/rows/RowGroup';

import { AddressRows, ChoiceField, Field } from './customerFields';
import { useCustomerTab } from './useCustomerTab';

export function BillingTab() {
  const { form, set } = useCustomerTab();
  const isBusiness = form.customerType === 'b2b';
  // Must follow the type in the same way as the basic page, which edits businessAddress for a
  // business and address for a person.
  const own = isBusiness ? form.customerDetails.businessAddress : form.customerDetails.address;
  // Needs a blank billing address and something to copy, so the button is not offered where it
  // would replace an address that already shows text.
  const canCopy = !formatAddress(form.billingAddress) && !!formatAddress(own);
  return (
    <>
      <RowGroup title="Billing address" footer="The address for invoices and payment correspondence.">
        {canCopy && (
          <ActionRow
            icon="content-copy"
            label={`Use the ${isBusiness ? 'business' : 'home'} address`}
            onPress={() => set('billingAddress', own)}
          />
        )}
        <AddressRows base="billingAddress" />
      </RowGroup>
      {isBusiness && <CreditGroup />}
    </>
  );
}

/**
 * The field for custom terms is mounted only while the chosen terms are 'custom'.
 */
function CreditGroup() {
  const { defaultCurrency, customerDetails } = useCustomerTab().form;
  // Made into text so that one comparison covers a number and typed characters. A limit of 0
  // leaves the field empty, with "No limit" as its placeholder, while 500 shows as "500".
  const limit = `${customerDetails.creditLimit}`;
  return (
    <RowGroup
      title="Payment terms & credit"
      footer="How much this business may owe at once, and how long it has to pay."
    >
      <Field
        path="customerDetails.creditLimit"
        icon="account-balance-wallet"
        label="Credit limit"
        placeholder="No limit"
        supporting={`In ${defaultCurrency || 'your base currency'}. Left empty, no limit is set.`}
        keyboardType="decimal-pad"
        clean={decimalCharacters}
        value={limit === '0' ? '' : limit}
      />
      <ChoiceField
        path="customerDetails.paymentTerms"
        icon="event-repeat"
        label="Payment terms"
        placeholder="Choose terms"
        table={PAYMENT_TERMS}
      />
      {customerDetails.paymentTerms === 'custom' && (
        <Field
          path="customerDetails.customPaymentTerms"
          icon="edit-note"
          label="Custom payment terms"
          placeholder="e.g. 50% on confirmation, balance 7 days before travel"
          autoCapitalize="sentences"
          multiline
          submitBehavior="blurAndSubmit"
        />
      )}
      <Field
        path="customerDetails.commissionRate"
        icon="percent"
        label="Commission rate (%)"
        placeholder="e.g. 10"
        supporting="New quotations start with it. Each package can have its own."
        keyboardType="decimal-pad"
        clean={percentCharacters}
      />
    </RowGroup>
  );
}
