import { isEmailAddress } from '@/core/contact/emailAddresses';
import { WEBSITE_RE } from '@/core/contact/websiteAddress';

type Field =
  | 'customerType'
  | 'firstName'
  | 'lastName'
  | 'companyName'
  | 'mobile'
  | 'email'
  | 'website'
  | 'businessType'
  | 'contactName'
  | 'contactDesignation'
  | 'nationality';

/** The least that makes a customer, asked for without leaving what is being edited. Anything but "b2b" is a person. */
export type QuickCustomerForm = Partial<Record<Field, string>>;

const PHONE_RE = /^\+?[1-9]\d{6,14}$/;

const trimmed = (form: QuickCustomerForm): QuickCustomerForm =>
  Object.fromEntries(Object.entries(form).map(([field, text]) => [field, text?.trim()]));

const present = <Value>(fields: Record<string, Value | false | undefined>) =>
  Object.fromEntries(Object.entries(fields).filter(([, value]) => value)) as Record<string, Value>;

/** A message by field. A lone blank marks a number of the wrong form, for which the form has its own hint. */
export function validateQuickCustomer(form: QuickCustomerForm): Partial<Record<Field, string>> {
  const { customerType, companyName, firstName, lastName, mobile, email, website } = trimmed(form);
  const isBusiness = customerType === 'b2b';
  return present({
    companyName: isBusiness && !companyName && 'Enter the company name.',
    firstName: !isBusiness && !firstName && 'Enter a first name.',
    lastName: !isBusiness && !lastName && 'Enter a last name.',
    mobile: mobile ? !PHONE_RE.test(mobile) && ' ' : 'A phone number is required.',
    email: email && !isEmailAddress(email) && 'That is not a valid email address.',
    website: isBusiness && website && !WEBSITE_RE.test(website) && 'That is not a valid website address.',
  });
}

export function buildQuickCustomerPayload(form: QuickCustomerForm) {
  const { firstName = '', lastName = '', companyName = '', mobile = '', email, ...more } = trimmed(form);
  if (more.customerType !== 'b2b') {
    const customerDetails = { firstName, lastName, mobile, ...present({ email, nationality: more.nationality }) };
    return { customerType: 'b2c', customerDetails };
  }
  const primaryContact = present({ name: more.contactName, designation: more.contactDesignation });
  return {
    customerType: 'b2b',
    customerDetails: {
      companyName,
      mobile,
      ...present({ email, website: more.website, businessType: more.businessType }),
      ...(Object.keys(primaryContact).length > 0 && { primaryContact }),
    },
  };
}

function splitName(name?: string | null): { firstName: string; lastName: string } {
  const [firstName = '', ...rest] = (name ?? '').trim().split(/\s+/);
  return { firstName, lastName: rest.join(' ') };
}

export type Enquirer = { name: string; phone: string; email: string };

/** Who was searched for in vain is whom the user wants to add. What is known of the enquirer is not asked again. */
export function formFromSearch(search: string, enquirer?: Enquirer): QuickCustomerForm {
  const text = search.trim();
  if (enquirer?.name.toLowerCase().includes(text.toLowerCase())) {
    const { name, phone, email } = enquirer;
    return { customerType: 'b2c', ...splitName(name), mobile: phone.replace(/[^\d+]/g, ''), email };
  }
  const blank = { customerType: 'b2c', firstName: '', lastName: '', mobile: '' };
  if (text.includes('@')) return { ...blank, email: text };
  // Part of a number is nobody's name either.
  if (/^[+(]?\d[\d\s().-]*$/.test(text))
    return { ...blank, mobile: text.length < 7 ? '' : text.replace(/[^\d+]/g, '') };
  return { ...blank, ...splitName(text) };
}
