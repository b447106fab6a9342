import type { IoniconsIconName } from '@react-native-vector-icons/ionicons';
import type { MaterialIconsIconName } from '@react-native-vector-icons/material-icons';
import { DAY_MS, type DateValue, readDate } from '@/core/dates/dayKey';
import { materialGlyph } from '@/core/theme/materialGlyph';

import type { NotificationItem, PushPayload } from './NotificationItem';

export type NotificationDestination =
  | { kind: 'app'; href: string }
  /** A page of the web application. */
  | { kind: 'web'; path: string };

/** A kind of record: its name in a notification, in the web application's paths, and its list in the app. */
const RECORDS = [
  ['booking', 'bookings', '/bookings'],
  ['quotation', 'quotations', '/quotations'],
  ['lead', 'leads', '/leads'],
  ['invoice', 'invoices', '/more/invoices'],
  ['customer', 'customers', '/more/customers'],
] as const;

const listOfEntity = new Map<string, string>(RECORDS.map(([entity, , list]) => [entity, list]));
const listOfRecordPath = new Map<string, string>(RECORDS.map(([, path, list]) => [path, list]));
const routeOfListPath = new Map([...listOfRecordPath, ['queries', '/leads'], ['dashboard', '/']]);

const RECORD_PATH = /^\/app\/([a-z]+)\/([0-9a-f]{24})(?:[/?#]|$)/;
const LIST_PATH = /^\/app\/([a-z]+)(?:[/?#]|$)/;
const RECORD_ID = /^[0-9a-f]{24}$/;

const recordRoute = (list: string | undefined, id: string | undefined) =>
  list && id && RECORD_ID.test(id) ? `${list}/${id}` : undefined;

/** Where a notification leads: its record by path, the related record, a list, or a page of the web application. */
export function destinationFor({
  actionUrl,
  relatedTo,
}: PushPayload | NotificationItem): NotificationDestination | undefined {
  const path = typeof actionUrl === 'string' && /^\/(?!\/)/.test(actionUrl) ? actionUrl : '';
  const [, name = '', id] = RECORD_PATH.exec(path) ?? [];
  const href =
    recordRoute(listOfRecordPath.get(name), id) ??
    recordRoute(listOfEntity.get(relatedTo?.entityType ?? ''), relatedTo?.entityId) ??
    routeOfListPath.get(LIST_PATH.exec(path)?.[1] ?? '');
  if (href) return { kind: 'app', href };
  return path ? { kind: 'web', path } : undefined;
}

const CATEGORY_MATERIAL_ICON: Partial<Record<string, MaterialIconsIconName>> = {
  leads: 'contact-phone',
  quotations: 'request-quote',
  bookings: 'luggage',
  payments: 'payments',
  invoices: 'receipt-long',
  suppliers: 'local-shipping',
  team: 'group',
  billing: 'credit-card',
  system: 'campaign',
};

export const CATEGORY_IONICON: Partial<Record<string, IoniconsIconName>> = {
  leads: 'people-outline',
  quotations: 'document-text-outline',
  bookings: 'airplane-outline',
  payments: 'cash-outline',
  invoices: 'receipt-outline',
  suppliers: 'bus-outline',
  team: 'person-add-outline',
  billing: 'card-outline',
  system: 'megaphone-outline',
};

export function iconFor(icon: string | null | undefined, category?: string): MaterialIconsIconName {
  return materialGlyph(icon) ?? CATEGORY_MATERIAL_ICON[category ?? ''] ?? 'notifications';
}

export type NotificationTone = 'error' | 'warning' | 'success' | 'info';

export function toneFor(severity?: string): NotificationTone {
  if (severity === 'critical') return 'error';
  return severity === 'warning' || severity === 'success' ? severity : 'info';
}

/** The text of a count badge; nothing to count, no badge. */
export function badgeLabel(count: number | null | undefined): string | undefined {
  if (!count || !Number.isFinite(count) || count < 0) return undefined;
  return count > 9 ? '9+' : String(Math.trunc(count));
}

export type NotificationSection = 'Today' | 'This week' | 'Earlier';

export function sectionFor(time: DateValue, now: Date = new Date()): NotificationSection {
  const date = readDate(time);
  const midnight = new Date(now.getFullYear(), now.getMonth(), now.getDate()).getTime();
  if (!date || date.getTime() < midnight - 6 * DAY_MS) return 'Earlier';
  return date.getTime() < midnight ? 'This week' : 'Today';
}
