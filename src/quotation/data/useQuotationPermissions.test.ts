/*
 * Checks exactly which quotation rights three roles, and a missing role, are given, in the order
 * `quotationPermissions` lists them.
 */
import { quotationPermissions } from './useQuotationPermissions';

test.each([
  ['admin', ['approve', 'send', 'edit', 'create', 'remove']],
  ['agent', ['approve', 'send', 'edit', 'create']],
  ['accountant', []],
  [undefined, []],
])('on quotations, %p may %p', (role, rights) => {
  const held = Object.entries(quotationPermissions(role)).flatMap(([right, allowed]) => (allowed ? [right] : []));
  expect(held).toEqual(rights);
});
