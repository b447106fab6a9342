/*
 * Holds the states of a booking and of an installment, with the label and badge tone that each is
 * shown with, and the views by which the bookings list is filtered. The lists of statuses tell
 * which actions a booking's state permits; they are plain strings, so that a status the types
 * don't know can be looked up in them and is simply not found.
 */
import type { BadgeTone } from '@/ui/badges/badgeTones';
import type { ChoiceOption } from '@/ui/fields/ChoiceOption';

export type BookingStatus =
  'draft' | 'pending' | 'confirmed' | 'on_hold' | 'ongoing' | 'completed' | 'no_show' | 'cancelled' | 'closed';

export type InstallmentStatus = 'pending' | 'partial' | 'paid' | 'overdue' | 'credited';

export type StatusMeta = { label: string; tone: BadgeTone };

/**
 * The type demands an entry for each status, so adding one to `BookingStatus` fails to compile
 * until it has a label here. Labels can differ from the stored word: "pending" reads
 * "Provisional".
 */
const BOOKING_STATUS: Readonly<Record<BookingStatus, StatusMeta>> = {
  draft: { label: 'Draft', tone: 'neutral' },
  pending: { label: 'Provisional', tone: 'warning' },
  confirmed: { label: 'Confirmed', tone: 'success' },
  on_hold: { label: 'On hold', tone: 'neutral' },
  ongoing: { label: 'Travelling', tone: 'accent' },
  completed: { label: 'Completed', tone: 'info' },
  no_show: { label: 'No-show', tone: 'danger' },
  cancelled: { label: 'Cancelled', tone: 'danger' },
  closed: { label: 'Closed', tone: 'neutral' },
};

/** @public */
export const INSTALLMENT_STATUS: Readonly<Record<InstallmentStatus, StatusMeta>> = {
  pending: { label: 'Due', tone: 'neutral' },
  partial: { label: 'Part paid', tone: 'warning' },
  paid: { label: 'Paid', tone: 'success' },
  overdue: { label: 'Overdue', tone: 'danger' },
  credited: { label: 'Credited', tone: 'info' },
};

/**
 * Each value is turned into a filter by `viewParams`. Drafts, no-shows and cancelled bookings
 * match none of the first three views and appear only under "all".
 */
export type BookingView = 'upcoming' | 'ongoing' | 'completed' | 'all';

/** The filters of the bookings list. */
export const BOOKING_VIEWS: readonly ChoiceOption<BookingView>[] = [
  { value: 'upcoming', label: 'Upcoming' },
  { value: 'ongoing', label: 'Ongoing' },
  { value: 'completed', label: 'Completed' },
  { value: 'all', label: 'All' },
];

/** A customer's payment can be recorded. */
export const PAYABLE_STATUSES: readonly string[] = ['confirmed', 'pending', 'on_hold', 'ongoing', 'completed'];

/** The customer can be sent a confirmation. */
export const CONFIRMABLE_STATUSES: readonly string[] = ['confirmed', 'pending'];

/** The customer can be given a link to the trip page. */
export const LINKABLE_STATUSES: readonly string[] = ['confirmed', 'ongoing', 'completed'];

/** Vouchers can be issued. */
export const VOUCHER_STATUSES: readonly string[] = ['confirmed', 'ongoing', 'completed', 'closed'];

export function bookingStatusMeta(status: string): StatusMeta {
  // An own-property check, since a plain lookup of a word such as "constructor" would find what
  // objects inherit. An unknown status is shown as it stands, in the neutral tone.
  return Object.hasOwn(BOOKING_STATUS, status)
    ? BOOKING_STATUS[status as BookingStatus]
    : { label: status, tone: 'neutral' };
}
