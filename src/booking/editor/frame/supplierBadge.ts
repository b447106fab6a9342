import { plural } from '@/core/text/plural';
import type { BadgeTone } from '@/ui/badges/badgeTones';
import type { RowTone } from '@/ui/rows/rowTone';

export type SupplierBadge = { label: string; tone: BadgeTone };

type WithSupplier = { supplierStatus?: string | null } | null | undefined;

/** A draft, and any status that is not here, has no badge. */
const SUPPLIER_BADGES: ReadonlyMap<string, SupplierBadge> = new Map([
  ['requested', { label: 'Requested', tone: 'info' }],
  ['on-hold', { label: 'On hold', tone: 'warning' }],
  ['confirmed', { label: 'Confirmed', tone: 'success' }],
  ['cancelled', { label: 'Supplier cancelled', tone: 'danger' }],
  ['rejected', { label: 'Supplier declined', tone: 'danger' }],
]);

/** Any status but a draft counts, also one without a badge. */
export const isSupplierEngaged = (line: WithSupplier): boolean => (line?.supplierStatus || 'draft') !== 'draft';

/** The supplier was asked and has not said no. They go on by what they last heard. */
export const isWithSupplier = (line: WithSupplier): boolean =>
  ['requested', 'on-hold', 'confirmed'].includes(line?.supplierStatus ?? '');

/** What remains to be done about lines that go, when `count` of them are with a supplier. */
export const stillToTell = (count: number, noun: string): string | false =>
  count > 0 && `${plural(count, `${noun} is`, `${noun}s are`)} already with a supplier, who still needs telling.`;

export const supplierBadge = (line: WithSupplier): SupplierBadge | null =>
  SUPPLIER_BADGES.get(line?.supplierStatus ?? '') ?? null;

/** "2 confirmed · 1 requested", in the order of first appearance; empty when no line has a badge. */
export function supplierSummary(lines: readonly WithSupplier[]): string {
  const labels = lines.flatMap((line) => supplierBadge(line)?.label ?? []);
  return [...new Set(labels)]
    .map((label) => `${labels.filter((own) => own === label).length} ${label.toLowerCase()}`)
    .join(' · ');
}

const ROW_TONES: Partial<Record<BadgeTone, RowTone>> = {
  success: 'success',
  warning: 'warning',
  danger: 'error',
  info: 'brand',
};

/** The colour of a badge's label where it stands as plain text in a row. */
export const badgeTone = ({ tone }: SupplierBadge): RowTone => ROW_TONES[tone] ?? 'muted';
