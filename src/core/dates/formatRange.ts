/*
 * Writes two calendar days as one short text that leaves out what both share. Both go through day
 * keys and are read by their UTC fields, so the phone's zone cannot shift them.
 */
import { displayPrefs } from '../settings/displayPrefs';
import { type DateValue, dayKey, keyToUtc } from './dayKey';
import { formatDay, shortDate } from './formatDate';

/** A compact range of two days: "3 – 7 Mar", "28 Feb – 3 Mar", "28 Dec 2025 – 3 Jan". Never reordered. */
export function formatRange(start: DateValue, end: DateValue, now: Date = new Date()): string {
  const from = dayKey(start);
  const to = dayKey(end);
  // With one day missing the other is written alone; with both missing the text is empty.
  if (!from || !to) return formatDay(from || to, now);

  const first = new Date(keyToUtc(from));
  const last = new Date(keyToUtc(to));
  const year = last.getUTCFullYear();
  // Each side decides on its own year, so the one in the year of `now` goes without.
  if (first.getUTCFullYear() !== year) return `${formatDay(from, now)} – ${formatDay(to, now)}`;

  const firstDay = shortDate(first.getUTCMonth(), first.getUTCDate());
  if (first.getUTCMonth() !== last.getUTCMonth()) return `${firstDay} – ${formatDay(to, now)}`;
  // Day first, the month follows the second day and serves both; month first, it leads, and the
  // year has to be added by hand.
  if (!displayPrefs().monthFirst) return `${first.getUTCDate()} – ${formatDay(to, now)}`;
  return `${firstDay} – ${last.getUTCDate()}${year === now.getFullYear() ? '' : `, ${year}`}`;
}
