import { KEY_ROOTS } from '@/core/api/refresh';

import { destinationFor } from './destinationFor';
import type { NotificationItem, PushPayload } from './NotificationItem';

let viewingPath: string | undefined;

/** Notes which screen the user is looking at. */
export function setViewingPath(path: string | undefined): void {
  viewingPath = path;
}

/** Whether the notification is about the very record on screen. */
export function isOnScreen(notification: PushPayload | NotificationItem, path = viewingPath): boolean {
  const destination = destinationFor(notification);
  if (!path || destination?.kind !== 'app') return false;
  return /\/[0-9a-f]{24}$/.test(destination.href) && path.replace(/\/+$/, '') === destination.href;
}

const STALE_BY_ENTITY = new Map<string, (keyof typeof KEY_ROOTS)[]>([
  ['quotation', ['quotations']],
  ['booking', ['bookings']],
  ['payment', ['bookings', 'invoices']],
  ['lead', ['leads']],
  ['invoice', ['invoices']],
  ['customer', ['customers']],
]);

/** The cached data that a notification makes stale, as the first words of its keys. */
export function queriesToRefresh({ relatedTo, category }: PushPayload): string[][] {
  const byEntity = STALE_BY_ENTITY.get(relatedTo?.entityType ?? '');
  const kinds = byEntity ?? (category === 'payments' ? (['bookings', 'invoices'] as const) : []);
  return [...kinds, 'dashboard' as const].map((kind) => [...KEY_ROOTS[kind]]);
}
