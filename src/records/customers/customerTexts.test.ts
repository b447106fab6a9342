/*
 * Checks the functions that turn a customer record into names, contacts, terms, ages and links,
 * together with the activity entries and the archive question. Two builders make small records,
 * and tables run one expectation over several inputs, mostly blank, missing or odd ones. No
 * component is rendered: each test passes plain values in and compares what comes back.
 */
import { archiveCopy } from './archiveCopy';
import type { Customer } from './Customer';
import { activityEntries } from './customerActivity';
import {
  ageOn,
  commissionLabel,
  customerEmail,
  customerName,
  customerPhone,
  customerSubtitle,
  customerWhatsapp,
  overCreditLimit,
  paymentTermsLabel,
  supportingLine,
  websiteHref,
  websiteLabel,
} from './customerTexts';

/**
 * Leaves `customerType` unset, which counts as an individual. `more` is spread last, so a case can
 * add a billing address or set another type.
 */
const person = (customerDetails: Customer['customerDetails'], more: Customer = {}): Customer => ({
  customerDetails,
  ...more,
});
const business = (customerDetails: Customer['customerDetails'], more: Customer = {}): Customer => ({
  customerType: 'b2b',
  customerDetails,
  ...more,
});

/**
 * The mobile has no country code, so a result that equals it shows that the number was passed on
 * as typed.
 */
const contact = { name: 'Farah', mobile: '98330 40917', email: 'farah@zenith.example' };

// The blank state drops out of the first row. In the second the home address is present though
// empty, so Goa from the billing address isn't used; in the third it is missing, so the billing
// country shows. A company with a blank name doesn't borrow the first name, and "club" has no
// label.
test.each<[Customer, string, string]>([
  [person({ firstName: 'Asha', address: { city: 'Pune', state: ' ' } }), 'Asha', 'Pune'],
  [person({ lastName: ' ', address: {} }, { billingAddress: { city: 'Goa' } }), 'Unnamed customer', ''],
  [person({}, { customerType: 'guest', billingAddress: { country: 'India' } }), 'Unnamed customer', 'India'],
  [business({ companyName: 'Zenith', primaryContact: contact, businessType: 'mice' }), 'Zenith', 'Farah · MICE'],
  [business({ companyName: ' ', firstName: 'Asha', businessType: 'club' }), 'Unnamed company', ''],
])('%j is known as "%s", "%s"', (customer, name, subtitle) => {
  expect([customerName(customer), customerSubtitle(customer)]).toEqual([name, subtitle]);
});

// A regular tier is left out even when tiers are wanted, and a missing customer number leaves no
// stray separator.
test('the supporting line names a tier that stands out', () => {
  const vip: Customer = { customerId: 'CUS-0004', customerTier: 'vip' };
  expect(supportingLine(vip)).toBe('CUS-0004 · Individual · VIP');
  expect(supportingLine(vip, { tier: false })).toBe('CUS-0004 · Individual');
  expect(supportingLine({ customerType: 'b2b', customerTier: 'regular' })).toBe('Business');
});

// The expected values stand in the order phone, WhatsApp, email. The empty email of the business
// gives way to its contact's, while the individual's `primaryContact` is ignored altogether.
// "98150" can't be made international, so ringing falls back to the typed mobile and WhatsApp gets
// null.
test.each<[string, Customer, (string | null | undefined)[]]>([
  [
    'a business rings its contact, but chats with its own number',
    business({ primaryContact: contact, mobile: '+91 22 4971 0200', email: '' }),
    ['98330 40917', '+912249710200', 'farah@zenith.example'],
  ],
  [
    'a number that can’t be international is rung as typed',
    person({ mobileNormalized: '98150', mobile: '98150 44120', primaryContact: contact }),
    ['98150 44120', null, undefined],
  ],
  ['nobody', {}, [undefined, null, undefined]],
])('%s', (_, customer, contacts) => {
  expect([customerPhone(customer), customerWhatsapp(customer), customerEmail(customer)]).toEqual(contacts);
});

// A balance equal to the limit isn't over it. A limit of 0 and one that is no number both count as
// no limit, so 10 to pay exceeds neither.
test.each<[unknown, number, boolean]>([
  [{ $numberDecimal: '50000' }, 50_001, true],
  [50_000, 50_000, false],
  [0, 10, false],
  ['none', 10, false],
])('a limit of %j with %i to pay', (creditLimit, outstandingBalance, isOver) => {
  // The cast lets through the wrapped decimal and the word, which the declared type doesn't allow.
  const customer = business({ creditLimit: creditLimit as number });
  expect(overCreditLimit(customer, { outstandingBalance }, 'INR')).toBe(isOver);
  expect(overCreditLimit(customer, undefined, 'INR')).toBe(false);
});

test('terms and commission read as agreed', () => {
  // The blank default for the custom text makes `terms('custom')` fall back to the label "Custom".
  const terms = (paymentTerms: string, customPaymentTerms = ' ') =>
    paymentTermsLabel(business({ paymentTerms, customPaymentTerms }));
  // "net7" has no label and is shown as its code.
  expect([terms('net30'), terms('custom', 'Half now'), terms('custom'), terms('net7'), terms('')]).toEqual([
    'Net 30',
    'Half now',
    'Custom',
    'net7',
    '',
  ]);
  // Zero is a rate and reads "0%", whereas blank, null and unreadable values give no text. "10.0"
  // loses its decimals because it is turned into a number first.
  expect([7.5, '10.0', 0, '', ' ', null, 'a tenth'].map(commissionLabel)).toEqual([
    '7.5%',
    '10%',
    '0%',
    '',
    '',
    '',
    '',
  ]);
});

// The birthday itself already counts as a completed year; one day before it the age is still 35.
test.each([
  ['1990-03-10', 36],
  ['1990-03-11', 35],
  ['2026-03-11', null],
  ['someday', null],
])('somebody born on %s is %p', (birthday, age) => {
  // Months count from 0 here, so this is 10 March 2026 in local time.
  expect(ageOn(birthday, new Date(2026, 2, 10))).toBe(age);
});

test('a website opens with or without its scheme', () => {
  expect(['zenith.example', ' HTTP://a.example', ' '].map(websiteHref)).toEqual([
    'https://zenith.example',
    'HTTP://a.example',
    null,
  ]);
  expect(websiteLabel('HTTPS://WWW.zenith.example/events/')).toBe('zenith.example/events');
});

// `deletedBy` is a bare id without a name, so the archived entry has null for its author. Once
// `isDeleted` is false that entry goes, although `deletedAt` is still set.
test('the record tells who made, changed and archived it', () => {
  const customer: Customer = {
    createdAt: '2026-03-01T10:00:00Z',
    createdBy: { firstName: 'Meera', lastName: '' },
    deletedAt: '2026-03-02T10:00:00Z',
    deletedBy: '65f0',
    isDeleted: true,
  };
  expect(activityEntries(customer).map(({ id, by }) => [id, by])).toEqual([
    ['created', 'Meera'],
    ['archived', null],
  ]);
  expect(activityEntries({ ...customer, isDeleted: false })).toHaveLength(1);
});

// Without a name the question speaks of "this customer". A count of 1 takes the singular, and a
// null check leaves out both the note and the linked records.
test('the archive question names what is linked', () => {
  expect(
    archiveCopy('', { counts: { bookings: 2, invoices: 1, quotations: 3 }, warnings: [{ detail: 'a trip' }] }),
  ).toEqual({
    blocked: false,
    title: 'Archive this customer?',
    message:
      'Note: a trip. They will be hidden from customer lists and pickers. 2 bookings, 1 invoice and 3 quotations stay linked to this record. You can bring them back from the Archived filter at any time.',
  });
  expect(archiveCopy('Asha', { counts: { quotations: 1 } }).message).toMatch(
    / 1 quotation stays linked to this record\. /,
  );
  expect(archiveCopy('Asha', null).message).not.toMatch(/Note|linked/);
  // Two blockers are joined with "and" and referred to as "them"; `slice(1)` leaves one, which
  // becomes "it".
  const blockers = [{ detail: '₹500 to pay' }, { detail: 'a draft invoice' }];
  expect(archiveCopy('Asha', { blockers }).message).toMatch(
    /^Asha has ₹500 to pay and a draft invoice\. Settle or cancel them/,
  );
  expect(archiveCopy('Asha', { blockers: blockers.slice(1) }).message).toMatch(/cancel it first/);
});
