/*
 * Turns a flat list of notifications into list rows in one pass, comparing each entry's section
 * title with the last header's.
 */
import type { NotificationItem } from '@/core/notifications/NotificationItem';
import { sectionFor } from '@/core/notifications/notificationDisplay';

export type FeedRow =
  { kind: 'section'; key: string; title: string } | { kind: 'item'; key: string; item: NotificationItem };

/** The entries in the service's order, with a header wherever their age changes class. */
export function feedRows(items: readonly NotificationItem[], now: Date): FeedRow[] {
  const rows: FeedRow[] = [];
  const titles: string[] = [];
  for (const item of items) {
    const title = sectionFor(item.createdAt, now);
    if (title !== titles.at(-1)) {
      // A returning title adds the entry's id: 's-Today' first, then 's-Today-7', so the list's
      // keys stay distinct.
      rows.push({ kind: 'section', key: `s-${title}${titles.includes(title) ? `-${item.id}` : ''}`, title });
      titles.push(title);
    }
    rows.push({ kind: 'item', key: item.id, item });
  }
  return rows;
}
