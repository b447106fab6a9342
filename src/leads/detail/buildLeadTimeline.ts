/*
 * Turns a lead's separate histories into one list of timeline entries, newest first. Each helper
 * maps one source to entries with a title, an icon and perhaps a note, and may leave the time
 * empty. buildLeadTimeline joins them, drops those without a time and sorts the rest. Helpers
 * therefore need not check whether something happened: a missing time is enough to keep it out.
 */
import { type CalendarDayKey, sortTime } from '@/core/dates/dayKey';
import { formatMinutes } from '@/core/dates/formatMinutes';
import { joined } from '@/core/text/joined';
import { entriesOf } from '@/models/line/entriesOf';
import type { Lead, LeadActivityEntry } from '@/records/leads/Lead';
import { followUpDay } from '@/records/leads/leadAdvice';
import { statusMeta } from '@/records/leads/options/leadStatuses';

import { DOT } from '../leadLines';
import { CONTACT_ICONS, CONTACT_OUTCOME_LABELS } from '../message/messageChannels';

type Maybe = string | null | undefined;

export interface LeadTimelineEntry {
  at: string;
  /** Set where `at` stands for a day, and has no time to tell. */
  day?: CalendarDayKey;
  /** As the web application names it. */
  icon: string;
  title: string;
  who?: Maybe;
  note?: Maybe;
}

/**
 * An entry before filtering, whose time may still be missing. Only the filter in buildLeadTimeline
 * turns it into a LeadTimelineEntry.
 */
type Happening = Omit<LeadTimelineEntry, 'at'> & { at: Maybe };

const DASH = ' — ';
const SUMMARY_LENGTH = 180;
const SCHEDULED = { icon: 'event', title: 'Follow-up scheduled' };
const COMPLETED = { icon: 'event_available', title: 'Follow-up completed' };

/** A message on one line, cut at a word. */
function summarise(message: Maybe): string {
  // Whitespace is collapsed before the length is measured, so line breaks and runs of blanks do
  // not use up the limit.
  const text = (message ?? '').replace(/\s+/g, ' ').trim();
  if (text.length <= SUMMARY_LENGTH) return text;
  // The search includes index 180, so a word that ends exactly at the limit is kept whole. Without
  // a space, as in one long link, the text is cut at 180 characters. The ellipsis comes on top of
  // that.
  const space = text.lastIndexOf(' ', SUMMARY_LENGTH);
  return `${text.slice(0, space > 0 ? space : SUMMARY_LENGTH)}…`;
}

const stageMoves = (lead: Lead): Happening[] =>
  entriesOf(lead.statusHistory).map(({ status, changedAt, changedByName, reason, notes }) => {
    const { icon, label } = statusMeta(status);
    return { at: changedAt, icon, title: `Moved to ${label}`, who: changedByName, note: joined([reason, notes], DASH) };
  });

const notes = (lead: Lead): Happening[] =>
  entriesOf(lead.internalNotes).map(({ note, isImportant, addedAt, addedByName }) => ({
    at: addedAt,
    icon: isImportant ? 'priority_high' : 'sticky_note_2',
    title: isImportant ? 'Important note' : 'Note',
    who: addedByName,
    note,
  }));

/**
 * Only communicationDate places the entry in time; createdAt is not used instead, so an entry
 * without the former drops out. The description is compared with the subject before shortening, so
 * a repeated text is told once, as the title.
 */
function communication(entry: LeadActivityEntry): Happening {
  const { subject, description } = entry;
  const isMessage = entry.entryKind === 'message';
  return {
    at: entry.communicationDate,
    icon: CONTACT_ICONS[entry.type ?? ''] ?? 'phone_in_talk',
    title: subject || (isMessage ? 'Message recorded' : 'Contact logged'),
    who: entry.loggedByName || entry.createdByName,
    note: description === subject ? null : isMessage ? summarise(description) : description,
  };
}

function followUps(lead: Lead): Happening[] {
  const history = entriesOf(lead.followUpHistory);
  // Without a history the lead's own follow-up fields give a single entry, completed or scheduled,
  // that carries a day. With a history those fields are ignored, so the same follow-up is not told
  // twice.
  if (history.length === 0) {
    const state = lead.followUpCompleted ? COMPLETED : SCHEDULED;
    return [{ ...state, at: lead.followUpDate, day: followUpDay(lead), note: lead.followUpReason }];
  }
  // Each record gives two entries, one for its completion and one for its setting. An open
  // follow-up has no completedAt and keeps only the second. Completion stands first so that it
  // stays above the setting when both share an instant.
  return history.flatMap(({ setAt, setByName, reason, completedAt, completedByName, outcome, note }) => [
    {
      ...COMPLETED,
      at: completedAt,
      title: joined([COMPLETED.title, CONTACT_OUTCOME_LABELS[outcome ?? '']], DOT),
      who: completedByName,
      note,
    },
    { ...SCHEDULED, at: setAt, who: setByName, note: reason },
  ]);
}

/**
 * The names decide the wording: both give 'Reassigned to', only a new one gives 'Assigned to', and
 * no new one means a return to the pool. 'Previously' is added only when there is also a new name.
 */
const assignments = (lead: Lead): Happening[] =>
  entriesOf(lead.assignmentHistory).map(({ at, toUserName: to, fromUserName: from, byUserName, method, reason }) => ({
    at,
    icon: to ? 'assignment_ind' : 'group_off',
    title: to ? (from ? `Reassigned to ${to}` : `Assigned to ${to}`) : 'Returned to the unassigned pool',
    who: byUserName,
    note: joined([to && from && `Previously ${from}`, method === 'fallback' && 'Routed automatically', reason], DASH),
  }));

/**
 * Tested with isFinite and not for truth, so a response after 0 minutes still tells its delay; a
 * missing number leaves the plain title.
 */
const firstResponse = ({ firstRespondedAt, firstResponseMinutes: minutes }: Lead): Happening => ({
  at: firstRespondedAt,
  icon: 'timer',
  title: Number.isFinite(minutes)
    ? `First response — ${formatMinutes(minutes)} after the enquiry arrived`
    : 'First response',
});

const arrival = ({ createdAt, createdByName, source }: Lead): Happening => ({
  at: createdAt,
  icon: 'flag',
  title: source ? `Enquiry received via ${source}` : 'Enquiry received',
  who: createdByName,
});

const timeOf = ({ at }: LeadTimelineEntry) => sortTime(at);

/** All that happened to a lead, newest first. What happened at the same instant keeps the order of this list. */
export function buildLeadTimeline(
  lead: Lead | null | undefined,
  communications?: readonly LeadActivityEntry[] | null,
): LeadTimelineEntry[] {
  // Without a lead the result is empty, even if communications are given.
  if (!lead) return [];
  // The order of these sources decides ties, as the sort is stable: a stage move and a note at the
  // same instant keep the move first. Filtering comes before sorting, so timeOf meets only entries
  // that have a time.
  return [
    ...stageMoves(lead),
    ...notes(lead),
    ...entriesOf(communications).map(communication),
    ...followUps(lead),
    ...assignments(lead),
    firstResponse(lead),
    arrival(lead),
  ]
    .filter((entry): entry is LeadTimelineEntry => Boolean(entry.at))
    .sort((a, b) => timeOf(b) - timeOf(a));
}
