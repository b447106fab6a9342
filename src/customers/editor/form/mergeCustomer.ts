import { fieldByField, itemByItem, whole } from '@/core/values/mergeValues';
import type { CustomerDocument } from '@/records/customers/Customer';

import type { CustomerDetails, CustomerForm } from './CustomerForm';

const texts = itemByItem(whole);

/** The user's changes to a customer's form, laid over what others have made of the customer since. */
export const mergeCustomer = fieldByField<CustomerForm>({
  tags: texts,
  customerDetails: fieldByField<CustomerDetails>(
    {
      address: fieldByField(),
      emergencyContact: fieldByField(),
      travelPreferences: fieldByField<CustomerDetails['travelPreferences']>({ travelStyles: texts }),
      businessAddress: fieldByField(),
      primaryContact: fieldByField(),
    },
    [['paymentTerms', 'customPaymentTerms']],
  ),
  identificationDocuments: itemByItem(fieldByField<CustomerDocument>({}, [['validFrom', 'validUntil']])),
  billingAddress: fieldByField(),
});
