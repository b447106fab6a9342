/*
 * Holds the wording and arithmetic behind the hotel performance screens, free of any rendering.
 * Percentages, margin bands, payment states and status labels are decided here, so sections
 * showing the same figure agree. The functions accept missing values and answer with a dash, an
 * empty text, null or zero as suits the caller. The one piece of shared state is a number
 * formatter, created on first use.
 */
import { moneyLocale } from '@/core/money/moneyLocale';
import { toNumber } from '@/core/money/toNumber';
import { PERMISSIONS, type PermissionKey } from '@/core/roles/roles';
import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import type { HotelPerformance, HotelStayRecord } from '@/models/hotels/HotelPerformance';
import { toNum } from '@/models/line/toNum';

type Amount = number | null | undefined;

/**
 * Screens also compare against this constant to spot a missing figure and mute it.
 */
export const DASH = '—';

export const PERFORMANCE_RANGE_OPTIONS = [
  { value: '12m', label: 'Last 12 months' },
  { value: 'year', label: 'This year' },
  { value: 'all', label: 'All time' },
] as const;

export type PerformanceRange = (typeof PERFORMANCE_RANGE_OPTIONS)[number]['value'];

/**
 * The annotation keeps the type as wide as all the ranges. Without it the type would be just
 * '12m', and state started from it would refuse the others.
 */
export const DEFAULT_PERFORMANCE_RANGE: PerformanceRange = PERFORMANCE_RANGE_OPTIONS[0].value;

/** In per cent. */
const MARGIN_BAND = Object.freeze({ STRONG: 25, HEALTHY: 15, THIN: 8 });

/** What is left of a debt after rounding. */
export const SETTLED = 0.01;

type StatusChip = { label: string; tone: 'success' | 'info' | 'warning' | 'error' | 'default' };

/**
 * Keys must match the stored status exactly, including the hyphen in "on-hold"; anything unlisted
 * gets no chip.
 */
const SUPPLIER_STATUSES: Readonly<Record<string, StatusChip>> = {
  confirmed: { label: 'Confirmed', tone: 'success' },
  requested: { label: 'Requested', tone: 'info' },
  'on-hold': { label: 'On hold', tone: 'warning' },
  draft: { label: 'Not requested', tone: 'default' },
  rejected: { label: 'Rejected', tone: 'error' },
  cancelled: { label: 'Cancelled', tone: 'default' },
};

const BOOKING_STATUSES: Readonly<Record<string, string>> = {
  confirmed: 'Confirmed',
  ongoing: 'In progress',
  completed: 'Completed',
  closed: 'Closed',
  no_show: 'No-show',
};

/**
 * Kept because building an Intl formatter costs far more than using one. The locale is read at the
 * first call and stays for the life of the module.
 */
let grouping: Intl.NumberFormat | undefined;

function grouped(number: number): string {
  grouping ??= new Intl.NumberFormat(moneyLocale());
  return grouping.format(number);
}

/**
 * Answers false when the permission check is missing, or when called with no argument.
 */
export const canSeeHotelPerformance = ({ has }: { has?: (permission: PermissionKey) => boolean } = {}): boolean =>
  has?.(PERMISSIONS.FINANCE_REPORT) ?? false;

export function formatPercent(value: unknown): string {
  const percent = toNumber(value);
  if (percent === null) return DASH;
  // One decimal below 100, whole numbers from there on: 12.34 becomes 123 / 10 = 12.3, while 150.4
  // becomes 150.
  const steps = Math.abs(percent) < 100 ? 10 : 1;
  // What rounds to nothing has no sign.
  return `${grouped(Math.round(percent * steps) / steps || 0)}%`;
}

/**
 * Limits are inclusive at the bottom: 7.9 is "caution" and 8 is "default". Change these tests
 * together with marginVerdict, which uses the same cuts.
 */
export function marginTone(margin: Amount): 'muted' | 'negative' | 'caution' | 'default' {
  if (margin === null || margin === undefined) return 'muted';
  if (margin < 0) return 'negative';
  return margin < MARGIN_BAND.THIN ? 'caution' : 'default';
}

/**
 * Runs from the lowest band up, so each test can assume the earlier ones failed: 14.9 falls below
 * the target, 15 is healthy and 25 is strong.
 */
export function marginVerdict(margin: Amount): string {
  if (margin === null || margin === undefined) return '';
  if (margin < 0) return 'Selling below cost';
  if (margin < MARGIN_BAND.THIN) return 'Thin margin';
  if (margin < MARGIN_BAND.HEALTHY) return 'Below the usual 15% target';
  return margin < MARGIN_BAND.STRONG ? 'Healthy margin' : 'Strong margin';
}

export const supplierStatusChip = (status?: string | null): StatusChip | null =>
  SUPPLIER_STATUSES[status ?? ''] ?? null;

export const bookingStatusLabel = (status?: string | null): string => BOOKING_STATUSES[status ?? ''] ?? '';

export const stayLabel = ({ nights, rooms }: Pick<HotelStayRecord, 'nights' | 'rooms'> = {}): string =>
  joined([nights && plural(nights, 'night'), rooms && plural(rooms, 'room')], ' · ');

/**
 * Picks the noun by hand so that the number can be grouped by locale.
 */
export function staysLabel(count: unknown): string {
  const stays = toNum(count);
  return `${grouped(stays)} ${stays === 1 ? 'stay' : 'stays'}`;
}

/** A missing figure passes no test: nothing known to be paid is not "nothing paid". */
export function paymentsState(payments: HotelPerformance['payments']): string {
  // NaN makes each comparison below false. With only due = 100 known, the overdue, paid in full
  // and no payment tests all fail, leaving "Part paid".
  const figure = (amount: Amount) => amount ?? Number.NaN;
  const paid = figure(payments?.paid);
  // Written as "not above zero" because a missing due must stop here too; a plain "due <= 0" would
  // let NaN pass.
  if (!(figure(payments?.due) > 0)) return 'No cost recorded on these stays';
  if (figure(payments?.overdue) > 0) return 'Some payments are past due';
  // Needs a payment as well as a settled balance: nothing outstanding with 0 paid reads "No
  // payment recorded yet".
  if (figure(payments?.outstanding) <= SETTLED && paid > 0) return 'Paid in full';
  return paid <= 0 ? 'No payment recorded yet' : 'Part paid';
}

/** In per cent. */
export const meterWidth = (value: Amount, total: Amount): number =>
  value && total && value > 0 && total > 0 ? Math.min(100, (value / total) * 100) : 0;
