import { personName } from '@/core/text/personName';

/** A colleague as the service gives them, with the number that customers may call. */
export type UserRecord = {
  firstName?: string | null;
  lastName?: string | null;
  email?: string | null;
  mobile?: string | null;
  avatar?: string | null;
  role?: string | null;
};

/** A record names a user by the bare id where the service has not looked them up. */
type User = UserRecord | string | null | undefined;

type Labels = { role: string; title: string };

/** By role: the access level, as colleagues read it, and the job title, as customers do. */
const LABELS: Readonly<Record<string, Labels>> = {
  owner: { role: 'Owner', title: 'Director' },
  admin: { role: 'Administrator', title: 'Travel Manager' },
  travel_consultant: { role: 'Consultant', title: 'Travel Consultant' },
  viewer: { role: 'Consultant (read-only)', title: 'Travel Consultant' },
  accountant: { role: 'Accountant', title: 'Accounts Manager' },
  auditor: { role: 'Accountant (read-only)', title: 'Travel Consultant' },
  sales_manager: { role: 'Administrator', title: 'Sales Manager' },
  operations_manager: { role: 'Administrator', title: 'Operations Manager' },
  manager: { role: 'Administrator', title: 'Travel Manager' },
  presales: { role: 'Consultant', title: 'Travel Consultant' },
  marketing: { role: 'Consultant', title: 'Marketing Executive' },
  contracting: { role: 'Consultant', title: 'Product Manager' },
  operations: { role: 'Consultant', title: 'Operations Manager' },
  ticketing: { role: 'Consultant', title: 'Ticketing & Visa Executive' },
  tour_manager: { role: 'Consultant', title: 'Tour Manager' },
  customer_support: { role: 'Consultant', title: 'Guest Relations' },
  agent: { role: 'Consultant', title: 'Travel Consultant' },
};

const UNKNOWN: Labels = { role: 'Team Member', title: 'Travel Consultant' };

const labelsOf = (role: string | null | undefined): Labels =>
  (role && Object.hasOwn(LABELS, role) && LABELS[role]) || UNKNOWN;

const roleLabel = (role: string | null | undefined): string => labelsOf(role).role;

const titleLabel = (role: string | null | undefined): string => labelsOf(role).title;

const recordOf = (user: User): UserRecord | null | undefined => (typeof user === 'string' ? null : user);

export function userName(user: User): string | null {
  const record = recordOf(user);
  return personName(record).trim() || record?.email || null;
}

/** Of the first two words of the name, or the beginning of its only one. */
export function userInitials(user: User): string {
  const words = (userName(user) ?? '').split(/\s+/).filter(Boolean);
  const letters = words.length > 1 ? words.slice(0, 2).map((word) => [...word][0]) : [...(words[0] ?? '')].slice(0, 2);
  return letters.join('').toUpperCase();
}

const userAvatar = (user: User): string => recordOf(user)?.avatar ?? '';

/** Who signs a PDF: by the job title, never by the access level. */
export type Preparer = { name: string; title: string; initials: string; email: string; phone: string; avatar: string };

export function preparerOf(user?: UserRecord | null): Preparer {
  return {
    name: userName(user) ?? '',
    title: user ? titleLabel(user.role) : '',
    initials: userInitials(user),
    email: user?.email ?? '',
    phone: user?.mobile ?? '',
    avatar: userAvatar(user),
  };
}

export type UserSummary = Omit<Preparer, 'title'> & { role: string; roleLabel: string; titleLabel: string };

/** @public */
export function userSummary(user: User): UserSummary | null {
  const record = recordOf(user);
  if (!userName(record)) return null;
  const { title, ...contact } = preparerOf(record);
  return { ...contact, role: record?.role ?? '', roleLabel: roleLabel(record?.role), titleLabel: title };
}
