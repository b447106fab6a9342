import type { DateFormat, TimeFormat } from '@/core/settings/MySettings';
import type { Appearance } from '@/core/theme/useAppearance';
import type { ChoiceOption } from '@/ui/fields/ChoiceOption';

export const THEMES: readonly ChoiceOption<Appearance>[] = [
  { value: 'system', label: 'Use device theme', description: 'Light or dark, switching with your phone' },
  { value: 'light', label: 'Light theme' },
  { value: 'dark', label: 'Dark theme' },
];

const ASIA = 'Asia & Middle East';
const WORLD = 'Rest of world';

export const TIMEZONES: readonly ChoiceOption[] = [
  { value: 'Asia/Kolkata', label: 'India (IST)', group: 'Primary market' },
  { value: 'Asia/Bangkok', label: 'Bangkok (ICT)', group: ASIA },
  { value: 'Asia/Dubai', label: 'Dubai (GST)', group: ASIA },
  { value: 'Asia/Hong_Kong', label: 'Hong Kong (HKT)', group: ASIA },
  { value: 'Asia/Jakarta', label: 'Jakarta (WIB)', group: ASIA },
  { value: 'Asia/Kuala_Lumpur', label: 'Kuala Lumpur (MYT)', group: ASIA },
  { value: 'Asia/Seoul', label: 'Seoul (KST)', group: ASIA },
  { value: 'Asia/Shanghai', label: 'Shanghai (CST)', group: ASIA },
  { value: 'Asia/Singapore', label: 'Singapore (SGT)', group: ASIA },
  { value: 'Asia/Tokyo', label: 'Tokyo (JST)', group: ASIA },
  { value: 'UTC', label: 'UTC — Coordinated Universal Time', group: WORLD },
  { value: 'Europe/London', label: 'London (GMT)', group: WORLD },
  { value: 'America/New_York', label: 'New York (EST)', group: WORLD },
  { value: 'America/Los_Angeles', label: 'Los Angeles (PST)', group: WORLD },
  { value: 'Australia/Sydney', label: 'Sydney (AEDT)', group: WORLD },
];

const dateFormat = (value: DateFormat, order: string): ChoiceOption<DateFormat> => ({
  value,
  label: value.replace('DD', '31').replace('MM', '12').replace('YYYY', '2026'),
  description: `${order} first · ${value}`,
});

export const DATE_FORMATS: readonly ChoiceOption<DateFormat>[] = [
  dateFormat('DD/MM/YYYY', 'Day'),
  dateFormat('MM/DD/YYYY', 'Month'),
  dateFormat('YYYY-MM-DD', 'Year'),
  dateFormat('DD-MM-YYYY', 'Day'),
];

export const DEFAULTS = {
  timezone: 'Asia/Kolkata',
  dateFormat: 'DD/MM/YYYY' satisfies DateFormat as DateFormat,
  timeFormat: '12h' satisfies TimeFormat as TimeFormat,
};

export const labelOf = (options: readonly ChoiceOption[], value: string | null | undefined): string =>
  options.find((option) => option.value === value)?.label ?? value ?? '';

/** Phones and older accounts may still give India's zone its old name. */
export const zoneName = (zone: string): string => (zone === 'Asia/Calcutta' ? 'Asia/Kolkata' : zone);

/** The zone that the phone's clock runs in, or nothing when it doesn't say. */
export function deviceTimeZone(): string {
  try {
    return zoneName(Intl.DateTimeFormat().resolvedOptions().timeZone ?? '');
  } catch {
    return '';
  }
}
