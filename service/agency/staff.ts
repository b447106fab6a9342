/*
 * Makes the staff of the one agency from a short table of accounts, one for each role or sign-in
 * trouble that a test may need. Login finds a member by email, and tokens refer to one by `_id`.
 */
import type { StaffRole } from '@/core/roles/roles';

import { idOf } from '../ids';
import type { World } from '../World';

export interface StaffMember {
  _id: string;
  email: string;
  firstName: string;
  lastName: string;
  role: StaffRole;
  mobile: string;
  organization: { _id: string; name: string };
  tenantId: string;
  /** What the account is for, where it is not there to work with. */
  trouble?: 'unverified' | 'locked' | 'single-sign-on' | 'no-organisation';
}

/** Every account of the local service opens with this password. */
export const PASSWORD = 'Monsoon-2026';

export const AGENCY = { _id: idOf('org', 1), name: 'Blue Lagoon Journeys' };

/**
 * Add new accounts at the end: ids come from the position, so one put in between would shift those
 * after it. The email comes from the first name, which must therefore be unique.
 */
const ACCOUNTS: readonly [string, string, StaffRole, StaffMember['trouble']?][] = [
  ['Meera', 'Nair', 'owner'],
  ['Arjun', 'Kapoor', 'admin'],
  ['Priya', 'Sharma', 'travel_consultant'],
  ['Rohan', 'Iyer', 'viewer'],
  ['Fatima', 'Sheikh', 'accountant'],
  ['David', 'Menezes', 'auditor'],
  ['Kavya', 'Reddy', 'travel_consultant', 'unverified'],
  ['Sanjay', 'Bose', 'travel_consultant', 'locked'],
  ['Leena', 'Thomas', 'travel_consultant', 'single-sign-on'],
  ['Vikram', 'Joshi', 'owner', 'no-organisation'],
];

/**
 * The position also goes into the mobile number: the first account ends in 10045, the fourth in
 * 10345.
 */
export const seedStaff = (_: World): StaffMember[] =>
  ACCOUNTS.map(([firstName, lastName, role, trouble], i) => ({
    _id: idOf('user', i + 1),
    email: `${firstName.toLowerCase()}@bluelagoon.example`,
    firstName,
    lastName,
    role,
    mobile: `+91 98200 1${String(i).padStart(2, '0')}45`,
    organization: AGENCY,
    tenantId: AGENCY._id,
    trouble,
  }));
