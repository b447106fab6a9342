import type { Customer } from '@/records/customers/Customer';

import {
  type CustomerDetails,
  type CustomerForm,
  EMPTY_ADDRESS,
  EMPTY_EMERGENCY_CONTACT,
  EMPTY_PRIMARY_CONTACT,
  EMPTY_TRAVEL_PREFERENCES,
} from './CustomerForm';

export type SaveMode = 'create' | 'update';

/** What is undefined here is left out of the request. */
export type CustomerPayload = Customer;

type SentDetails = NonNullable<CustomerPayload['customerDetails']>;

/** The parts that are set, in the order of `blank`; nothing when none is. */
function compact<Fields extends Record<string, string | readonly string[]>>(
  blank: Fields,
  record: Fields,
): Partial<Fields> | undefined {
  const parts = Object.keys(blank).flatMap((part) => (record[part]?.length ? [[part, record[part]]] : []));
  return parts.length > 0 ? Object.fromEntries(parts) : undefined;
}

function preferencesOf({ travelPreferences }: CustomerDetails, isUpdate: boolean): SentDetails['travelPreferences'] {
  if (isUpdate) return travelPreferences;
  const isBlank = travelPreferences.specialRequirements.trim() === '';
  return compact(EMPTY_TRAVEL_PREFERENCES, { ...travelPreferences, ...(isBlank && { specialRequirements: '' }) });
}

const personOf = (details: CustomerDetails, isUpdate: boolean): SentDetails => ({
  firstName: details.firstName,
  lastName: details.lastName,
  mobile: details.mobile,
  email: details.email || undefined,
  dateOfBirth: details.dateOfBirth || null,
  nationality: details.nationality || undefined,
  anniversary: details.anniversary || null,
  address: compact(EMPTY_ADDRESS, details.address),
  emergencyContact: compact(EMPTY_EMERGENCY_CONTACT, details.emergencyContact),
  travelPreferences: preferencesOf(details, isUpdate),
});

const companyOf = (details: CustomerDetails, isUpdate: boolean): SentDetails => ({
  companyName: details.companyName,
  mobile: details.mobile,
  email: details.email || undefined,
  website: details.website || undefined,
  businessType: details.businessType || (isUpdate ? '' : undefined),
  businessAddress: compact(EMPTY_ADDRESS, details.businessAddress),
  primaryContact: compact(EMPTY_PRIMARY_CONTACT, details.primaryContact),
  creditLimit: details.creditLimit || 0,
  paymentTerms: details.paymentTerms,
  commissionRate: details.commissionRate !== '' ? Number(details.commissionRate) : isUpdate ? null : undefined,
  customPaymentTerms: details.customPaymentTerms || undefined,
});

/** The body of a save. Its keys always come in one order, because its JSON text also tells whether anything changed. */
export function toCustomerPayload(form: CustomerForm, { mode }: { mode: SaveMode }): CustomerPayload {
  const isUpdate = mode === 'update';
  return {
    customerTier: form.customerTier,
    preferredCommunication: form.preferredCommunication,
    defaultCurrency: form.defaultCurrency,
    leadSource: form.leadSource || (isUpdate ? '' : undefined),
    identificationDocuments: form.identificationDocuments,
    tags: form.tags,
    agentNotes: form.agentNotes,
    billingAddress: compact(EMPTY_ADDRESS, form.billingAddress),
    customerDetails: (form.customerType === 'b2b' ? companyOf : personOf)(form.customerDetails, isUpdate),
    customerType: isUpdate ? undefined : form.customerType,
  };
}
