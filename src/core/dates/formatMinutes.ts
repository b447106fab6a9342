/*
 * Writes a number of minutes as minutes, hours or days, and gives an empty text for anything but a
 * finite number.
 */
import { plural } from '@/core/text/plural';

/** How long something took: "45 min", "1 h 30 min", "2 days". */
export function formatMinutes(minutes: unknown): string {
  if (typeof minutes !== 'number' || !Number.isFinite(minutes)) return '';
  // A negative length reads "0 min".
  const whole = Math.max(0, Math.round(minutes));
  if (minutes < 60) return `${whole} min`;
  // From a full day on, hours are rounded away: 2160 minutes are 1.5 days and read "2 days".
  if (minutes >= 1440) return plural(Math.round(minutes / 1440), 'day');
  return `${Math.floor(whole / 60)} h${whole % 60 ? ` ${whole % 60} min` : ''}`;
}
