import { type CalendarDayKey, type DateValue, daysBetweenKeys, toKey, twoDigits } from './dayKey';
import { BRITISH_MONTHS, WEEKDAYS } from './englishNames';

/**
 * A time as read on the clocks of its place, with no zone: an ISO text whose UTC fields hold the local values, such as
 * "2026-03-05T23:30:00.000Z" for a departure at half past eleven at night. Nothing here goes through the phone's zone.
 */
export type WallClockDateTime = string;

export type WallClockParts = {
  year: number;
  month: number;
  day: number;
  hour: number;
  minute: number;
  /** False for a value that held a date only. */
  hasTime: boolean;
};

/** How far a flight's arrival may lie before its departure, each in local time: a flight over the date line. */
export const MAX_LOCAL_TIME_REVERSAL_MS = 93_600_000;

const WRITTEN = /^(\d{4})-(\d{2})-(\d{2})(?:[T ](\d{2}):(\d{2}))?/;

function isRealDate(year: number | undefined, month: number | undefined, day: number | undefined): boolean {
  if (!year || !month || !day) return false;
  const leap = year % 4 === 0 && (year % 100 !== 0 || year % 400 === 0);
  const days = [31, leap ? 29 : 28, 31, 30, 31, 30, 31, 31, 30, 31, 30, 31];
  return day > 0 && day <= (days[month - 1] ?? 0);
}

export function wallClockParts(value: DateValue): WallClockParts | null {
  if (value === undefined || value === null || value === '') return null;
  if (typeof value !== 'string') {
    const date = new Date(value);
    if (Number.isNaN(date.getTime())) return null;
    return {
      year: date.getUTCFullYear(),
      month: date.getUTCMonth() + 1,
      day: date.getUTCDate(),
      hour: date.getUTCHours(),
      minute: date.getUTCMinutes(),
      hasTime: true,
    };
  }
  const written = WRITTEN.exec(value.trim());
  if (!written) return null;
  const [year = 0, month = 0, day = 0, hour = 0, minute = 0] = written.slice(1).map((digits) => Number(digits ?? 0));
  return isRealDate(year, month, day) ? { year, month, day, hour, minute, hasTime: written[4] !== undefined } : null;
}

/** The day of a wall-clock time; `dayKey` would move an evening to the next day. */
export function wallClockDayKey(value: DateValue): CalendarDayKey {
  const parts = wallClockParts(value);
  return parts ? toKey(parts.year, parts.month, parts.day) : '';
}

/** "09:05", on the 24-hour clock. */
export function formatWallTime(value: DateValue): string {
  const parts = wallClockParts(value);
  return parts ? `${twoDigits(parts.hour)}:${twoDigits(parts.minute)}` : '';
}

export function composeWallClock(day: CalendarDayKey | null | undefined, time?: string | null): WallClockDateTime | '' {
  if (!day) return '';
  const [hour, minute] = (time || '00:00').split(':');
  return `${day}T${twoDigits(Number(hour) || 0)}:${twoDigits(Number(minute) || 0)}:00.000Z`;
}

/** Milliseconds on one time line, on which wall-clock times of different places compare as written. */
export function wallClockMs(value: DateValue): number | null {
  const parts = wallClockParts(value);
  return parts && Date.UTC(parts.year, parts.month - 1, parts.day, parts.hour, parts.minute);
}

export function wallClockDate(value: DateValue): Date | null {
  const time = wallClockMs(value);
  return time === null ? null : new Date(time);
}

const formats = new Map<string, Intl.DateTimeFormat>();

export function formatWallDate(value: DateValue, options: Intl.DateTimeFormatOptions = {}, locale = 'en-GB'): string {
  const date = wallClockDate(value);
  if (!date) return '';
  const key = locale + JSON.stringify(options);
  const format = formats.get(key) ?? new Intl.DateTimeFormat(locale, { ...options, timeZone: 'UTC' });
  formats.set(key, format);
  return format.format(date);
}

/** "Thu 5 Mar". */
export function formatWallDayDate(value: DateValue): string {
  const date = wallClockDate(value);
  return date ? `${WEEKDAYS[date.getUTCDay()]} ${date.getUTCDate()} ${BRITISH_MONTHS[date.getUTCMonth()]}` : '';
}

/** Days from the first value's day to the second's: the "+1" of an overnight flight. */
export function wallClockDayOffset(departure: DateValue, arrival: DateValue): number {
  return daysBetweenKeys(wallClockDayKey(departure), wallClockDayKey(arrival));
}
