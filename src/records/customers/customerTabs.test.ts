/*
 * Checks how customer tabs map between viewer, editor and web addresses, how form errors are
 * counted by tab, and that options follow their table. Tabs that the target doesn't have, or that
 * don't exist, must fall back quietly and not fail.
 */
import { HOTEL_CATEGORIES, optionsOf } from './customerOptions';
import {
  countErrorsByTab,
  customerEditPath,
  customerViewPath,
  editorTabForViewerTab,
  VIEW_CUSTOMER_TABS,
} from './customerTabs';

test('the editor opens on the tab that was viewed, where it has one', () => {
  // The results follow the order of the viewer's tabs, with an unknown one at the end, so adding
  // or moving a tab changes the expected list.
  const tabs = [...VIEW_CUSTOMER_TABS.map(({ id }) => id), 'nonsense'].map(editorTabForViewerTab);
  expect(tabs).toEqual([null, null, 'documents', 'billing', 'preferences', null, null]);
});

test('the web application opens on the same tab', () => {
  // The slash in the id must come out encoded, and the overview needs no query because it is where
  // the page opens anyway.
  expect([undefined, 'overview', 'trips', 'nonsense'].map((tab) => customerViewPath('a/1', tab))).toEqual([
    '/app/customers/a%2F1',
    '/app/customers/a%2F1',
    '/app/customers/a%2F1?tab=trips',
    '/app/customers/a%2F1',
  ]);
  // Trips can be viewed but not edited, so the editor's path drops that tab.
  expect([undefined, 'trips', 'billing'].map((tab) => customerEditPath('a1', tab))).toEqual([
    '/app/customers/edit/a1',
    '/app/customers/edit/a1',
    '/app/customers/edit/a1?tab=billing',
  ]);
});

test('errors count on the tab that holds the field', () => {
  // The most specific path decides: `customerDetails.creditLimit` counts under billing, which
  // makes 2 with the city, while the mobile number and the bare `customerDetails` make 2 under
  // basic.
  const paths = [
    ...['customerDetails.creditLimit', 'billingAddress.city', 'customerDetails.mobile', 'customerDetails'],
    ...['customerDetails.travelPreferences.mealPreference', 'identificationDocuments.0.documentNumber', 'agentNotes'],
  ];
  expect(countErrorsByTab(Object.fromEntries(paths.map((path) => [path, 'Wrong'])))).toEqual({
    billing: 2,
    basic: 2,
    preferences: 1,
    documents: 1,
    notes: 1,
  });
  expect(countErrorsByTab(undefined)).toEqual({});
});

test('options keep the order of their table', () => {
  // Keys such as "3_star" keep the order in which they are written; JavaScript would move purely
  // numeric keys like "3" to the front.
  expect(optionsOf(HOTEL_CATEGORIES).map(({ label }) => label)).toEqual([
    'Budget',
    '3 star',
    '4 star',
    '5 star',
    'Luxury',
    'Any',
  ]);
});
