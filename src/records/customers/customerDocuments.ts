/*
 * Describes a customer's identification documents for display: what kind each is, whether it is
 * valid on a given day and which need attention. Types go through one normalised lookup that label
 * and icon share. Dates are reduced to day keys, so the time of day plays no part in the status,
 * and the list of documents needing attention is filtered by that same status.
 */
import { type CalendarDayKey, dayKey, daysBetweenKeys, todayKey } from '@/core/dates/dayKey';
import { formatDay } from '@/core/dates/formatDate';
import { entriesOf } from '@/models/line/entriesOf';
import type { BadgeTone } from '@/ui/badges/badgeTones';
import type { MaterialIconName } from '@/ui/icons/MaterialIcon';

import type { CustomerDocument } from './Customer';

type Kind = { label: string; icon: MaterialIconName };

const TAX: MaterialIconName = 'receipt-long';

/**
 * Keys must be written as `kindOf` leaves them: lower case, underscores for spaces and hyphens, no
 * apostrophes. " Driver’s-Licence " becomes "drivers_licence"; a key in another form would never
 * be found. Other spellings of a kind need entries of their own.
 */
const KINDS: ReadonlyMap<string, Kind> = new Map([
  ['passport', { label: 'Passport', icon: 'flight' }],
  ['national_id', { label: 'National ID', icon: 'badge' }],
  ['drivers_license', { label: 'Driver’s licence', icon: 'badge' }],
  ['drivers_licence', { label: 'Driver’s licence', icon: 'badge' }],
  ['gst', { label: 'GST number', icon: TAX }],
  ['gst_number', { label: 'GST number', icon: TAX }],
  ['vat', { label: 'VAT number', icon: TAX }],
  ['vat_number', { label: 'VAT number', icon: TAX }],
  ['pan', { label: 'PAN card', icon: TAX }],
  ['pan_card', { label: 'PAN card', icon: TAX }],
  ['ein', { label: 'EIN', icon: TAX }],
  ['trn', { label: 'TRN', icon: TAX }],
  ['tax_id', { label: 'Tax ID', icon: TAX }],
  ['business_license', { label: 'Business licence', icon: 'storefront' }],
  ['trade_license', { label: 'Trade licence', icon: 'storefront' }],
  ['visa', { label: 'Visa', icon: 'approval' }],
  ['other', { label: 'Other', icon: 'description' }],
]);

type Type = string | null | undefined;

/** Types are typed by people: "Driver's licence", "business-license". */
const kindOf = (type: Type): Kind | undefined =>
  KINDS.get(
    (type ?? '')
      .trim()
      .toLowerCase()
      .replace(/[\s-]+/g, '_')
      .replace(/['’]/g, ''),
  );

/**
 * An unknown type is shown as typed, without outer spaces. The `||` also catches a type of spaces
 * alone, which `??` would let through as an empty label.
 */
export const documentTypeLabel = (type: Type): string => kindOf(type)?.label ?? (type?.trim() || 'Document');

export const documentIcon = (type: Type): MaterialIconName => kindOf(type)?.icon ?? 'description';

export type DocumentValidity = { tone: BadgeTone; label: string };

/**
 * The last number of days that still warns: 30 gives "Expires in 30 days", 31 gives "Valid".
 */
const DAYS_TO_RENEW = 30;

/**
 * Past and distant ends return first, so the wording at the bottom only has to cope with 0 to 30
 * days.
 */
function expiry(days: number): DocumentValidity {
  if (days < 0) return { tone: 'danger', label: 'Expired' };
  if (days > DAYS_TO_RENEW) return { tone: 'success', label: 'Valid' };
  const when = days === 0 ? 'today' : days === 1 ? 'tomorrow' : `in ${days} days`;
  return { tone: 'warning', label: `Expires ${when}` };
}

/** Null for a document that doesn't expire. */
export function documentStatus(
  { validFrom, validUntil }: CustomerDocument,
  today: CalendarDayKey = todayKey(),
): DocumentValidity | null {
  // Day keys compare correctly as strings because year, month and day stand in that order. This
  // check precedes the one on the end, so a document that hasn't started is neither expired nor
  // expiring. One that starts today counts as started.
  if (dayKey(validFrom) > today) return { tone: 'neutral', label: 'Not yet valid' };
  const end = dayKey(validUntil);
  return end ? expiry(daysBetweenKeys(today, end)) : null;
}

/**
 * Keeps expired documents and those that expire within the renewal period. A document without an
 * end has no status, and the empty string put in its place matches neither tone. The day is
 * settled once per call, so the whole list is judged by the same one.
 */
export const documentsNeedingAttention = (
  documents: readonly (CustomerDocument | null)[] | null | undefined,
  today: CalendarDayKey = todayKey(),
): CustomerDocument[] =>
  entriesOf(documents).filter((document) =>
    ['danger', 'warning'].includes(documentStatus(document, today)?.tone ?? ''),
  );

/**
 * Either date may be missing, and each of the four combinations has its own wording.
 */
function validity({ validFrom, validUntil }: CustomerDocument): string {
  const start = formatDay(validFrom);
  const end = formatDay(validUntil);
  if (!end) return start ? `Valid from ${start} · no expiry recorded` : 'No expiry recorded';
  return start ? `${start} – ${end}` : `Valid until ${end}`;
}

/**
 * Blank or missing country and authority drop out before the join; the validity always has text,
 * so the line is never empty.
 */
export const documentMeta = (document: CustomerDocument): string =>
  [document.issuingCountry?.trim(), document.issuingAuthority?.trim(), validity(document)].filter(Boolean).join(' · ');
