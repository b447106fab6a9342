/*
 * Checks the functions that turn a quotation record into what a screen shows: the people and how
 * to reach them, the title and trip lines, and the contents, profit and converted price of its
 * packages. Each test builds a sparse record with `make` and compares the result, without service
 * or cache. Many records mix blank texts, missing parts and numbers kept as text, because the
 * readers must fall back to the next source instead of showing a gap.
 */
import type { QuotationRecord } from './QuotationRecord';
import { customerAmount, packageContents, packageProfit, primaryPackage } from './quotationPackages';
import {
  namedNote,
  otherTravellers,
  partiesOf,
  quotationPhone,
  quotationWhatsapp,
  staffOf,
  whatsappRecipient,
} from './quotationPeople';
import { durationLine, partyLine, quotationTitle } from './quotationTexts';

const make = (more: Partial<QuotationRecord>): QuotationRecord => ({ _id: 'q', ...more });

const ANANYA = { firstName: 'Ananya', lastName: 'Rao', email: 'ananya@mail.example', mobile: '98450 67120' };

test('a customer who leads the trip has one card, with the contacts that are used', () => {
  // The names match once case and outer spaces are ignored, so both people become one card. The
  // lead traveller's e-mail wins over the customer's, while the phone comes from the customer
  // because the lead traveller has none.
  const metadata = {
    customerId: { customerDetails: ANANYA },
    leadTraveller: { name: ' ananya rao ', email: 'other@mail.example', whatsapp: '+91 98450 67120' },
  };
  expect(partiesOf(make({ metadata }))).toEqual([
    {
      kind: 'Customer · Lead traveller',
      name: 'Ananya Rao',
      facts: [
        { kind: 'email', label: 'Email', value: 'other@mail.example' },
        { kind: 'phone', label: 'Phone', value: '98450 67120' },
        { kind: 'whatsapp', label: 'WhatsApp', value: '+91 98450 67120' },
      ],
    },
  ]);
  // A trade partner stays apart from the lead traveller even when the names are the same.
  const trade = partiesOf(make({ metadata: { ...metadata, quotationType: 'B2B' } }));
  expect(trade.map(({ kind }) => kind)).toEqual(['Trade partner', 'Lead traveller']);
});

test('a business is known by its company and the person to ask for; a bare id by nothing', () => {
  const customerDetails = { ...ANANYA, companyName: 'Coral Coast', primaryContact: { name: 'Revathi' }, email: '' };
  const company = make({
    metadata: { customerId: { customerType: 'b2b', customerDetails }, leadTraveller: { phone: '12' } },
  });
  // The blank e-mail yields no fact, and `toMatchObject` also compares the length of arrays, so
  // exactly two facts are allowed. A lead traveller with a number but no name still gets a card,
  // named by a dash.
  expect(partiesOf(company)).toMatchObject([
    { kind: 'Customer', name: 'Coral Coast', facts: [{ kind: 'contact', value: 'Revathi' }, { kind: 'phone' }] },
    { kind: 'Lead traveller', name: '—' },
  ]);
  expect(partiesOf(make({ metadata: { customerId: 'c1' } }))).toEqual([]);
});

test('the lead traveller is told from the others by the mark, else by the name', () => {
  const travellers = [{ name: 'Dev Rao' }, { fullName: 'Ananya Rao ' }, { fullName: 'Isha Rao' }];
  const metadata = { leadTraveller: { name: 'ananya rao' } };
  const names = (quotation: Partial<QuotationRecord>) => otherTravellers(make(quotation)).map((one) => one.fullName);
  // The first traveller is written under `name`, so his `fullName` is undefined, yet he stays in
  // the list. Only the one matching "ananya rao" is dropped.
  expect(names({ metadata, tripDetails: { travellers } })).toEqual([undefined, 'Isha Rao']);
  // A mark outranks the name: Om Rao is left out and Ananya Rao stays, although her name matches.
  const marked = [...travellers, { fullName: 'Om Rao', isLeadTraveller: true }];
  expect(names({ metadata, tripDetails: { travellers: marked } })).toEqual([undefined, 'Ananya Rao ', 'Isha Rao']);
  // Without a mark or a lead name nobody can be told apart, so all three remain.
  expect(names({ tripDetails: { travellers } })).toHaveLength(3);
});

// The lead traveller counts as named. With 2 others of 3 nobody is missing; with 1 other of 4 the
// note says 2 of 4, and with none it says 1 of 4 in the singular.
test.each([
  [0, 0, 'The lead traveller is shown above.'],
  [2, 3, 'Plus the lead traveller above — 3 in the priced party.'],
  [0, 4, 'The lead traveller is shown above. 1 of 4 in the priced party is named.'],
  [1, 4, 'The lead traveller is shown above. 2 of 4 in the priced party are named.'],
])('%i others named of %i', (others, total, note) => {
  expect(namedNote(others, total)).toBe(note);
});

test('WhatsApp needs a country code, a call does not', () => {
  const quotation = make({
    metadata: {
      leadTraveller: { phone: '98200 11223', phoneNormalized: '' },
      customerId: { customerDetails: { mobileNormalized: '+919845067120' } },
    },
  });
  // The lead traveller's number has no country code and its normalized form is blank, so WhatsApp
  // falls back to the customer's. The phone call keeps the lead traveller's number as written.
  expect(quotationWhatsapp(quotation)).toBe('+919845067120');
  expect(quotationPhone(quotation)).toBe('98200 11223');
});

test.each([
  ['+919820011223', 'Mira Rao', '+919820011223'],
  ['', 'Coral Coast', '+919845067120'],
])('the greeting goes to whose number it is: %j', (phone, name, reached) => {
  const customerDetails = { companyName: 'Coral Coast', mobileNormalized: '+919845067120' };
  const metadata = { customerId: { customerType: 'b2b', customerDetails }, leadTraveller: { name: 'Mira Rao', phone } };
  expect(whatsappRecipient(make({ metadata }))).toEqual({ name, phone: reached });
  // `metadata` holds this same object, so blanking the number here changes the next record too.
  // With no customer number left, the greeting goes to the lead traveller in both rows.
  customerDetails.mobileNormalized = '';
  expect(whatsappRecipient(make({ metadata })).name).toBe('Mira Rao');
});

test('a colleague is named by name, else by e-mail, with the title of their role', () => {
  expect(staffOf({ _id: 'u1', email: 'a@b.c', role: 'sales_manager' })).toMatchObject({
    name: 'a@b.c',
    roleLabel: 'Sales Manager',
  });
  // A role without a known title is shown with its underscores turned into spaces.
  expect(staffOf({ firstName: 'David', role: 'tour_manager' })?.roleLabel).toBe('tour manager');
  // A bare id, or a record with neither name nor e-mail, gives null rather than a nameless
  // colleague.
  expect([staffOf('u1'), staffOf({ _id: 'u1' }), staffOf(null)]).toEqual([null, null, null]);
});

test('a quotation is titled by its subject, else by its places', () => {
  // The nights are a text on purpose: "4" must still be counted, giving 4 nights and 5 days.
  // Groups of zero, such as the infants, are left out of the party line.
  const tripDetails = {
    destinations: ['Kochi', 'Munnar'],
    numberOfNights: '4',
    travellerCount: { adults: 2, children: 1, infants: 0 },
  };
  expect(quotationTitle(make({ metadata: { subject: ' ' }, tripDetails }))).toBe('Kochi, Munnar');
  expect(quotationTitle(make({}))).toBe('Untitled quotation');
  expect(durationLine(make({ tripDetails }))).toBe('4N / 5D');
  expect(durationLine(make({ tripDetails: { numberOfNights: 0 } }))).toBe('');
  expect(partyLine(make({ tripDetails }))).toBe('2 adults, 1 child');
});

test('a package says what is in it, and what it earns', () => {
  const pricing = { subtotalAfterDiscount: { $numberDecimal: '900' } };
  const option = {
    optionId: 2,
    accommodations: [{ costPrice: '1000.4' }],
    additionalItems: { sightseeing: [{}], meals: [{}] },
    pricing,
  };
  expect(packageContents(option)).toBe('1 hotel · 2 add-ons');
  // The price of 900 less the cost of 1000.4 is -100.4, shown as a loss of 100. A price without
  // costs is `no_cost`, and costs without a price give null.
  expect(packageProfit(option)).toMatchObject({ kind: 'loss', amount: 100 });
  expect(packageProfit({ pricing })).toEqual({ kind: 'no_cost' });
  expect(packageProfit({ accommodations: option.accommodations })).toBeNull();
  expect(primaryPackage({ packageOptions: [{ optionId: 1 }, option], selectedPackageId: 2 })).toBe(option);
});

// 10,000 / 83.5 is 119.760…, rounded to 119.76. The same currency on both sides, or a rate of 0,
// gives null instead of an amount.
test.each([
  [
    { baseCurrency: 'INR', customerCurrency: 'USD', exchangeRate: '83.5' },
    { amount: 119.76, currency: 'USD' },
  ],
  [{ baseCurrency: 'INR', customerCurrency: 'INR', exchangeRate: 1 }, null],
  [{ baseCurrency: 'INR', customerCurrency: 'USD', exchangeRate: 0 }, null],
])('10,000 of the agency’s currency at %p', (currency, amount) => {
  expect(customerAmount(make({ currency }), 10_000)).toEqual(amount);
});
