import type { VoucherAudience } from '@/records/bookings/BookingVoucher';

import type { DeskStatus, VoucherBlocker, VoucherCopy, VoucherDeskEntry } from './VoucherDeskEntry';

export const AUDIENCES: readonly VoucherAudience[] = ['guest', 'supplier'];

export const AUDIENCE_WORDS = {
  guest: { copy: 'Guest copy', short: 'Guest' },
  supplier: { copy: 'Supplier copy', short: 'Supplier' },
} as const;

/** For the middle of a sentence. */
export const copyWord = (audience: VoucherAudience): string => AUDIENCE_WORDS[audience].copy.toLowerCase();

export const VOUCHER_SECTIONS = [
  { kind: 'accommodation', label: 'Hotels' },
  { kind: 'transportation', label: 'Transport' },
  { kind: 'additional', label: 'Activities & extras' },
  { kind: 'itinerary', label: 'Itinerary' },
] as const;

export const STATUS: Readonly<Record<DeskStatus, string>> = {
  blocked: 'Can’t issue yet',
  ready: 'Not issued',
  stale: 'Out of date',
  unsent: 'Not sent',
  sent: 'Sent',
};

export const DESK_FILTERS = [
  { id: 'all', label: 'All' },
  { id: 'issue', label: 'Not issued' },
  { id: 'stale', label: 'Out of date' },
  { id: 'unsent', label: 'Not sent' },
  { id: 'sent', label: 'Sent' },
] as const;

export type DeskFilter = (typeof DESK_FILTERS)[number]['id'];

export type DeskSummary = { counts: Record<DeskFilter, number>; done: number; total: number; headline: string };

export type EntryAction = {
  verb: 'issue' | 'reissue' | 'send' | 'view';
  label: string;
  disabledReason: string | null;
  quiet: boolean;
};

export const issuedCopies = ({ copyAudiences, copies }: VoucherDeskEntry): VoucherCopy[] =>
  copyAudiences.flatMap((audience) => copies[audience] ?? []);

/** One blocker for each message, in order. */
export function distinctBlockers(
  holders: readonly { blockers?: readonly VoucherBlocker[] | null }[],
): VoucherBlocker[] {
  const all = holders.flatMap(({ blockers }) => blockers ?? []);
  return all.filter(({ message }, index) => message && all.findIndex((other) => other.message === message) === index);
}

/** An audience without a copy holds nothing back, and a hard block shows only while nothing is issued. */
export function statusOf(issued: readonly VoucherCopy[], hardBlocked: boolean): DeskStatus {
  if (issued.length === 0) return hardBlocked ? 'blocked' : 'ready';
  if (issued.some(({ state }) => state === 'stale')) return 'stale';
  return issued.every(({ delivered }) => delivered) ? 'sent' : 'unsent';
}

export function matchesFilter({ status }: VoucherDeskEntry, filter: DeskFilter): boolean {
  if (filter === 'issue') return status === 'ready' || status === 'blocked';
  return filter === 'all' || status === filter;
}

export function summariseDesk(entries: readonly VoucherDeskEntry[]): DeskSummary {
  const counts = Object.fromEntries(
    DESK_FILTERS.map(({ id }) => [id, entries.filter((entry) => matchesFilter(entry, id)).length]),
  ) as DeskSummary['counts'];
  const { all: total, sent: done } = counts;
  const progress = done === total ? `All ${total} sent` : `${done} of ${total} sent`;
  return { counts, done, total, headline: total === 0 ? 'Nothing on this booking takes a voucher yet' : progress };
}

export function issueBlockReason({ hardBlocked, blockers }: VoucherDeskEntry): string | null {
  if (!hardBlocked) return null;
  const blocker = blockers.find(({ overridable }) => overridable === false) ?? blockers[0];
  return blocker?.message || 'This service cannot be vouchered right now.';
}

export function primaryAction(entry: VoucherDeskEntry): EntryAction {
  switch (entry.status) {
    case 'stale':
      return { verb: 'reissue', label: 'Reissue', disabledReason: issueBlockReason(entry), quiet: false };
    case 'unsent':
      return { verb: 'send', label: 'Send', disabledReason: null, quiet: false };
    case 'sent':
      return { verb: 'view', label: 'View', disabledReason: null, quiet: true };
    default:
      return { verb: 'issue', label: 'Issue', disabledReason: issueBlockReason(entry), quiet: false };
  }
}
