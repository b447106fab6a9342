/*
 * Checks which entries a customer's menu has for a role, a record and a set of options, and which
 * links its contact entries open. Both tests build the menu through `menu`, which takes the role's
 * real permissions, sets the right to quote by hand and fills in callbacks that do nothing.
 */
import type { StaffRole } from '@/core/roles/roles';

import type { Customer } from './Customer';
import { type CustomerMenuOptions, customerActions } from './customerActions';
import { customerPermissions } from './useCustomerPermissions';

/**
 * This one mobile number has to serve both the call and the WhatsApp link.
 */
const customer: Customer = { _id: 'c1', customerDetails: { mobile: '+91 98200 11223', email: 'asha@mail.example' } };
const SCREEN: CustomerMenuOptions = { view: false, contact: false, edit: false };
const nothing = () => {};

/** The labels, with a line above each group but the first. */
const menu = (
  role: StaffRole,
  shown: Customer,
  options: CustomerMenuOptions = {},
  openLink = nothing as (link: string) => void,
) =>
  customerActions({
    ...options,
    customer: shown,
    rights: { ...customerPermissions(role), quote: role !== 'accountant' },
    open: nothing,
    openLink,
    archive: nothing,
    restore: nothing,
  });

// The accountant rows show that restoring goes with the right to edit: the same role gets no
// archive entry for a customer who isn't archived.
test.each<[string, StaffRole, Customer, CustomerMenuOptions, string[]]>([
  [
    'a customer in the list',
    'owner',
    customer,
    {},
    [
      ...['Edit customer', 'View customer', '—', 'Call', 'WhatsApp', 'Email', '—', 'Create quotation'],
      ...['—', 'Archive customer'],
    ],
  ],
  ['a customer on screen', 'owner', customer, SCREEN, ['Create quotation', '—', 'Archive customer']],
  ['an archived customer', 'accountant', { isDeleted: true }, {}, ['View customer', '—', 'Restore customer']],
  ['a customer nobody can reach', 'accountant', {}, {}, ['Edit customer', 'View customer']],
])('the menu of %s', (_, role, shown, options, labels) => {
  const items = menu(role, shown, options);
  // A dash goes in before each item that starts a group, so one flat list checks both the order
  // and the grouping.
  expect(items.flatMap(({ label, groupStart }) => (groupStart ? ['—', label] : [label]))).toEqual(labels);
});

test('the ways to reach a customer open as links', () => {
  const links: string[] = [];
  for (const { label, onPress } of menu('owner', customer, {}, (link) => links.push(link))) {
    if (['Call', 'WhatsApp', 'Email'].includes(label)) onPress();
  }
  // The number loses its spaces in both links, and its plus sign too in the WhatsApp one.
  expect(links).toEqual(['tel:+919820011223', 'https://wa.me/919820011223', 'mailto:asha@mail.example']);
});
