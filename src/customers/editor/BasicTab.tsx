/*
 * Draws the page of the customer form that holds the customer's type, name, contact details and
 * own address. The type decides which set of groups is mounted, one for a person or one for a
 * business, and a change of type swaps them at once. Each field names the value it edits by a path
 * such as customerDetails.mobile, so the groups pass no values down. The address group also reads
 * the billing address, which is edited on another page, to tell the user when invoices go
 * elsewhere.
 */
import { joined } from '@/core/text/joined';
import { BUSINESS_TYPES } from '@/records/customers/customerOptions';
import { formatAddress } from '@/records/customers/customerTexts';
import { SegmentedButtons } from '@/ui/fields/SegmentedButtons';
import { FieldRow } from '@/ui/rows/FieldRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { ValueRow } from '@/ui/rows/ValueRow';

import { AddressRows, ChoiceField, EmailField, Field, PastDayField, PhoneField } from './customerFields';
import { useCustomerTab } from './useCustomerTab';

/**
 * The values are the codes held in form.customerType. "as const" keeps them as the literals 'b2c'
 * and 'b2b', where a plain array would widen them to string.
 */
const TYPES = [
  { value: 'b2c', label: 'Individual', hint: 'A traveller. The rest of the form asks about a person.' },
  {
    value: 'b2b',
    label: 'Business',
    hint: 'A business that books on behalf of others: an agency, a corporate, a DMC.',
  },
] as const;

/**
 * Shown under the main mobile number of a person or a company; the numbers of their contact
 * persons go without it.
 */
const WITH_COUNTRY_CODE = 'With the country code (+91…), so it can be called and WhatsApped.';

export function BasicTab() {
  // While editing, the type is a locked row that offers no way to call set. A change there would
  // leave a stored person with the fields of a business, such as companyName in place of firstName
  // and lastName.
  const { form, set, editing } = useCustomerTab();
  // Any value but 'b2c' is treated as a business, in the locked label as well as in the choice of
  // groups.
  const isPerson = form.customerType === 'b2c';
  return (
    <>
      <RowGroup title="Customer type">
        {editing ? (
          <ValueRow
            icon="lock"
            label="Customer type"
            value={isPerson ? 'Individual (B2C)' : 'Business (B2B)'}
            supporting="Fixed once the customer is saved — the records behind an individual and a business are different shapes."
          />
        ) : (
          <FieldRow>
            <SegmentedButtons
              accessibilityLabel="Customer type"
              options={TYPES}
              value={form.customerType}
              onChange={(type) => set('customerType', type)}
            />
          </FieldRow>
        )}
      </RowGroup>
      {isPerson ? <PersonGroups /> : <BusinessGroups />}
    </>
  );
}

/**
 * The asterisk is plain label text and enforces nothing here, so it must be kept in step with the
 * rules that refuse a save, and so must the footer that names the required fields. The editor's
 * tests find fields by these labels, asterisk included, so rewording one breaks them.
 */
const PersonGroups = () => (
  <>
    <RowGroup title="Name" footer="A first name, last name and mobile number are all the record needs.">
      <Field
        path="customerDetails.firstName"
        icon="person-outline"
        label="First name *"
        placeholder="e.g. Asha"
        autoCapitalize="words"
        autoComplete="given-name"
      />
      <Field
        path="customerDetails.lastName"
        icon="badge"
        label="Last name *"
        placeholder="e.g. Nair"
        autoCapitalize="words"
        autoComplete="family-name"
      />
    </RowGroup>
    <RowGroup title="Contact">
      <PhoneField path="customerDetails.mobile" label="Mobile *" autoComplete="tel" supporting={WITH_COUNTRY_CODE} />
      <EmailField path="customerDetails.email" label="Email" autoComplete="email" />
    </RowGroup>
    <RowGroup title="Personal">
      <PastDayField
        path="customerDetails.dateOfBirth"
        icon="cake"
        label="Date of birth"
        clearLabel="Clear date of birth"
      />
      <Field
        path="customerDetails.nationality"
        icon="flag"
        label="Nationality"
        placeholder="e.g. Indian"
        autoCapitalize="words"
      />
      <PastDayField
        path="customerDetails.anniversary"
        icon="favorite-border"
        label="Anniversary"
        clearLabel="Clear anniversary"
      />
    </RowGroup>
    <OwnAddressGroup field="address" title="Home address" about="Where the customer lives." />
    <RowGroup title="Emergency contact" footer="Who to reach while the customer is travelling.">
      <Field
        path="customerDetails.emergencyContact.name"
        icon="contact-emergency"
        label="Name"
        placeholder="e.g. Ravi Nair"
        autoCapitalize="words"
      />
      <Field
        path="customerDetails.emergencyContact.relationship"
        icon="people-outline"
        label="Relationship"
        placeholder="e.g. Spouse"
        autoCapitalize="sentences"
      />
      <PhoneField path="customerDetails.emergencyContact.mobile" label="Mobile" />
    </RowGroup>
  </>
);

/**
 * Mobile and email have the same paths as in the groups for a person, only with other labels, so
 * both sets edit one value. The name fields differ: a first name typed before switching to a
 * business is not stored with it.
 */
const BusinessGroups = () => (
  <>
    <RowGroup title="Company" footer="A company name and mobile number are all the record needs.">
      <Field
        big
        path="customerDetails.companyName"
        icon="business"
        label="Company name *"
        placeholder="e.g. Sunrise Travels"
        autoCapitalize="words"
        autoComplete="organization"
      />
      <ChoiceField
        path="customerDetails.businessType"
        icon="category"
        label="Business type"
        placeholder="Choose a type"
        table={BUSINESS_TYPES}
      />
    </RowGroup>
    <RowGroup title="Contact">
      <PhoneField
        path="customerDetails.mobile"
        label="Company mobile *"
        autoComplete="tel"
        supporting={WITH_COUNTRY_CODE}
      />
      <EmailField path="customerDetails.email" label="Company email" autoComplete="email" />
      <Field
        path="customerDetails.website"
        icon="language"
        label="Website"
        placeholder="e.g. www.example.com"
        keyboardType="url"
        autoCapitalize="none"
        autoCorrect={false}
      />
    </RowGroup>
    <OwnAddressGroup field="businessAddress" title="Business address" about="The registered office." />
    <RowGroup title="Primary contact" footer="The person at the business you deal with day to day.">
      <Field
        path="customerDetails.primaryContact.name"
        icon="person-outline"
        label="Name"
        placeholder="e.g. Asha Nair"
        autoCapitalize="words"
      />
      <Field
        path="customerDetails.primaryContact.designation"
        icon="work-outline"
        label="Designation"
        placeholder="e.g. Booking manager"
        autoCapitalize="sentences"
      />
      <EmailField path="customerDetails.primaryContact.email" label="Email" />
      <PhoneField path="customerDetails.primaryContact.mobile" label="Mobile" />
    </RowGroup>
  </>
);

interface OwnAddressGroupProps {
  /**
   * A key of customerDetails that picks both the rows to edit and the address compared with the
   * billing one, so the notice always speaks of the address shown above it.
   */
  field: 'address' | 'businessAddress';
  title: string;
  /**
   * Has to be a full sentence with its stop, because the sentence about invoices may be appended
   * to it.
   */
  about: string;
}

/** Says where invoices go when they don't go here: that address stands on another page, and decides on the tax. */
function OwnAddressGroup({ field, title, about }: OwnAddressGroupProps) {
  // Read from the form rather than from the saved customer, so the footer changes while the
  // address is being typed.
  const { billingAddress, customerDetails } = useCustomerTab().form;
  // The comparison below works on formatted text, so two addresses that read the same count as the
  // same, even if they are separate objects.
  const billedTo = formatAddress(billingAddress);
  // A street or a city is needed before the billing address counts as filled in. One that holds
  // only a country brings up no notice.
  const isBilledThere = !!joined([billingAddress.street, billingAddress.city]);
  // If both addresses are in Pune and this one is changed to Bengaluru, the texts differ and the
  // footer names the address in Pune. An own address that is still empty differs too, so the
  // notice also appears then.
  const isElsewhere = isBilledThere && billedTo !== formatAddress(customerDetails[field]);
  return (
    <RowGroup title={title} footer={isElsewhere ? `${about} Invoices go to the billing address: ${billedTo}.` : about}>
      <AddressRows base={`customerDetails.${field}`} />
    </RowGroup>
  );
}
