import { blankDraft, type DraftCustomer } from '@/quotation/draft/QuotationDraft';

import { fromLead, withCustomer } from './builderCustomer';
import { buildQuickCustomerPayload, formFromSearch, validateQuickCustomer } from './QuickCustomerForm';

const asha: DraftCustomer = { id: 'a', name: 'Asha Menon', type: 'b2c', mobile: '+919800000001' };
const ravi: DraftCustomer = { id: 'r', name: 'Ravi Rao', type: 'b2c', email: 'ravi@example.com' };
const firm: DraftCustomer = { id: 'f', name: 'Orbit Tours', type: 'b2b' };

test.each([
  ['is blank', null, ' ', ravi, 'Ravi Rao'],
  ['mirrors the customer before', asha, 'Asha Menon', ravi, 'Ravi Rao'],
  ['mirrors a person whom a business replaces', asha, 'Asha Menon', firm, ''],
  ['was typed', asha, 'Kiran Menon', ravi, undefined],
  ['is the guest of a business', firm, 'John Smith', { ...firm, id: 'g', name: 'Sun Tours' }, undefined],
  ['is the guest of a business whom a person replaces', firm, 'John Smith', ravi, 'Ravi Rao'],
])('choosing a customer when the lead traveller %s', (_case, customer, name, chosen, becomes) => {
  const draft = { customer, leadTraveller: { ...blankDraft().leadTraveller, name } };
  expect(withCustomer(draft, chosen).leadTraveller?.name).toBe(becomes);
});

test('an enquiry gives only the dates and the party that it is sure of', () => {
  const party = { paxCount: 3, adults: 0, children: 2, childAges: [6] };
  const lead = { _id: 'l', travelStartDate: '2027-03-10', travelEndDate: '2027-03-17', ...party };
  expect(fromLead({ ...lead, partyKnown: true })).toMatchObject({
    startDate: '2027-03-10',
    nights: 7,
    pax: { adults: 1, children: 2, infants: 0 },
    childAges: [6, null],
  });
  expect(fromLead({ _id: 'l', partyKnown: true, paxCount: 6 }).pax).toEqual({ adults: 6, children: 0, infants: 0 });
  const unsure = fromLead({ ...lead, travelEndDate: '2027-03-10' });
  expect(Object.keys(unsure)).toEqual(['leadId', 'leadRef', 'leadTraveller', 'destinations', 'startDate']);
});

test.each([
  [{ duration: ' 5n / 6d' }, 5],
  [{ duration: '5 to 6 nights' }, undefined],
  [{ duration: '5N/6D', destinations: [{ city: 'Kochi', nights: 3 }] }, 3],
])('an enquiry for a month with %j starts with %p nights', (lead, nights) => {
  expect(fromLead({ _id: 'l', datePrecision: 'month', ...lead }).nights).toBe(nights);
});

test.each([
  [{}, []],
  [{ mobile: '0919800000001' }, ['mobile']],
  [{ mobile: '123456', email: 'a.example.com' }, ['mobile', 'email']],
  [{ firstName: ' ', lastName: undefined, website: 'no dot' }, ['firstName', 'lastName']],
  [{ customerType: 'b2b', website: 'no dot' }, ['companyName', 'website']],
])('a quick customer with %j fails on %j', (fields, failed) => {
  const form = { firstName: 'Asha', lastName: 'Menon', mobile: ' +919800000001 ', ...fields };
  expect(Object.keys(validateQuickCustomer(form))).toEqual(failed);
});

test('only the fields of the chosen kind are sent', () => {
  const form = { firstName: ' Asha ', companyName: 'Orbit', mobile: '9800000', email: '', contactDesignation: 'CEO' };
  expect(buildQuickCustomerPayload(form).customerDetails).toEqual({
    firstName: 'Asha',
    lastName: '',
    mobile: '9800000',
  });
  expect(buildQuickCustomerPayload({ ...form, customerType: 'b2b' }).customerDetails).toEqual({
    companyName: 'Orbit',
    mobile: '9800000',
    primaryContact: { designation: 'CEO' },
  });
});

test.each([
  [' Asha  K Menon', { firstName: 'Asha', lastName: 'K Menon' }],
  ['+91 98000-00001', { mobile: '+919800000001' }],
  ['980 00', {}],
  ['asha.menon@mail.example', { email: 'asha.menon@mail.example' }],
])('the search "%s" starts the new customer', (search, known) => {
  expect(formFromSearch(search)).toEqual({ customerType: 'b2c', firstName: '', lastName: '', mobile: '', ...known });
});

test('the enquirer starts the new customer, unless somebody else was searched for', () => {
  const enquirer = { name: 'Latha Varma', phone: '+91 98200 11223', email: 'latha@varma.example' };
  const known = { firstName: 'Latha', lastName: 'Varma', mobile: '+919820011223', email: enquirer.email };
  for (const search of ['', 'latha']) expect(formFromSearch(search, enquirer)).toMatchObject(known);
  expect(formFromSearch('Ravi', enquirer)).toEqual(formFromSearch('Ravi'));
});
