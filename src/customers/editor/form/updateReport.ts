import { dialable, isSameNumber } from '@/core/contact/contactLinks';
import { isEmailAddress, sameAddress } from '@/core/contact/emailAddresses';
import { joinLabels } from '@/core/text/joined';
import { getIn } from '@/core/values/getIn';
import type { Customer } from '@/records/customers/Customer';

import type { CustomerForm } from './CustomerForm';
import { formFromCustomer } from './formFromCustomer';

/** What an update leaves out once it is empty. Whether that clears it is up to the service. */
const LEFT_OUT = [
  ['customerDetails.email', 'email'],
  ['customerDetails.nationality', 'nationality'],
  ['customerDetails.website', 'website'],
  ['customerDetails.customPaymentTerms', 'custom payment terms'],
  ['customerDetails.address', 'home address'],
  ['customerDetails.businessAddress', 'business address'],
  ['billingAddress', 'billing address'],
  ['customerDetails.emergencyContact', 'emergency contact'],
  ['customerDetails.primaryContact', 'primary contact'],
] as const;

/** A text, or the parts of an address or a contact, which every form holds in the same order. */
const partsAt = (form: CustomerForm, path: (typeof LEFT_OUT)[number][0]): string[] => {
  const value = getIn(form, path) ?? '';
  return typeof value === 'string' ? [value] : Object.values(value);
};

const contactsOf = ({ customerDetails: { mobile, email, primaryContact } }: CustomerForm) => [
  { mobile, email },
  primaryContact,
];

/** Whether a number or an address has taken the place of another. Quotations and bookings hold copies of them. */
function isContactReplaced(start: CustomerForm, sent: CustomerForm): boolean {
  const after = contactsOf(sent);
  return contactsOf(start).some((before, place) => {
    const { mobile = '', email = '' } = after[place] ?? {};
    const hasNumbers = dialable(before.mobile) && dialable(mobile);
    const hasAddresses = isEmailAddress(before.email) && isEmailAddress(email);
    return (
      (hasNumbers && !isSameNumber(before.mobile, mobile)) ||
      (hasAddresses && !sameAddress(before.email.trim(), email.trim()))
    );
  });
}

/** What to say of an update: it is only half a success when the saved customer still holds what the user emptied. */
export function updateReport(start: CustomerForm, sent: CustomerForm, saved: Customer | undefined): string {
  const held = formFromCustomer(saved ?? {});
  const kept = LEFT_OUT.filter(([path]) => {
    const before = partsAt(start, path);
    const after = partsAt(held, path);
    return partsAt(sent, path).some((part, place) => !part && before[place] && after[place]);
  }).map(([, name]) => name);
  const outcome = kept.length > 0 ? `Saved, but the ${joinLabels(kept)} could not be cleared.` : 'Customer updated.';
  if (!isContactReplaced(start, sent)) return outcome;
  return `${outcome} Quotations and bookings made before may still hold the old contact.`;
}
