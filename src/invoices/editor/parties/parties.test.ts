/*
 * Checks how the two parties of an invoice are worked out, as plain calls with plain results. The
 * two phone tables go together: the first holds numbers that come out in a given form and pass,
 * the second numbers that are refused, each with a part of its message. The other tests feed
 * customer, document and organisation records to the billing functions and compare the fields that
 * come back.
 */
import { billFromOrganization } from './billFromOrganization';
import { billToOf, customerTaxRegistration } from './invoiceBillTo';
import { invoicePhoneError, normalizeInvoicePhone } from './invoicePartyPhones';

// The length tells whether leading digits are a dial code. In India "9198765432" has ten digits,
// so its 91 belongs to the number and the code is put before it; "919876543210" has twelve, so its
// 91 is the code already. Qatar shows the same with eight digits against eleven.
test.each([
  ['+91 98765-43210', '', '+919876543210'],
  ['98765 43210', 'India', '+919876543210'],
  ['9198765432', 'India', '+919198765432'],
  ['919876543210', 'India', '+919876543210'],
  ['098765 43210', 'India', '+919876543210'],
  ['447911123456', 'India', '+447911123456'],
  ['0044 7911 123456', '', '+447911123456'],
  ['07911 123456', ' United   Kingdom ', '+447911123456'],
  ['06 6988 1234', 'Italy', '+390669881234'],
  ['6591234567', 'Singapore', '+6591234567'],
  ['6512 3456', 'Singapore', '+6565123456'],
  ['974 5512 3456', 'Qatar', '+97455123456'],
  ['9745 5123', 'Qatar', '+97497455123'],
  ['971 50 123 4567', 'UAE', '+971501234567'],
  ['+971 4 355 7810', 'UAE', '+97143557810'],
  ['61 412 345 678', 'Australia', '+61412345678'],
  ['39 347 123 4567', 'Italy', '+393471234567'],
  ['391 234 5678', 'Italy', '+393912345678'],
  ['13812345678', 'China', '+8613812345678'],
  ['151 23456789', 'Germany', '+4915123456789'],
  ['812345678901', 'Indonesia', '+62812345678901'],
  ['1800 123 4567', 'India', '1800 123 4567'],
  [' 98765 43210 ', 'Atlantis', '98765 43210'],
  ['', 'India', ''],
])('%j in %j is %j, and passes', (typed, country, phone) => {
  expect(normalizeInvoicePhone(typed, country)).toBe(phone);
  // The check normalises the typed text again by itself, so it gets the raw input here. Numbers
  // that stay without a plus, such as the toll-free one, pass on having 6 to 15 digits.
  expect(invoicePhoneError(typed, country)).toBe('');
});

// "12345" is one digit short of the six needed without a dial code, and "+0123456789" fails
// because no dial code starts with 0. "+1 5551234" leaves seven digits after the 1, where ten must
// follow.
test.each([
  ['12345', '', /valid phone/],
  ['ask Ravi', 'India', /valid phone/],
  ['+0123456789', '', /with a country code/],
  ['+1 5551234', '', /selected country/],
  ['98765 4321', 'India', /selected country/],
])('%j in %j is refused', (typed, country, message) => {
  expect(invoicePhoneError(typed, country)).toMatch(message);
});

// The billing address has a blank street and a country alone, which doesn't count as an address,
// so the city comes from the business address. The contact's mobile has no dial code and gets +91.
test('a business is billed at its first real address, through its contact', () => {
  const party = billToOf(
    {
      customerType: 'corporate',
      billingAddress: { street: ' ', country: 'France' },
      customerDetails: {
        companyName: ' Skyline ',
        businessAddress: { city: 'Pune', country: 'India' },
        primaryContact: { name: 'Ravi', mobile: '98765 43210' },
      },
      identificationDocuments: [{ documentType: 'GST certificate', documentNumber: '27abc' }],
    },
    { email: 'picked@example.com' },
  );
  expect(party).toMatchObject({
    userType: 'b2b',
    name: 'Skyline',
    contactName: 'Ravi',
    city: 'Pune',
    phone: '+919876543210',
    email: 'picked@example.com',
    gstin: '27ABC',
    taxLabel: 'GSTIN',
  });
  // With no customer record to go by, the party is a private person under the picked name, and its
  // missing texts are empty strings rather than undefined.
  expect(billToOf({}, { name: 'Asha' })).toMatchObject({ userType: 'b2c', name: 'Asha', companyName: '', gstin: '' });
});

test('a tax registration is the first that is one and still holds', () => {
  const identificationDocuments = [
    { documentType: 'GST', documentNumber: '1', validUntil: '2025-01-01' },
    { documentType: 'Taxation', documentNumber: '2' },
    { documentType: 'VAT No', documentNumber: 'gb3', validUntil: '2026-01-01' },
  ];
  // The first document has expired and "Taxation" is no registration. The third is valid until the
  // very day that is passed in, and still counts at ten in the morning. Month 0 is January.
  expect(customerTaxRegistration({ identificationDocuments }, new Date(2026, 0, 1, 10))).toEqual({
    label: 'VAT NO',
    number: 'GB3',
  });
  const labelOf = (documentType: string) =>
    customerTaxRegistration({ identificationDocuments: [{ documentType, documentNumber: '1' }] })?.label;
  // Underscores and hyphens become spaces in the label, and a GST type becomes GSTIN.
  // "taxation_no" must not match just because it begins with "tax".
  expect(['gst_number', 'vat_number', 'tax-id', 'taxation_no'].map(labelOf)).toEqual([
    'GSTIN',
    'VAT NUMBER',
    'TAX ID',
    undefined,
  ]);
});

test('an agency’s foreign tax number is billed only where its jurisdiction has features that are not Indian', () => {
  const tax = { registrationLabel: 'TRN' };
  expect(billFromOrganization({ taxId: '100', jurisdiction: { tax, features: {} } })).toMatchObject({
    taxLabel: 'TRN',
    taxNumber: '100',
  });
  // Tests that the key is absent, which is stricter than an undefined value. An empty features
  // object is enough to bill the number; a missing one is not.
  expect(billFromOrganization({ taxId: '100', jurisdiction: { tax } })).not.toHaveProperty('taxNumber');
});
