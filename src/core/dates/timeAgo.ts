import { type DateValue, daysFrom, readDate } from './dayKey';
import { formatDate } from './formatDate';

/** "Just now", "5 min ago", "2 h ago", "Yesterday", "3 days ago", then the date. Each unit rounds the one before it. */
export function timeAgo(value: DateValue, now: Date = new Date()): string {
  const date = readDate(value);
  if (!date) return '';
  const minutes = Math.round((now.getTime() - date.getTime()) / 60_000);
  if (minutes < 1) return 'Just now';
  if (minutes < 60) return `${minutes} min ago`;
  const hours = Math.round(minutes / 60);
  if (hours < 24) return `${hours} h ago`;
  const days = Math.round(hours / 24);
  if (days === 1) return 'Yesterday';
  return days < 7 ? `${days} days ago` : formatDate(date, now);
}

/** The same after other words: "just now", "yesterday". A month that leads a date keeps its capital. */
export function timeAgoInSentence(value: DateValue, now: Date = new Date()): string {
  const ago = timeAgo(value, now);
  return ago === 'Just now' || ago === 'Yesterday' ? ago.toLowerCase() : ago;
}

/** The value's day as seen from today: "Today", "Tomorrow", "In 4 days", "2 days ago". */
export function relativeDay(value: DateValue, now: Date = new Date()): string {
  const days = daysFrom(value, now);
  if (days === null) return '';
  if (days === 0) return 'Today';
  if (days === 1) return 'Tomorrow';
  if (days === -1) return 'Yesterday';
  return days > 0 ? `In ${days} days` : `${-days} days ago`;
}
