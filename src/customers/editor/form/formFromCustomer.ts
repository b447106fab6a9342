import { type MoneyAmount, toNumber } from '@/core/money/toNumber';
import { filled } from '@/core/values/filled';
import { entriesOf } from '@/models/line/entriesOf';
import type { Customer } from '@/records/customers/Customer';
import { isBusiness } from '@/records/customers/customerTexts';

import {
  blankCustomerForm,
  type CustomerDetails,
  type CustomerForm,
  EMPTY_ADDRESS,
  EMPTY_EMERGENCY_CONTACT,
  EMPTY_PRIMARY_CONTACT,
  EMPTY_TRAVEL_PREFERENCES,
} from './CustomerForm';

type StoredDetails = NonNullable<Customer['customerDetails']>;

const typedOrNumber = (value: MoneyAmount | null | undefined) => (typeof value === 'string' ? value : toNumber(value));

const personSide = (stored: StoredDetails): Partial<CustomerDetails> => ({
  ...filled({ firstName: '', lastName: '', nationality: '' }, stored),
  dateOfBirth: stored.dateOfBirth ?? null,
  anniversary: stored.anniversary ?? null,
  address: filled(EMPTY_ADDRESS, stored.address),
  emergencyContact: filled(EMPTY_EMERGENCY_CONTACT, stored.emergencyContact),
  travelPreferences: {
    ...filled(EMPTY_TRAVEL_PREFERENCES, stored.travelPreferences),
    travelStyles: entriesOf(stored.travelPreferences?.travelStyles),
  },
});

const companySide = (stored: StoredDetails, { paymentTerms }: CustomerDetails): Partial<CustomerDetails> => ({
  ...filled({ companyName: '', website: '', businessType: '', paymentTerms, customPaymentTerms: '' }, stored),
  businessAddress: filled(EMPTY_ADDRESS, stored.businessAddress),
  primaryContact: filled(EMPTY_PRIMARY_CONTACT, stored.primaryContact),
  creditLimit: typedOrNumber(stored.creditLimit) ?? 0,
  commissionRate: typedOrNumber(stored.commissionRate) ?? '',
});

/** A stored customer as the editor holds one. The side of the other type stays blank, whatever is stored there. */
export function formFromCustomer(customer: Customer): CustomerForm {
  const blank = blankCustomerForm();
  const stored = customer.customerDetails ?? {};
  const business = isBusiness(customer);
  return {
    ...filled(blank, customer),
    customerType: business ? 'b2b' : 'b2c',
    tags: entriesOf(customer.tags),
    identificationDocuments: entriesOf(customer.identificationDocuments),
    billingAddress: filled(EMPTY_ADDRESS, customer.billingAddress),
    customerDetails: {
      ...blank.customerDetails,
      ...filled({ mobile: '', email: '' }, stored),
      ...(business ? companySide(stored, blank.customerDetails) : personSide(stored)),
    },
  };
}
