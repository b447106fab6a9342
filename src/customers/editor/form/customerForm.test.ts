import { withValue } from '@tests/withValue';

import type { Customer } from '@/records/customers/Customer';

import { addTags, blankCustomerForm, type CustomerForm, storedDay } from './CustomerForm';
import { formFromCustomer } from './formFromCustomer';
import { type SaveMode, toCustomerPayload } from './toCustomerPayload';
import { updateReport } from './updateReport';
import { validateCustomerForm } from './validateCustomerForm';

const NOW = new Date(2026, 5, 10, 12);
const mobile = '+919811023456';
const PERSON = formFromCustomer({ customerDetails: { firstName: 'Asha', lastName: 'Nair', mobile } });
const COMPANY = formFromCustomer({ customerType: 'b2b', customerDetails: { companyName: 'Lotus', mobile } });

const withDetail = (form: CustomerForm, path: string, value: unknown): CustomerForm =>
  withValue(form, `customerDetails.${path}`, value);
const textOf = (form: CustomerForm, mode: SaveMode = 'update') => JSON.stringify(toCustomerPayload(form, { mode }));
const sent = (form: CustomerForm, mode: SaveMode) => JSON.parse(textOf(form, mode));

describe('reading', () => {
  test.each(['b2c', 'b2b'])(
    'what is stored goes back as it is, and is no error until it is retyped (%s)',
    (customerType) => {
      const contact = { mobile: '098110-23456', email: 'nobody' };
      const customerDetails = { ...contact, emergencyContact: contact, primaryContact: contact };
      const stored = formFromCustomer({ customerType, customerDetails });
      expect(validateCustomerForm(stored, stored)).toEqual({});
      expect(sent(stored, 'update').customerDetails).toMatchObject(contact);
      const retyped = withDetail(stored, 'mobile', '09811');
      expect(Object.keys(validateCustomerForm(retyped, stored))).toEqual(['customerDetails.mobile']);
    },
  );

  test('an unknown type is a person, without the company that is stored beside it', () => {
    const customerDetails = {
      firstName: 'Asha',
      lastName: 'Nair',
      mobile,
      companyName: 'Lotus',
      emergencyContact: null,
    };
    expect(formFromCustomer({ customerType: 'walk_in', customerDetails })).toEqual(PERSON);
  });

  test('decimal objects become numbers', () => {
    const customerDetails = { creditLimit: { $numberDecimal: '5000.5' }, commissionRate: { $numberDecimal: '7.5' } };
    const form = formFromCustomer({ customerType: 'b2b', customerDetails } as unknown as Customer);
    expect(form.customerDetails).toMatchObject({ creditLimit: 5000.5, commissionRate: 7.5 });
  });

  test('tags are added once, in the form first written', () => {
    expect(addTags(['Beach'], 'beach, golf ,,Golf')).toEqual(['Beach', 'golf']);
  });
});

describe('writing', () => {
  test('a create leaves out what an update clears, and only a create names the type', () => {
    const customerDetails = { firstName: '', lastName: '', mobile: '', dateOfBirth: null, anniversary: null };
    const both = {
      customerTier: 'regular',
      preferredCommunication: 'email',
      defaultCurrency: '',
      identificationDocuments: [],
      tags: [],
      agentNotes: '',
    };
    const blank = withDetail(blankCustomerForm(), 'companyName', 'Typed before the type was switched');
    expect(sent(blank, 'create')).toEqual({ ...both, customerDetails, customerType: 'b2c' });
    expect(sent(blank, 'update')).toEqual({
      ...both,
      leadSource: '',
      customerDetails: { ...customerDetails, travelPreferences: blank.customerDetails.travelPreferences },
    });
    const company = { companyName: 'Lotus', mobile, creditLimit: 0, paymentTerms: 'net30' };
    expect(sent(COMPANY, 'create').customerDetails).toEqual(company);
    expect(sent(COMPANY, 'update').customerDetails).toEqual({ ...company, businessType: '', commissionRate: null });
  });

  test('a new customer keeps every preference that was given', () => {
    const given = {
      travelStyles: ['family'],
      mealPreference: 'jain',
      seatPreference: 'aisle',
      preferredHotelCategory: '4_star',
      specialRequirements: ' ',
    };
    const { specialRequirements: _blank, ...set } = given;
    const form = withDetail(PERSON, 'travelPreferences', given);
    expect(sent(form, 'create').customerDetails.travelPreferences).toEqual(set);
  });

  test('a limit travels as typed, a commission as a number', () => {
    const typed = withDetail(withDetail(COMPANY, 'creditLimit', '5000'), 'commissionRate', '12.5');
    expect(sent(typed, 'create').customerDetails).toMatchObject({ creditLimit: '5000', commissionRate: 12.5 });
  });

  test.each<[string, unknown, unknown, boolean]>([
    ['commissionRate', 10, '10', false],
    ['commissionRate', '', '0', true],
    ['creditLimit', 0, '', false],
    ['businessAddress.street', '', '   ', true],
    ['businessAddress', { city: 'Pune', country: 'India' }, { country: 'India', city: 'Pune' }, false],
  ])('%s from %j to %j is a change: %s', (path, before, after, isChange) => {
    expect(textOf(withDetail(COMPANY, path, before)) !== textOf(withDetail(COMPANY, path, after))).toBe(isChange);
  });

  test('documents are sent whole, those without a number too', () => {
    const whole = {
      _id: 'a',
      documentType: 'Visa',
      documentNumber: '1',
      validFrom: '2020-01-01T00:00:00Z',
      notes: 'x',
    };
    const identificationDocuments = [whole, { _id: 'b', documentType: 'Visa', issuingCountry: 'France' }];
    const form = formFromCustomer({ identificationDocuments });
    expect(sent(form, 'update').identificationDocuments).toEqual(identificationDocuments);
  });

  test('what the form doesn’t hold goes back with its part, and what was emptied stays empty', () => {
    const unknown = { gender: 'f', address: { street: 'MG Road', landmark: 'Temple' }, mobileNormalized: '+91' };
    const stored = { customerDetails: { ...unknown, mobile, email: 'a@b.in' }, billingAddress: { city: 'Pune' } };
    const emptied = formFromCustomer({ customerDetails: { mobile } });
    const body = JSON.parse(JSON.stringify(toCustomerPayload(emptied, { mode: 'update', stored })));
    expect(body.customerDetails).toMatchObject({ gender: 'f', mobile });
    expect(body.customerDetails.address).toEqual({ landmark: 'Temple' });
    const { email, mobileNormalized } = body.customerDetails;
    expect([email, mobileNormalized, body.billingAddress]).toEqual([undefined, undefined, undefined]);
  });

  test('what was stored empty beside the form isn’t sent, and the other type’s side travels along', () => {
    const nothing = { gender: null, firstName: '', address: { _id: 'a1', street: '' }, emergencyContact: null };
    const stored: Customer = {
      customerType: 'b2b',
      customerDetails: { ...nothing, lastName: 'Nair', companyName: 'Lotus', mobile },
      billingAddress: { _id: 'a2' },
    } as Customer;
    const form = formFromCustomer(stored);
    const body = JSON.parse(JSON.stringify(toCustomerPayload(form, { mode: 'update', stored })));
    expect(body.customerDetails).toEqual({
      ...sent(COMPANY, 'update').customerDetails,
      lastName: 'Nair',
      paymentTerms: form.customerDetails.paymentTerms,
    });
    expect(body).not.toHaveProperty('billingAddress');
  });

  test('an update says what the service would not clear', () => {
    const stored = { customerDetails: { email: 'a@b.in', address: { street: 'MG Road', city: 'Pune' } } };
    const cleared = { customerDetails: { address: { city: 'Pune' } } };
    const report = (saved?: Customer) => updateReport(formFromCustomer(stored), formFromCustomer(cleared), saved);
    expect(report(stored)).toBe('Saved, but the email and home address could not be cleared.');
    expect(report(cleared)).toBe('Customer updated.');
    expect(report(undefined)).toBe('Customer updated.');
  });
});

test.each<[string, string, string, CustomerForm, boolean]>([
  ['mobile', '+919811023456', '+919820011223', PERSON, true],
  ['mobile', '98110 23456', '+919811023456', PERSON, false],
  ['email', 'a@b.in', 'c@b.in', PERSON, true],
  ['email', 'a@b.in', ' A@B.in', PERSON, false],
  ['email', '', 'a@b.in', PERSON, false],
  ['email', 'a@b.in', '', PERSON, false],
  ['primaryContact.mobile', '+919811023456', '+919820011223', COMPANY, true],
])('an update of %s from "%s" to "%s" tells of older copies', (path, before, after, form, isTold) => {
  const report = updateReport(withDetail(form, path, before), withDetail(form, path, after), undefined);
  const told = 'Customer updated. Quotations and bookings made before may still hold the old contact.';
  expect(report).toBe(isTold ? told : 'Customer updated.');
});

describe('checking', () => {
  test.each<[string, unknown, RegExp | null, CustomerForm?]>([
    ['mobile', '12', null],
    ['mobile', '09811023456', /^Start with the country code/],
    ['mobile', '1'.repeat(16), /^Start with the country code/],
    ['email', 'a@b', /Invalid email/],
    ['email', ' A+b@C.IN ', null],
    ['firstName', '  ', /is required/],
    ['lastName', 'n'.repeat(101), /exceed 100/],
    ['dateOfBirth', storedDay('2026-06-10'), null],
    ['anniversary', storedDay('2026-06-11'), /in the future/],
    ['emergencyContact.mobile', '+', /emergency contact/],
    ['primaryContact.email', 'nobody', null],
    ['primaryContact.email', 'nobody', /primary contact/, COMPANY],
    ['website', 'lotus', /website/, COMPANY],
    ['website', 'HTTPS://lotus.in/about us', null, COMPANY],
    ['creditLimit', -1, /negative/, COMPANY],
    ['creditLimit', '1.2.3', /valid number/, COMPANY],
    ['commissionRate', '100', null, COMPANY],
    ['commissionRate', '100.5', /between 0 and 100/, COMPANY],
  ])('%s of %j', (...[path, value, message, form = PERSON]) => {
    expect(validateCustomerForm(withDetail(form, path, value), undefined, NOW)).toEqual(
      message ? { [`customerDetails.${path}`]: expect.stringMatching(message) } : {},
    );
  });

  test('the mobile is checked first and the notes last', () => {
    const form: CustomerForm = { ...blankCustomerForm(), customerType: 'b2b', agentNotes: 'n'.repeat(5001) };
    expect(Object.keys(validateCustomerForm(form))).toEqual([
      'customerDetails.mobile',
      'customerDetails.companyName',
      'agentNotes',
    ]);
  });
});
