import { type MoneyAmount, toNumber } from '@/core/money/toNumber';
import { storedText } from '@/core/text/storedText';
import { filled } from '@/core/values/filled';
import { isGiven } from '@/core/values/isGiven';
import { entriesOf } from '@/models/line/entriesOf';
import type { Customer, CustomerDocument } from '@/records/customers/Customer';
import { isBusiness } from '@/records/customers/customerTexts';

import {
  blankCustomerForm,
  type CompanySide,
  type CustomerDetails,
  type CustomerForm,
  EMPTY_ADDRESS,
  EMPTY_EMERGENCY_CONTACT,
  EMPTY_PRIMARY_CONTACT,
  EMPTY_TRAVEL_PREFERENCES,
  type PersonSide,
} from './CustomerForm';

type StoredDetails = NonNullable<Customer['customerDetails']>;

const typedOrNumber = (value: MoneyAmount | null | undefined) => (typeof value === 'string' ? value : toNumber(value));

/** Older records have phone numbers, postal codes and the like as numbers. */
const asText = (value: unknown) => (typeof value === 'string' ? value : storedText(value));

const texts = <Fields extends Record<string, string>>(blank: Fields, stored: unknown) =>
  Object.fromEntries(Object.entries(filled(blank, stored)).map(([field, value]) => [field, asText(value)])) as Fields;

// Each names every field of its side: the next save would delete a forgotten one.

const personSide = (stored: StoredDetails): PersonSide => ({
  ...texts({ firstName: '', lastName: '', nationality: '' }, stored),
  dateOfBirth: stored.dateOfBirth ?? null,
  anniversary: stored.anniversary ?? null,
  address: texts(EMPTY_ADDRESS, stored.address),
  emergencyContact: texts(EMPTY_EMERGENCY_CONTACT, stored.emergencyContact),
  travelPreferences: {
    ...filled(EMPTY_TRAVEL_PREFERENCES, stored.travelPreferences),
    travelStyles: entriesOf(stored.travelPreferences?.travelStyles),
  },
});

const companySide = (stored: StoredDetails, { paymentTerms }: CustomerDetails): CompanySide => ({
  ...texts({ companyName: '', website: '', businessType: '', paymentTerms, customPaymentTerms: '' }, stored),
  businessAddress: texts(EMPTY_ADDRESS, stored.businessAddress),
  primaryContact: texts(EMPTY_PRIMARY_CONTACT, stored.primaryContact),
  creditLimit: typedOrNumber(stored.creditLimit) ?? 0,
  commissionRate: typedOrNumber(stored.commissionRate) ?? '',
});

const readDocument = (document: CustomerDocument): CustomerDocument =>
  isGiven(document.documentNumber) ? { ...document, documentNumber: asText(document.documentNumber) } : document;

/** A stored customer as the editor holds one. The side of the other type stays blank, whatever is stored there. */
export function formFromCustomer(customer: Customer): CustomerForm {
  const blank = blankCustomerForm();
  const stored = customer.customerDetails ?? {};
  const business = isBusiness(customer);
  return {
    ...filled(blank, customer),
    customerType: business ? 'b2b' : 'b2c',
    tags: entriesOf(customer.tags),
    identificationDocuments: entriesOf(customer.identificationDocuments).map(readDocument),
    billingAddress: texts(EMPTY_ADDRESS, customer.billingAddress),
    customerDetails: {
      ...blank.customerDetails,
      ...texts({ mobile: '', email: '' }, stored),
      ...(business ? companySide(stored, blank.customerDetails) : personSide(stored)),
    },
  };
}
