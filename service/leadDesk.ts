/*
 * Joins to a stored lead what follows from the clock and its quotations, then counts and searches
 * the result. describeLead has to run first, because the exception tests read the fields that it
 * adds. Counting and searching share one test, so the number shown for an exception agrees with
 * the leads that its search term finds.
 */
import { DAY_MS, dayKey, todayKey } from '@/core/dates/dayKey';
import { readAmount } from '@/records/bookings/readAmount';
import { LEAD_EXCEPTIONS, STALE_DAYS } from '@/records/leads/leadExceptions';
import { qualificationState } from '@/records/leads/leadQualification';
import { isOpenStage } from '@/records/leads/leadStatuses';

import type { SeededLead } from './leadSeeds';
import { seedQuotations, snapshotOf } from './quotationSeeds';
import { matches } from './search';
import { recordsOf, type World } from './World';

const RESPONSE_DEADLINE_MS = 4 * 3_600_000;

/**
 * The bounds are inclusive: 80 is an A, 79 a B, 45 a C and 44 a D.
 */
const gradeOf = (score: number) => (score >= 80 ? 'A' : score >= 65 ? 'B' : score >= 45 ? 'C' : 'D');

/** The lead's quotations as they stand now, priced in its own currency. */
const quotedFor = (world: World, lead: SeededLead) =>
  (lead.quotations ?? []).map((link) => {
    const quotation = recordsOf(world, seedQuotations).find(({ _id }) => _id === link.quotationId);
    // Without its quotation the link stays as it was stored, with no acceptance worked out.
    if (!quotation) return link;
    const { status, workflow, currency } = quotation;
    // The total is divided by the rate, so 250,000 at a rate of 100 becomes 2,500. Where the
    // currencies differ the rate is set to 0, the divisor becomes 1 and the amount keeps its
    // figure.
    const rate = currency?.customerCurrency === lead.currency ? readAmount(currency?.exchangeRate) : 0;
    const amount = Math.round(readAmount(snapshotOf(quotation)?.totalAmount) / (rate || 1));
    return { ...link, amount, sentAt: workflow.sentAt, isAccepted: status === 'accepted' || status === 'converted' };
  });

/** The lead as it stands now: what the desk works out from its dates joins it. */
export function describeLead(world: World, lead: SeededLead) {
  const now = world.now();
  const { firstRespondedAt, followUpDate, followUpCompleted, lastContactedAt, statusHistory, quotations } = lead;
  // Rounded down to full days, so 2.9 days count as 2.
  const daysSince = (moment: string) => Math.floor((now.getTime() - Date.parse(moment)) / DAY_MS);
  // The comparison is strict: an enquiry exactly four hours old isn't late yet.
  const isLate = now.getTime() - Date.parse(lead.createdAt) > RESPONSE_DEADLINE_MS;
  return {
    ...lead,
    leadQuality: gradeOf(lead.leadScore ?? 0),
    isQualified: qualificationState(lead.qualificationCriteria).isQualified,
    quotations: quotedFor(world, lead),
    quotationsCount: quotations?.length ?? 0,
    currentStatusSince: statusHistory?.at(-1)?.changedAt ?? lead.createdAt,
    _slaBreached: isOpenStage(lead.status) && !firstRespondedAt && isLate,
    _followUpOverdue:
      isOpenStage(lead.status) && !followUpCompleted && Boolean(followUpDate) && dayKey(followUpDate) < todayKey(now),
    _daysSinceContact: lastContactedAt ? daysSince(lastContactedAt) : null,
  };
}

export type DeskLead = ReturnType<typeof describeLead>;

/**
 * Looked up by the ids of LEAD_EXCEPTIONS. An id without an entry here matches no lead, and raises
 * no error.
 */
const EXCEPTIONS: Readonly<Record<string, (lead: DeskLead) => boolean>> = {
  breached: (lead) => lead._slaBreached,
  overdue: (lead) => lead._followUpOverdue,
  stale: (lead) => (lead._daysSinceContact ?? 0) >= STALE_DAYS,
  unquoted: (lead) => lead.quotationsCount === 0,
  unassigned: (lead) => !lead.assignedTo,
  hot: (lead) => lead.priority === 'hot',
};

/**
 * The stage is tested first, so a closed lead is no exception even when it is hot or unassigned.
 */
const isException = (id: string, lead: DeskLead) => isOpenStage(lead.status) && Boolean(EXCEPTIONS[id]?.(lead));

export const summarise = (leads: readonly DeskLead[]) =>
  Object.fromEntries(
    LEAD_EXCEPTIONS.map(({ id, countKey }) => [countKey, leads.filter((lead) => isException(id, lead)).length]),
  );

/** Terms such as "is:overdue" stand among the words of a search. */
export function findLeads(leads: readonly DeskLead[], search = ''): DeskLead[] {
  // For "is:overdue goa" the first word picks the exception and "goa" is left as the text to
  // match. A term must be a whole word in the same case, and with two terms a lead has to meet
  // both.
  const words = search.split(/\s+/);
  const asked = LEAD_EXCEPTIONS.filter(({ term }) => words.includes(term));
  const text = words.filter((word) => !asked.some(({ term }) => term === word)).join(' ');
  return leads.filter((lead) => {
    const places = (lead.destinations ?? []).map((stop) => (typeof stop === 'string' ? stop : stop.city));
    const texts = [lead.name, lead.leadId, lead.phone, lead.phoneNormalized, lead.email, lead.destination, ...places];
    return asked.every(({ id }) => isException(id, lead)) && matches(text, texts);
  });
}
