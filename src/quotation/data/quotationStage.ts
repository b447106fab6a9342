import { type CalendarDayKey, type DateValue, dayOrDateKey, daysFrom, readDate } from '@/core/dates/dayKey';
import { plural } from '@/core/text/plural';
import type { BadgeTone } from '@/ui/badges/badgeTones';
import type { QuotationRecord } from './QuotationRecord';
import type { QuotationStage } from './quotationVocabulary';

const STAGE_OF_STATUS: Readonly<Partial<Record<string, QuotationStage>>> = {
  draft: 'draft',
  converted: 'booked',
  declined: 'lost',
  accepted: 'won',
  expired: 'lapsed',
};

/** The very instant counts, so that an offer may have lapsed on a day that `validityOf` still calls its last. */
export function hasPassed(instant: DateValue, now: Date): boolean {
  const date = readDate(instant);
  return date !== null && date < now;
}

export const openRequests = ({ changeRequests }: Pick<QuotationRecord, 'changeRequests'>) =>
  (changeRequests ?? []).filter((request) => request && !request.resolved);

export function quotationStage(quotation: QuotationRecord, now: Date = new Date()): QuotationStage {
  const settled = STAGE_OF_STATUS[quotation.status || 'draft'];
  if (settled) return settled;
  if (hasPassed(quotation.validityPeriod?.endDate, now)) return 'lapsed';
  const rounds = quotation.workflow?.negotiation?.roundCount ?? 0;
  const revision = quotation.metadata?.revisionNumber ?? 1;
  if (rounds > 0 || revision > 1 || openRequests(quotation).length > 0) return 'negotiating';
  return (quotation.shareLink?.viewCount ?? 0) > 0 ? 'opened' : 'sent';
}

/** The tone of a bare status, which unlike the stage says nothing of the customer's doings. */
export function statusTone(status: string | null | undefined): BadgeTone {
  switch (status?.toLowerCase()) {
    case 'accepted':
    case 'converted':
      return 'success';
    case 'sent':
      return 'info';
    case 'draft':
      return 'warning';
    case 'declined':
    case 'expired':
      return 'danger';
    default:
      return 'neutral';
  }
}

export type ValidityState = {
  /** Whether the date still matters. */
  clockRunning: boolean;
  chip: { text: string; tone: BadgeTone } | null;
};

/** An offer with no more days than this left needs attention. */
export const SOON_DAYS = 3;

/** The last day of the offer, or the empty text. Without a chosen day the offer ends so many days after its writing. */
export const lastDayOf = ({ validityPeriod }: Pick<QuotationRecord, 'validityPeriod'>): CalendarDayKey =>
  dayOrDateKey(validityPeriod?.endDate);

/** How long the offer stands, in days of the phone's calendar. */
export function validityOf(quotation: QuotationRecord, now: Date = new Date()): ValidityState {
  const status = (quotation.status || 'draft').toLowerCase();
  if (['converted', 'accepted', 'declined'].includes(status)) return { clockRunning: false, chip: null };
  const daysLeft = daysFrom(lastDayOf(quotation), now);
  if (daysLeft === null) return { clockRunning: true, chip: null };
  const chip = (text: string, tone: BadgeTone) => ({ clockRunning: true, chip: { text, tone } });

  if (status === 'expired' || daysLeft < 0) return chip('Expired', 'danger');
  if (daysLeft === 0) return chip('Expires today', 'danger');
  return chip(`${plural(daysLeft, 'day')} remaining`, daysLeft <= SOON_DAYS ? 'warning' : 'success');
}
