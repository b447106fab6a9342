import { readSetting } from '../clock/DrawWatch';
import type { MySettings } from './MySettings';

/** How the account likes its dates and times; every short date and time text follows it. */
export type DisplayPreferences = { monthFirst: boolean; hour12: boolean };

type DateTimeFormats = Pick<Partial<MySettings>, 'dateFormat' | 'timeFormat'>;

let inForce: DisplayPreferences = { monthFirst: false, hour12: false };

function displayPrefsOf(settings: DateTimeFormats | null | undefined): DisplayPreferences {
  return { monthFirst: settings?.dateFormat === 'MM/DD/YYYY', hour12: settings?.timeFormat === '12h' };
}

export function applyDisplayPrefs(settings: DateTimeFormats | null | undefined): void {
  const next = displayPrefsOf(settings);
  // Another object redraws every date text.
  if (next.monthFirst !== inForce.monthFirst || next.hour12 !== inForce.hour12) inForce = next;
}

const readInForce = () => inForce;

export function displayPrefs(): DisplayPreferences {
  return readSetting(readInForce);
}
