import { daysBetweenKeys, readDate, todayKey } from '@/core/dates/dayKey';
import { timeAgo } from '@/core/dates/timeAgo';
import { listOf } from '@/core/notifications/destinationFor';
import type { RelatedRecord } from '@/core/notifications/NotificationItem';
import { displayPrefs } from '@/core/settings/displayPrefs';

export function greeting(now: Date): string {
  const hour = now.getHours();
  if (hour < 5 || hour >= 17) return 'Good evening';
  return hour < 12 ? 'Good morning' : 'Good afternoon';
}

/** "Tuesday 4 March" or "Tuesday, March 4". A formatter that was kept would stay in the time zone it was made in. */
export const longToday = (now: Date): string =>
  now.toLocaleDateString(displayPrefs().monthFirst ? 'en-US' : 'en-GB', {
    weekday: 'long',
    day: 'numeric',
    month: 'long',
  });

export function reminderHref(related: RelatedRecord | undefined): string | undefined {
  const list = listOf(related?.entityType);
  return list && related?.entityId ? `${list}/${related.entityId}` : undefined;
}

/** A reminder falls due at a real instant, so its day is the phone's. */
export function dueLabel(dueAt: string | undefined, now: Date): string {
  const due = readDate(dueAt);
  if (!due) return '';
  const days = daysBetweenKeys(todayKey(now), todayKey(due));
  if (days === 0) return 'Due today';
  if (days === 1) return 'Due tomorrow';
  if (days === -1) return 'Overdue since yesterday';
  return days < 0 ? `Overdue by ${-days} days` : `Due in ${days} days`;
}

export const updatedLine = (at: number, now: Date): string =>
  `Updated ${timeAgo(at, now).toLowerCase()} · pull down to refresh`;
