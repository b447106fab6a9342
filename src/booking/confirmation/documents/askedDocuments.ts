import { addDaysKey, type CalendarDayKey, todayKey } from '@/core/dates/dayKey';
import { formatDay } from '@/core/dates/formatDate';
import { plural } from '@/core/text/plural';
import type { BookingPassenger } from '@/records/bookings/Booking';
import type { BadgeTone } from '@/ui/badges/badgeTones';
import type { IconName } from '@/ui/icons/Icon';

import type {
  ConfirmationContent,
  ConfirmationRecord,
  DocumentReceipt,
  DocumentRequirement,
} from '../data/ConfirmationRecord';

type DocumentType = { value: string; label: string; tracked: boolean; icon: IconName };

/** Of a tracked type the service can tell whether a file has arrived. */
export const DOCUMENT_TYPE_OPTIONS: readonly DocumentType[] = [
  { value: 'passport', label: 'Passport', tracked: true, icon: 'id-card-outline' },
  { value: 'visa', label: 'Visa', tracked: true, icon: 'airplane-outline' },
  { value: 'insurance', label: 'Travel insurance', tracked: true, icon: 'medkit-outline' },
  { value: 'photo_id', label: 'Photo ID', tracked: false, icon: 'card-outline' },
  { value: 'photographs', label: 'Photographs', tracked: false, icon: 'camera-outline' },
  { value: 'other', label: 'Other', tracked: false, icon: 'document-text-outline' },
];

export const documentType = (value: string): DocumentType =>
  DOCUMENT_TYPE_OPTIONS.find((type) => type.value === value) ?? {
    value,
    label: 'Document',
    tracked: false,
    icon: 'document-text-outline',
  };

export const DOCUMENT_ACTIONS = [
  { value: 'send', label: 'Send to us', empty: 'Nothing for the traveller to send.' },
  { value: 'carry', label: 'Carry on the trip', empty: 'Nothing for the traveller to carry.' },
] as const;

const forAbroad = (type: string, name: string, dueDays: number | null): DocumentRequirement => ({
  type,
  name,
  action: dueDays === null ? 'carry' : 'send',
  dueDays,
  scope: 'international',
});

export const DOCUMENT_PRESETS: Readonly<Record<'domestic' | 'international', readonly DocumentRequirement[]>> = {
  domestic: [
    {
      type: 'photo_id',
      name: 'Government photo ID for each traveller',
      action: 'carry',
      dueDays: null,
      scope: 'everyone',
    },
  ],
  international: [
    forAbroad('passport', 'Passport copy (valid for 6+ months)', 30),
    forAbroad('visa', 'Visa', 15),
    forAbroad('photographs', 'Passport size photographs (2 per person)', 30),
    forAbroad('insurance', 'Travel insurance policy', null),
  ],
};

export const NEW_DOCUMENT: DocumentRequirement = {
  type: 'other',
  name: '',
  action: 'send',
  dueDays: 15,
  scope: 'everyone',
};

export const MOST_DOCUMENTS = 20;

const nameKey = (name: string | null | undefined) => (name ?? '').trim().toLowerCase();

export const needsVisa = (passengers: readonly BookingPassenger[] | null | undefined): boolean =>
  (passengers ?? []).some(
    ({ visaRequired, visaStatus }) => visaRequired === true || (!!visaStatus && visaStatus !== 'not_required'),
  );

export const dueKeyFor = (startKey: CalendarDayKey, days: number | null | undefined): CalendarDayKey =>
  startKey && typeof days === 'number' ? addDaysKey(startKey, -days) : '';

export const hasPassed = (dueKey: CalendarDayKey): boolean => dueKey < todayKey();

export const isAsked = ({ scope }: DocumentRequirement, abroad: boolean) => abroad || scope !== 'international';

export function askedDocuments(record: ConfirmationRecord, { documents }: ConfirmationContent): DocumentRequirement[] {
  const abroad = needsVisa(record.tripDetails?.passengers);
  return (documents ?? []).filter((item) => isAsked(item, abroad));
}

export const receiptOf = (receipts: ConfirmationRecord['documents'], { name }: DocumentRequirement) =>
  receipts?.find((receipt) => nameKey(receipt.name) === nameKey(name));

export const missingFrom = (documents: readonly DocumentRequirement[], preset: readonly DocumentRequirement[]) =>
  preset.filter(({ name }) => !documents.some((item) => nameKey(item.name) === nameKey(name)));

export const withAdded = (documents: readonly DocumentRequirement[], added: readonly DocumentRequirement[]) =>
  [...documents, ...added].slice(0, MOST_DOCUMENTS);

export const readDueDays = (text: string): number | null =>
  text === '' ? null : Math.min(365, Number(text.replace(/\D/g, '')));

function deadlineOf({ action, dueDays }: DocumentRequirement, startKey: CalendarDayKey): string {
  if (action === 'carry') return 'Shown at check-in or the border';
  if (typeof dueDays !== 'number') return 'No deadline';
  const timing = dueDays === 0 ? 'on departure day' : `${plural(dueDays, 'day')} before departure`;
  const dueKey = dueKeyFor(startKey, dueDays);
  return dueKey ? `By ${formatDay(dueKey)}${hasPassed(dueKey) ? ' (passed)' : ''} · ${timing}` : `By ${timing}`;
}

export function documentDetail(item: DocumentRequirement, startKey: CalendarDayKey, abroad: boolean): string {
  if (!isAsked(item, abroad)) return 'Not asked on this trip — nobody on it needs a visa';
  return `${deadlineOf(item, startKey)}${item.scope === 'international' ? ' · International trips only' : ''}`;
}

export function receiptBadge({ received, expected, complete }: DocumentReceipt): { label: string; tone: BadgeTone } {
  if (received === null || received === undefined) return { label: 'Not tracked', tone: 'neutral' };
  if (complete) return { label: 'Received', tone: 'success' };
  if (!(received > 0)) return { label: 'Not received', tone: 'neutral' };
  return { label: `${received} of ${expected} received`, tone: 'warning' };
}

export function documentsSummary(record: ConfirmationRecord, content: ConfirmationContent): string {
  if (content.sections?.documents === false) {
    return 'Documents are switched off in “What to include” — the email will not list them.';
  }
  const asked = askedDocuments(record, content);
  const awaited = asked.filter((item) => item.action === 'send' && !receiptOf(record.documents, item)?.complete).length;
  return `${plural(asked.length, 'item')} in the confirmation${awaited ? ` · ${awaited} still to receive` : ''}.`;
}
