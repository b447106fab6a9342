/*
 * Serves what an invoice is prefilled with: the agency's profile and a library of texts and bank
 * accounts. The profile is built from the party that is also printed on seeded invoices, so the
 * two agree. The templates are flattened from one table into records with an id, a category and a
 * default mark. Both are read through `recordsOf`, and the two template routes filter the same
 * list, one by category and one by the default mark.
 */
import { PERMISSIONS } from '@/core/roles/roles';
import type { OrganizationProfile } from '@/invoices/editor/parties/billFromOrganization';
import type { InvoiceTemplate } from '@/records/invoices/invoiceEditorQueries';

import { seedSettings } from '../agency/settings';
import { answer, need } from '../answers';
import { idOf } from '../ids';
import { type Area, recordsOf, type World } from '../World';
import { AGENCY_ACCOUNT, AGENCY_PARTY } from './invoiceParties';

/**
 * The tax number is cut by position: `slice(2, 12)` skips the two digits of the state and takes
 * the ten characters after them, leaving the last three. Reading the jurisdiction seeds the
 * settings if they are not there yet.
 */
const seedOrganization = (world: World): OrganizationProfile => ({
  name: AGENCY_PARTY.companyName,
  address: {
    streetName: AGENCY_PARTY.address,
    city: AGENCY_PARTY.city,
    state: AGENCY_PARTY.state,
    zipcode: AGENCY_PARTY.postalCode,
    country: AGENCY_PARTY.country,
  },
  businessEmail: AGENCY_PARTY.email,
  businessMobile: AGENCY_PARTY.phone,
  website: 'bluelagoon.example',
  gstNumber: AGENCY_PARTY.gstin,
  // A GSTIN holds the PAN.
  panNumber: AGENCY_PARTY.gstin?.slice(2, 12),
  jurisdiction: recordsOf(world, seedSettings).jurisdiction,
});

/**
 * Items are put in as markup, not escaped, which is how the first payment term can carry its own
 * emphasis. Plain text with an ampersand or angle bracket has to be escaped by the caller.
 */
const list = (tag: 'ol' | 'ul', ...items: string[]) =>
  `<${tag}>${items.map((item) => `<li><p>${item}</p></li>`).join('')}</${tag}>`;

/** The first of each category is its default. */
const TEMPLATES: Readonly<Record<string, readonly Omit<InvoiceTemplate, '_id'>[]>> = {
  terms: [
    {
      title: 'Standard terms',
      content: `<h3>Payment</h3>${list(
        'ol',
        'Payment is due by the <strong>due date</strong> on this invoice.',
        'Please quote the invoice number with your transfer.',
        'A late fee of 2% per month applies thereafter.',
      )}<h3>Travel documents</h3><p>Vouchers and tickets are released once the trip is paid in full.</p>`,
    },
    { title: 'Trade partners', content: '<p>Payment is due within 30 days, net of the agreed commission.</p>' },
  ],
  cancellation_policy: [
    {
      title: 'Holiday packages',
      content: list(
        'ul',
        '30 days or more before departure: 10% of the trip price.',
        '15 to 29 days: 50%.',
        'Less than 15 days: no refund.',
      ),
    },
    {
      title: 'Peak season',
      content:
        '<p>For travel between 20 December and 5 January:</p><table><tbody><tr><td>45 days or more</td><td>25%</td></tr><tr><td>Less than 45 days</td><td>100%</td></tr></tbody></table>',
    },
  ],
  refund_policy: [
    { title: 'Standard refunds', content: '<p>Refunds reach the account that paid within 10 working days.</p>' },
  ],
  customer_notes: [{ title: 'Thank you', content: '<p>Thank you for travelling with Blue Lagoon Journeys.</p>' }],
  bank_details: [
    { title: 'Rupee account', bankData: AGENCY_ACCOUNT },
    {
      title: 'Payments from abroad',
      bankData: {
        bankName: 'Malabar Bank',
        accountName: AGENCY_PARTY.companyName,
        accountNumber: '004290016634',
        swiftCode: 'MLBRINBB',
      },
    },
  ],
};

/**
 * The two indexes differ. The inner one restarts in each category and marks its first entry as
 * default; the outer one runs over the flat list and makes the ids. So 'Holiday packages', first
 * of its category but third overall, is a default with id number 3. An entry added in the middle
 * of the table shifts the ids of those after it.
 */
const seedInvoiceTemplates = (_: World) =>
  Object.entries(TEMPLATES)
    .flatMap(([category, entries]) => entries.map((entry, i) => ({ ...entry, category, isDefault: i === 0 })))
    .map((entry, i) => ({ _id: idOf('invoiceTemplate', i + 1), ...entry }));

/** What a new invoice starts from: the agency's own details and its content library. */
export const invoiceLibrary: Area = (app) => {
  app.get('/organizations/me', (c) => answer(c, { organization: recordsOf(c.get('world'), seedOrganization) }));

  app.get('/invoice-master-data', (c) => {
    need(c, PERMISSIONS.INVOICE_READ);
    const templates = recordsOf(c.get('world'), seedInvoiceTemplates);
    // The match is exact, so a missing or unknown category gives an empty list and not an error.
    return answer(
      c,
      templates.filter(({ category }) => category === c.req.query('category')),
    );
  });

  app.get('/invoice-master-data/defaults', (c) => {
    need(c, PERMISSIONS.INVOICE_READ);
    const defaults = recordsOf(c.get('world'), seedInvoiceTemplates).filter(({ isDefault }) => isDefault);
    // Keyed by category, which works because each has one default. With two, the later would
    // replace the earlier.
    return answer(c, Object.fromEntries(defaults.map((entry) => [entry.category, entry])));
  });
};
