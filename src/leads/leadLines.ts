import { formatDay } from '@/core/dates/formatDate';
import { joined } from '@/core/text/joined';
import type { Lead } from '@/records/leads/Lead';
import { followUpDay } from '@/records/leads/leadAdvice';
import { leadDates, leadDestinations, leadDuration } from '@/records/leads/leadTexts';
import type { TripFact } from '@/ui/list/TripStrip';

export const DOT = ' · ';

export const phoneOf = (lead: Lead): string => lead.phoneNormalized || lead.phone || '';

export const quotationCount = (lead: Lead): number => lead.quotationsCount ?? lead.quotations?.length ?? 0;

export const hasOpenFollowUp = (lead: Lead): boolean => Boolean(lead.followUpDate) && !lead.followUpCompleted;

export const replacedFollowUp = (lead: Lead): string =>
  `Replaces the one set for ${formatDay(followUpDay(lead))}; the history keeps both.`;

/** Where they want to go, and for what kind of trip. */
export const whereLine = (lead: Lead): string => joined([leadDestinations(lead).join(', '), lead.travelType], DOT);

export const tripFacts = (lead: Lead): TripFact[] => [
  { label: 'Dates', value: leadDates(lead) || '—', wide: true },
  { label: 'Duration', value: leadDuration(lead) || '—' },
  { label: lead.paxCount === 1 ? 'Traveller' : 'Travellers', value: String(lead.paxCount || '—') },
];

/** For a table whose entries read as they are stored. */
export const asOptions = (values: readonly string[]) => values.map((value) => ({ value, label: value }));
