/*
 * Turns the short customer rows into whole records and brings mobile numbers into one form.
 * `seedCustomers` gives each row its ids, dates and author, while `detailsOf` works out the part
 * that differs between a person and a business. Dates are counted in days from the world's clock,
 * so a passport that expires in 21 days does so whatever day the world is set to. Ids follow from
 * a row's position, so inserting a row in the middle renumbers those after it.
 */
import { addDaysKey, dayKeyToIso, todayKey } from '@/core/dates/dayKey';
import type { Customer } from '@/records/customers/Customer';
import { seedStaff } from '../agency/staff';
import { idOf } from '../ids';
import { recordsOf, type World } from '../World';
import { CUSTOMER_ROWS, type CustomerRow } from './customerRows';

/**
 * Narrows `Customer` to what the service relies on without checking, such as a `createdAt` to sort
 * by and details to read from.
 */
export type SeededCustomer = Customer & {
  _id: string;
  customerId: string;
  createdAt: string;
  customerDetails: NonNullable<Customer['customerDetails']>;
};

/** People and businesses; the first wrote to the agency half a year ago. */
export function seedCustomers(world: World): SeededCustomer[] {
  const staff = recordsOf(world, seedStaff);
  const dayIn = (days: number) => addDaysKey(todayKey(world.now()), days);
  return CUSTOMER_ROWS.map((row, i) => {
    // Rows are six days apart until the cap is reached: the first lies 200 days back, the second
    // 194, and from the thirtieth on (6 * 29 - 200 = -26) they share one day.
    const createdAt = dayKeyToIso(dayIn(Math.min(6 * i - 200, -26)));
    // Takes turns among the first three of the staff; the default keeps a shorter list from
    // failing and leaves the author's fields undefined.
    const [{ firstName, lastName, email } = {}] = staff.slice(i % 3);
    const author = { firstName, lastName, email };
    // Later spreads win: the row's `more` replaces the defaults above it, such as the currency or
    // tags. Paper ids leave room for ten documents per customer, as an eleventh would take the
    // first id of the next. A document without `expiresIn` has no end date, and one with 130 and
    // 40 becomes valid in 40 days and ends in 130.
    return {
      _id: idOf('customer', i + 1),
      customerId: `CUS-${String(i + 1).padStart(4, '0')}`,
      customerTier: row.tier ?? 'regular',
      preferredCommunication: 'whatsapp',
      defaultCurrency: '',
      leadSource: ['referral', 'website', 'social_media', 'walk_in', 'repeat_customer'][i % 5],
      tags: [],
      agentNotes: '',
      isDeleted: false,
      createdAt,
      updatedAt: createdAt,
      createdBy: author,
      updatedBy: author,
      identificationDocuments: (row.documents ?? []).map(
        ([documentType, documentNumber, expiresIn, startsIn = -900], number) => ({
          _id: idOf('paper', i * 10 + number + 1),
          documentType,
          documentNumber,
          issuingCountry: row.place[2] ?? 'India',
          issuingAuthority: '',
          validFrom: dayKeyToIso(dayIn(startsIn)),
          validUntil: expiresIn === undefined ? null : dayKeyToIso(dayIn(expiresIn)),
        }),
      ),
      ...detailsOf(row),
      ...row.more,
      ...(row.more?.isDeleted && { deletedAt: dayKeyToIso(dayIn(-3)), deletedBy: author }),
    };
  });
}

/** Numbers without a country code are Indian, with or without the zero that is dialled before them. */
export function normalizedMobile(mobile: string): string {
  const digits = mobile.replace(/\D/g, '').replace(/^0+/, '');
  // "098765 43210" loses its zero, has ten digits left and becomes "+919876543210". More than ten
  // digits are taken to include the country code already, even without a plus.
  return mobile.trim().startsWith('+') || digits.length > 10 ? `+${digits}` : `+91${digits}`;
}

/**
 * The shape of `name` decides: a pair makes a private customer, a single string a business. In
 * both, `row.details` is spread last and so replaces derived values, for example the payment
 * terms.
 */
function detailsOf(row: CustomerRow) {
  const { name, mobile, place } = row;
  const [city, state, country = 'India'] = place;
  const address = { street: '', city, state, postalCode: '', country };
  const contacts = { mobile, mobileNormalized: normalizedMobile(mobile) };
  if (typeof name !== 'string') {
    const [firstName, lastName] = name;
    // Spaces and accented letters drop out. A first name "Mary Ann" with an empty last name gives
    // "maryann.", and the last step removes the dot left at the end.
    const email = `${firstName}.${lastName}`
      .toLowerCase()
      .replace(/[^a-z.]/g, '')
      .replace(/\.$/, '');
    return {
      customerType: 'b2c',
      customerDetails: { firstName, lastName, ...contacts, email: `${email}@mail.example`, address, ...row.details },
    };
  }
  const domain = `${name.toLowerCase().replace(/[^a-z]/g, '')}.example`;
  const [contact, contactMobile] = row.contact ?? [];
  // Both addresses are the same object, so a change made in place to one shows in the other. A
  // missing or zero credit limit means immediate payment, any other 30 days.
  return {
    customerType: 'b2b',
    billingAddress: address,
    customerDetails: {
      companyName: name,
      website: domain,
      businessType: row.business,
      businessAddress: address,
      primaryContact: { name: contact, designation: 'Travel desk', mobile: contactMobile, email: `travel@${domain}` },
      ...contacts,
      email: `accounts@${domain}`,
      creditLimit: row.creditLimit ?? 0,
      paymentTerms: row.creditLimit ? 'net30' : 'immediate',
      commissionRate: row.business === 'travel_agency' ? 10 : null,
      ...row.details,
    },
  };
}
