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

/** The list in the app below which records of this kind open. */
export const listOf = (entityType: string | undefined): string | undefined => listOfEntity.get(entityType ?? '');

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
    recordRoute(listOf(relatedTo?.entityType), relatedTo?.entityId) ??
    routeOfListPath.get(LIST_PATH.exec(path)?.[1] ?? '');
  if (href) return { kind: 'app', href };
  return path ? { kind: 'web', path } : undefined;
}
