/*
 * Turns the raw fields of a notification into what the user sees: an icon, a tone, the text of a
 * badge and the section of the list. Each function stands alone and has a fallback for values it
 * does not know. Only `sectionFor` reads the clock, and only when no `now` is passed.
 */
import type { IoniconsIconName } from '@react-native-vector-icons/ionicons';
import type { MaterialIconsIconName } from '@react-native-vector-icons/material-icons';
import { addDaysKey, type DateValue, readDate, todayKey } from '@/core/dates/dayKey';
import { materialIcon } from '@/core/theme/materialIcon';

const CATEGORY_MATERIAL_ICON: Partial<Record<string, MaterialIconsIconName>> = {
  leads: 'contact-phone',
  quotations: 'request-quote',
  bookings: 'luggage',
  payments: 'payments',
  invoices: 'receipt-long',
  suppliers: 'local-shipping',
  team: 'group',
  billing: 'credit-card',
  system: 'campaign',
};

export const CATEGORY_IONICON: Partial<Record<string, IoniconsIconName>> = {
  leads: 'people-outline',
  quotations: 'document-text-outline',
  bookings: 'airplane-outline',
  payments: 'cash-outline',
  invoices: 'receipt-outline',
  suppliers: 'bus-outline',
  team: 'person-add-outline',
  billing: 'card-outline',
  system: 'megaphone-outline',
};

export function iconFor(icon: string | null | undefined, category?: string): MaterialIconsIconName {
  // The notification's own icon name comes first; the category's icon, or else the bell, is handed
  // over as the fallback.
  return materialIcon(icon, CATEGORY_MATERIAL_ICON[category ?? ''] ?? 'notifications');
}

export type NotificationTone = 'error' | 'warning' | 'success' | 'info';

export function toneFor(severity?: string): NotificationTone {
  if (severity === 'critical') return 'error';
  return severity === 'warning' || severity === 'success' ? severity : 'info';
}

/** The text of a count badge; nothing to count, no badge. */
export function badgeLabel(count: number | null | undefined): string | undefined {
  // `!count` covers null, undefined, 0 and NaN; the finite check is left to stop infinity.
  if (!count || !Number.isFinite(count) || count < 0) return undefined;
  return count > 9 ? '9+' : String(Math.trunc(count));
}

export type NotificationSection = 'Today' | 'This week' | 'Earlier';

export function sectionFor(time: DateValue, now: Date = new Date()): NotificationSection {
  const date = readDate(time);
  const today = todayKey(now);
  const day = date ? todayKey(date) : '';
  // Day keys are compared as text, so their form must sort by date. If today is 10 March, the 4th
  // to the 9th are this week, and a later day counts as today.
  if (day < addDaysKey(today, -6)) return 'Earlier';
  return day < today ? 'This week' : 'Today';
}
