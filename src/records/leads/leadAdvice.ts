import { toDateInputValue } from '@/core/dates/calendarDays';
import { type CalendarDayKey, daysFrom } from '@/core/dates/dayKey';
import { formatDay } from '@/core/dates/formatDate';
import { plural } from '@/core/text/plural';

import type { Lead } from './Lead';
import { nextStage } from './options/leadStatuses';
import { leadStatusMeta } from './options/leadStatusMeta';

/** The one line of a card that says what presses. */
export type LeadSignal = { text: string; tone: 'danger' | 'warning' | 'accent' };

const DAYS_SOON = 2;
const DAYS_BEFORE_TRIP = 21;

/** "today", "tomorrow", "in 3 days". */
const inDays = (days: number, tomorrow = 'tomorrow') =>
  days === 0 ? 'today' : days === 1 ? tomorrow : `in ${plural(days, 'day')}`;

/**
 * The day of the next follow-up. One that was set with a message is stored as an instant, ten in the morning; in
 * America that is nearer to the next midnight UTC than to its own, which is what `dayKey` goes by.
 */
export const followUpDay = ({ followUpDate }: Lead): CalendarDayKey => toDateInputValue(followUpDate);

/** Days to the follow-up that is still to be done. */
const daysToFollowUp = (lead: Lead, now: Date) => (lead.followUpCompleted ? null : daysFrom(followUpDay(lead), now));

const isOverdue = (lead: Lead, days: number | null) => lead._followUpOverdue || (days !== null && days < 0);

export function leadSignal(lead: Lead, now: Date = new Date()): LeadSignal | null {
  if (!leadStatusMeta(lead.status).open) return null;
  if (lead._slaBreached) return { text: 'No response yet', tone: 'danger' };

  const followUp = daysToFollowUp(lead, now);
  if (isOverdue(lead, followUp)) return { text: 'Follow-up overdue', tone: 'danger' };
  if (followUp !== null && followUp <= DAYS_SOON) return { text: `Follow up ${inDays(followUp)}`, tone: 'warning' };

  if (lead.datePrecision === 'month' || lead.datePrecision === 'flexible') return null;
  const trip = daysFrom(lead.travelStartDate, now);
  if (trip === null || trip < 0 || trip > DAYS_BEFORE_TRIP) return null;
  return { text: `Travels ${inDays(trip, 'in 1 day')}`, tone: 'accent' };
}

export type LeadNextStep = {
  act: 'contact' | 'quote' | 'advance';
  title: string;
  /** May be empty. */
  reason: string;
  /** Of the button. */
  label: string;
  /** The stage to move to. */
  to?: string;
};

const WORTH_QUOTING: readonly unknown[] = ['qualified', 'negotiation', 'follow_up'];

/** What the app suggests to do about the lead; null when there is nothing to suggest. */
export function nextStep(lead: Lead, rights: { canQuote: boolean }, now: Date = new Date()): LeadNextStep | null {
  const { status, followUpReason } = lead;
  if (!leadStatusMeta(status).open) return null;

  const isUnanswered = status === 'new' && !lead.lastContactedAt && !lead.firstRespondedAt;
  if (lead._slaBreached || isUnanswered) {
    return {
      act: 'contact',
      title: 'Reply to this enquiry',
      reason: 'Nobody has logged a response yet. The agency that rings back first usually quotes.',
      label: 'Log first contact',
    };
  }
  if (isOverdue(lead, daysToFollowUp(lead, now))) {
    const due = formatDay(followUpDay(lead), now);
    const reason = due ? `It was due ${[due, followUpReason].filter(Boolean).join(' — ')}.` : (followUpReason ?? '');
    return { act: 'contact', title: 'Follow-up overdue', reason, label: 'Log contact' };
  }
  const quotations = lead.quotationsCount ?? lead.quotations?.length ?? 0;
  if (rights.canQuote && quotations === 0 && WORTH_QUOTING.includes(status)) {
    return {
      act: 'quote',
      title: 'Nothing quoted yet',
      reason: 'The destination, dates, party and budget carry into the quotation.',
      label: 'Create quotation',
    };
  }
  const to = nextStage(status);
  if (!to) return null;
  const { label, hint = '' } = leadStatusMeta(to);
  // The hint of "Qualified" says what has been established, which isn't so yet.
  const reason = to === 'qualified' && !lead.isQualified ? '' : hint;
  return { act: 'advance', title: `Next: ${label}`, reason, label: `Move to ${label}`, to };
}
