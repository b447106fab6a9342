import { displayPrefs } from '../settings/displayPrefs';
import { type DateValue, dayKey, keyToUtc, readDate, twoDigits } from './dayKey';
import { BRITISH_MONTHS, MONTHS } from './englishNames';
import { wallClockDate } from './wallClock';

/** "5 Mar" or "Mar 5", with the year where one is given. */
export function shortDate(monthIndex: number, day: number, year?: number): string {
  if (displayPrefs().monthFirst) return `${MONTHS[monthIndex]} ${day}${year === undefined ? '' : `, ${year}`}`;
  return `${day} ${BRITISH_MONTHS[monthIndex]}${year === undefined ? '' : ` ${year}`}`;
}

/** "15:05" or "3:05 PM". */
function clock(hour: number, minute: number): string {
  const minutes = twoDigits(minute);
  if (displayPrefs().hour12) return `${hour % 12 || 12}:${minutes} ${hour < 12 ? 'AM' : 'PM'}`;
  return `${twoDigits(hour)}:${minutes}`;
}

export function formatTime(value: DateValue): string {
  const date = readDate(value);
  return date ? clock(date.getHours(), date.getMinutes()) : '';
}

/** The phone's date of an instant; for a calendar day use `formatDay`. The year shows only when it isn't this one. */
export function formatDate(value: DateValue, now: Date = new Date()): string {
  const date = readDate(value);
  if (!date) return '';
  const year = date.getFullYear();
  return shortDate(date.getMonth(), date.getDate(), year === now.getFullYear() ? undefined : year);
}

export function formatDateTime(value: DateValue, now: Date = new Date()): string {
  const date = readDate(value);
  return date ? `${formatDate(date, now)}, ${formatTime(date)}` : '';
}

/** A calendar day, the same in every time zone. */
export function formatDay(value: DateValue, now: Date = new Date()): string {
  const key = dayKey(value);
  if (!key) return '';
  const day = new Date(keyToUtc(key));
  const year = day.getUTCFullYear();
  return shortDate(day.getUTCMonth(), day.getUTCDate(), year === now.getFullYear() ? undefined : year);
}

/** Day and time as read on the clocks of the place: "5 Mar, 14:30". @public */
export function formatWallClock(value: DateValue): string {
  const date = wallClockDate(value);
  if (!date) return '';
  return `${shortDate(date.getUTCMonth(), date.getUTCDate())}, ${clock(date.getUTCHours(), date.getUTCMinutes())}`;
}
