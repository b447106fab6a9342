/*
 * Checks the permission lookup with current, legacy, missing and unknown roles, and the two list
 * builders including their order.
 */
import { expandLeadPermissions, getAssignableRoles, roleHasPermission } from './roles';

// `sales_manager` and `agent` pass through the alias table; `constructor` exists on every plain
// object's prototype and must still give no rights.
test.each([
  ['sales_manager', 'team:invite', true],
  ['agent', 'quotation:create', true],
  ['owner', 'org:delete', true],
  ['admin', 'org:delete', false],
  ['viewer', 'report:read', true],
  ['travel_consultant', 'report:read', false],
  ['auditor', 'lead:read_all', true],
  ['', 'lead:read', false],
  [undefined, 'lead:read', false],
  ['constructor', 'lead:read', false],
] as const)('%s and %s', (role, permission, held) => expect(roleHasPermission(role, permission)).toBe(held));

test('roles that may be handed out, and what "lead:manage" stands for', () => {
  expect(getAssignableRoles('manager')).toEqual(['travel_consultant', 'viewer', 'accountant', 'auditor']);
  expect(getAssignableRoles('travel_consultant')).toEqual([]);
  // `lead:manage` stays first because it was in the input; the rights it adds follow.
  expect(expandLeadPermissions(['lead:manage'])).toEqual(['lead:manage', 'lead:read', 'lead:create', 'lead:update']);
  expect(expandLeadPermissions(['lead:read', 'lead:read'])).toEqual(['lead:read']);
});
