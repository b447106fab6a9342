/*
 * Holds the wording and the fixed facts about staff roles: labels, descriptions, departments, rank
 * and read-only twins. The tables only describe; what a role may do is decided in `roles.ts`, so a
 * right changed there needs its description here changed by hand. Tables typed as a full
 * `Record<StaffRole, …>` stop compiling when a role is added without an entry, whereas the
 * read-only ones don't.
 */
import type { StaffRole } from './roles';

/**
 * `as const` keeps the literal values, from which the type below is made.
 */
const DEPARTMENTS = { LEADERSHIP: 'leadership', TRAVEL: 'travel', FINANCE: 'finance' } as const;

/**
 * The union of the values, not of the upper-case keys. A new department therefore needs a label
 * before `DEPARTMENT_LABELS` compiles.
 */
type Department = (typeof DEPARTMENTS)[keyof typeof DEPARTMENTS];

/** @public */
export const DEPARTMENT_LABELS: Readonly<Record<Department, string>> = {
  leadership: 'Management',
  travel: 'Travel desk',
  finance: 'Finance',
};

/** @public */
export const ROLE_LABELS: Readonly<Record<StaffRole, string>> = {
  owner: 'Owner',
  admin: 'Admin',
  travel_consultant: 'Consultant',
  viewer: 'Consultant (read-only)',
  accountant: 'Accountant',
  auditor: 'Accountant (read-only)',
};

/** @public */
export const ROLE_DESCRIPTIONS: Readonly<Record<StaffRole, string>> = {
  owner:
    'Everything an Admin does, plus the plan, billing, payment gateway keys and closing the agency. Cannot be removed.',
  admin:
    'Runs the agency: team, settings, every enquiry, cancellations, refunds, invoices and profit. Not billing or gateway keys.',
  travel_consultant:
    'Handles the trip end to end: enquiries, quotations, bookings, suppliers, vouchers and visas. Records payments received.',
  viewer: 'Opens everything a Consultant can, and changes nothing.',
  accountant:
    'Keeps the books: invoices, payments, refunds, supplier bills and profit. Does not change quotations or bookings.',
  auditor:
    'Opens everything an Accountant can, including profit and reports, and changes nothing. For an external CA or auditor.',
};

/** @public */
export const ROLE_DEPARTMENTS: Readonly<Record<StaffRole, Department>> = {
  owner: 'leadership',
  admin: 'leadership',
  travel_consultant: 'travel',
  viewer: 'travel',
  accountant: 'finance',
  auditor: 'finance',
};

/** @public */
export const ROLE_HIERARCHY: Readonly<Record<StaffRole, number>> = {
  owner: 100,
  admin: 80,
  travel_consultant: 40,
  viewer: 10,
  accountant: 50,
  auditor: 10,
};

/** @public */
export const READ_ONLY_ROLES: readonly StaffRole[] = ['auditor', 'viewer'];

/** Each working role and its read-only twin. @public */
export const READ_ONLY_VARIANTS: Readonly<Partial<Record<StaffRole, StaffRole>>> = {
  travel_consultant: 'viewer',
  accountant: 'auditor',
};
