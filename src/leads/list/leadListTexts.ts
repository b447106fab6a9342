/*
 * Turns leads and the desk summary into the short texts of the list: filter chips, empty messages
 * and the lines of a card. The functions hold no state, and the card lines leave out what is not
 * known.
 */
import { formatPhoneNumber } from '@/core/countries/formatPhoneNumber';
import { timeAgoInSentence } from '@/core/dates/timeAgo';
import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import type { Lead } from '@/records/leads/Lead';
import { LEAD_FILTER_DEFS } from '@/records/leads/leadFilters';
import type { LeadDeskSummary } from '@/records/leads/leadQueries';
import { lastContactText } from '@/records/leads/leadTexts';
import type { ChoiceOption } from '@/ui/fields/ChoiceOption';

import { DOT } from '../leadLines';

/** By the filter. */
export const EMPTY_TEXTS: Readonly<Record<string, string>> = {
  '': 'New enquiries appear here as they arrive — from your forms, WhatsApp, or captured here.',
  breached: 'Every enquiry has had a reply.',
  overdue: 'No follow-up is running late.',
  hot: 'No enquiry is marked hot.',
  stale: 'Nothing has gone quiet.',
  new: 'No new enquiries waiting.',
  qualified: 'No qualified enquiries right now.',
  proposal_sent: 'No enquiry has a proposal out.',
  negotiation: 'Nothing is in negotiation.',
  converted: 'No enquiries have become bookings yet.',
  lost: 'No lost enquiries.',
};

/** The filters with their counts. An exception that nobody is in has no chip, unless it is the one in use. */
export const filterChips = (summary: LeadDeskSummary | undefined, chosen: string): ChoiceOption[] =>
  LEAD_FILTER_DEFS.flatMap(({ value, label, countKey }) => {
    // Stays undefined both for a filter without a countKey and while the summary has not loaded.
    // Unknown is not zero, so such a chip is kept without a number.
    const count = countKey ? summary?.[countKey] : undefined;
    if (typeof count !== 'number') return [{ value, label }];
    // A count of 2 for breached gives 'No response yet · 2'.
    if (count > 0) return [{ value, label: `${label}${DOT}${count}` }];
    return value === chosen ? [{ value, label }] : [];
  });

/**
 * The email is a fallback, not a third part: it shows just when neither a phone nor a lead number
 * yields any text.
 */
export const contactLine = ({ phone, leadId, email }: Lead): string =>
  joined([formatPhoneNumber(phone), leadId], DOT) || email || 'No contact details recorded';

/**
 * Without a usable createdAt the 'Received' part falls away and the source stands alone. The now
 * parameter exists so that a caller can fix the time.
 */
export function receivedLine({ createdAt, source }: Lead, now: Date = new Date()): string {
  const ago = timeAgoInSentence(createdAt, now);
  return joined([ago && `Received ${ago}`, source], DOT);
}

/** How far the chase has got. */
export function followFacts(lead: Lead): string {
  // A missing count is treated as 0. Attempts appear from 2 upwards but quotes from 1, so 1
  // attempt and 1 quote add just '1 quote' after the last contact.
  const attempts = lead.contactAttempts ?? 0;
  const quotes = lead.quotationsCount ?? 0;
  return joined(
    [lastContactText(lead), attempts > 1 && plural(attempts, 'attempt'), quotes > 0 && plural(quotes, 'quote')],
    DOT,
  );
}
