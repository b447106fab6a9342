/*
 * Derives a short history from the times and users stored on a customer record. The entries come
 * in a fixed order, created, updated, archived, and aren't sorted by time. An event without a time
 * is left out, so a record without times gives an empty list.
 */
import { formatDateTime } from '@/core/dates/formatDate';
import { userName } from '@/quotation/settings/userSummary';
import type { MaterialIconName } from '@/ui/icons/MaterialIcon';

import type { Customer, UserReference } from './Customer';

/** Null where the service sends the id alone. */
const userLabel = (user: UserReference | null | undefined): string | null => userName(user);

export type CustomerActivityEntry = {
  id: 'created' | 'updated' | 'archived';
  icon: MaterialIconName;
  label: string;
  /**
   * Already formatted for display, so it can't serve for sorting.
   */
  when: string;
  by: string | null;
};

/** What has happened to the record, as far as it tells. */
export function activityEntries(customer: Customer): CustomerActivityEntry[] {
  const { createdAt, updatedAt, deletedAt, createdBy, updatedBy, deletedBy, isDeleted } = customer;
  // Gives a list of one entry or none, which lets the caller spread it without a check. A missing
  // user doesn't drop the entry.
  const entry = (
    id: CustomerActivityEntry['id'],
    icon: MaterialIconName,
    label: string,
    time: string | null | undefined,
    user: UserReference | null | undefined,
  ): CustomerActivityEntry[] => (time ? [{ id, icon, label, when: formatDateTime(time), by: userLabel(user) }] : []);

  // The archived entry needs both the flag and the time: a `deletedAt` on a record that isn't
  // deleted now is ignored.
  return [
    ...entry('created', 'person-add-alt', 'Created', createdAt, createdBy),
    ...entry('updated', 'edit', 'Last updated', updatedAt, updatedBy),
    ...(isDeleted ? entry('archived', 'inventory-2', 'Archived', deletedAt, deletedBy) : []),
  ];
}
