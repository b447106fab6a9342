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

export const PHONE_RE = /^\+?[1-9]\d{6,14}$/;
export const EMAIL_RE = /^[\w.-]+@([\w-]+\.)+[\w-]{2,}$/;
export const WEBSITE_RE = /^(https?:\/\/)?([\w-]+\.)+[\w-]+(\/.*)?$/i;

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
    email: email && !EMAIL_RE.test(email) && 'That is not a valid email address.',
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

export function splitName(name?: string | null): { firstName: string; lastName: string } {
  const [firstName = '', ...rest] = (name ?? '').trim().split(/\s+/);
  return { firstName, lastName: rest.join(' ') };
}

/** Who was searched for in vain is whom the user wants to add. */
export function formFromSearch(search: string): QuickCustomerForm {
  const text = search.trim();
  const { firstName, lastName } = splitName(text);
  return {
    customerType: 'b2c',
    firstName: /\d/.test(firstName) ? '' : firstName,
    lastName,
    mobile: /^\+?\d{7,}$/.test(text) ? text : '',
  };
}
