import { joined } from '@/core/text/joined';
import type { BookingAmendment } from '@/records/bookings/BookingAmendment';
import type { StatusMeta } from '@/records/bookings/bookingStatus';

/** The bookings whose changes can be worked. */
export const CHANGE_DESK_STATUSES: readonly string[] = ['confirmed', 'pending', 'ongoing', 'completed'];

const TYPE_WORDS: Readonly<Record<string, string>> = {
  date_change: 'Date change',
  passenger_change: 'Traveller change',
  service_addition: 'Service added',
  service_removal: 'Service removed',
  service_upgrade: 'Upgrade',
  service_downgrade: 'Downgrade',
  supplier_change: 'Supplier change',
  emergency_expense: 'Emergency expense',
  other: 'Other change',
};

/** "Date change · AM-1003-2". */
export const changeTitle = ({ amendmentType, amendmentNumber }: BookingAmendment, separator = ' · '): string =>
  joined([TYPE_WORDS[amendmentType ?? ''] ?? 'Change', amendmentNumber], separator);

export const STATUS_WORDS: Readonly<Record<string, StatusMeta>> = {
  pending: { label: 'Waiting for approval', tone: 'warning' },
  approved: { label: 'Applied', tone: 'info' },
  processing: { label: 'In progress', tone: 'info' },
  completed: { label: 'Completed', tone: 'success' },
  rejected: { label: 'Rejected', tone: 'danger' },
  cancelled: { label: 'Cancelled', tone: 'neutral' },
};

export const changeStatusWords = ({ status }: BookingAmendment): StatusMeta =>
  STATUS_WORDS[status ?? ''] ?? { label: status || 'Change', tone: 'neutral' };

/** What a change is taxed as. */
export const CATEGORIES = [
  { value: 'accommodation', label: 'Accommodation' },
  { value: 'transportation', label: 'Transport' },
  { value: 'additional_service', label: 'Services' },
  { value: 'miscellaneous', label: 'Other' },
] as const;

export type ChangeCategory = (typeof CATEGORIES)[number]['value'];
