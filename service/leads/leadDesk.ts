/*
 * Builds the desk's view of a lead from the stored record, the bookings, the quotations, the
 * contact history and the clock. describeLead first settles whether the lead is won, then scores
 * it and derives its deadlines, all without changing what is stored. summarise and findLeads take
 * these described leads, since their shared exception test reads the derived fields.
 */
import { DAY_MS, todayKey } from '@/core/dates/dayKey';
import { readAmount } from '@/records/bookings/readAmount';
import { followUpDay } from '@/records/leads/leadAdvice';
import { LEAD_EXCEPTIONS, STALE_DAYS } from '@/records/leads/leadExceptions';
import { qualificationState } from '@/records/leads/leadQualification';
import { isOpenStage, PIPELINE_STAGES } from '@/records/leads/options/leadStatuses';

import { seedBookings } from '../bookings/bookingSeeds';
import { seedQuotations, snapshotOf } from '../quotations/quotationSeeds';
import { matches } from '../search';
import { recordsOf, type World } from '../World';
import { type SeededLead, seedLeadActivity } from './leadSeeds';

const RESPONSE_DEADLINE_MS = 4 * 3_600_000;

const gradeOf = (score: number) => (score >= 80 ? 'A' : score >= 65 ? 'B' : score >= 45 ? 'C' : 'D');

/** The lead's quotations as they stand now, priced in its own currency. */
const quotedFor = (world: World, lead: SeededLead) =>
  (lead.quotations ?? []).map((link) => {
    const quotation = recordsOf(world, seedQuotations).find(({ _id }) => _id === link.quotationId);
    if (!quotation) return link;
    const { status, workflow, currency } = quotation;
    const rate = currency?.customerCurrency === lead.currency ? readAmount(currency?.exchangeRate) : 0;
    // A quotation of 150,000 at a rate of 80 shows as 1,875. The rounding to a whole amount comes
    // last.
    const amount = Math.round(readAmount(snapshotOf(quotation)?.totalAmount) / (rate || 1));
    return { ...link, amount, sentAt: workflow.sentAt, isAccepted: status === 'accepted' || status === 'converted' };
  });

/** A lead is won when a quotation that was made for it becomes a booking. */
function wonIfBooked(world: World, lead: SeededLead): SeededLead {
  // A lead already stored as converted keeps its own history; without this line a matching booking
  // would add a second entry to it.
  if (lead.status === 'converted') return lead;
  // The check for a present id matters: a link without one would otherwise match a booking whose
  // quotation id is missing too.
  const sale = recordsOf(world, seedBookings).bookings.find(({ quotation }) =>
    lead.quotations?.some(({ quotationId }) => quotationId && quotationId === quotation?.quotationId),
  );
  if (!sale) return lead;
  // Dated by the booking, and put last in the history, so describeLead reports the booking date as
  // the start of the current status.
  const won = { status: 'converted', changedAt: sale.bookingDate };
  return {
    ...lead,
    status: won.status,
    convertedToBookingRef: sale.bookingNumber,
    statusHistory: [...(lead.statusHistory ?? []), won],
  };
}

/** Out of 100: what is known of the trip, how far the lead has got and what the agency has done for it. */
function scoreOf(lead: SeededLead, contacts: number): number {
  const { budget, travelStartDate, travelMonth, priority, quotations, status } = lead;
  // A converted lead counts as having passed every stage. A status outside the pipeline has index
  // -1 and so comes to 0.
  const stage = status === 'converted' ? PIPELINE_STAGES.length : PIPELINE_STAGES.indexOf(status) + 1;
  // The parts add up to at most 20 + 20 + 15 + 25 + 12 + 8 = 100. A hot lead in the first stage
  // with a budget and a travel month, but no contact or quotation, gets 20 + 20 + 15 + 5 = 60,
  // which is a C.
  return (
    (budget ? 20 : 0) +
    (travelStartDate || travelMonth ? 20 : 0) +
    (priority === 'hot' ? 15 : priority === 'cold' ? 0 : 8) +
    Math.min(stage, 5) * 5 +
    Math.min(contacts, 3) * 4 +
    (quotations?.length ? 8 : 0)
  );
}

/** The lead as it stands now: what the desk works out from its dates and its history joins it. */
export function describeLead(world: World, stored: SeededLead) {
  const now = world.now();
  // This has to come before the rest: the score, the open-stage tests and the current status all
  // read the status and history that it may replace.
  const lead = wonIfBooked(world, stored);
  const { firstRespondedAt, followUpCompleted, lastContactedAt, statusHistory, quotations } = lead;
  // Activity is matched by the record's _id, not by the lead number in leadId.
  const communicationCount = recordsOf(world, seedLeadActivity).filter(({ leadId }) => leadId === lead._id).length;
  const leadScore = scoreOf(lead, communicationCount);
  const daysSince = (moment: string) => Math.floor((now.getTime() - Date.parse(moment)) / DAY_MS);
  const isLate = now.getTime() - Date.parse(lead.createdAt) > RESPONSE_DEADLINE_MS;
  // A follow-up due today isn't late yet, since its day has to come before today's. With no
  // follow-up day the result is false.
  const isFollowUpLate = !followUpCompleted && Boolean(followUpDay(lead)) && followUpDay(lead) < todayKey(now);
  return {
    ...lead,
    communicationCount,
    leadScore,
    leadQuality: gradeOf(leadScore),
    isQualified: qualificationState(lead.qualificationCriteria).isQualified,
    quotations: quotedFor(world, lead),
    quotationsCount: quotations?.length ?? 0,
    currentStatusSince: statusHistory?.at(-1)?.changedAt ?? lead.createdAt,
    _slaBreached: isOpenStage(lead.status) && !firstRespondedAt && isLate,
    _followUpOverdue: isOpenStage(lead.status) && isFollowUpLate,
    _daysSinceContact: lastContactedAt ? daysSince(lastContactedAt) : null,
  };
}

/**
 * Taken from the function itself, so a field added there reaches the tests and the search without
 * a second declaration.
 */
export type DeskLead = ReturnType<typeof describeLead>;

const EXCEPTIONS: Readonly<Record<string, (lead: DeskLead) => boolean>> = {
  breached: (lead) => lead._slaBreached,
  overdue: (lead) => lead._followUpOverdue,
  // A lead that nobody has contacted has null here and counts as 0 days, so silence from the start
  // isn't measured by this test.
  stale: (lead) => (lead._daysSinceContact ?? 0) >= STALE_DAYS,
  unquoted: (lead) => lead.quotationsCount === 0,
  unassigned: (lead) => !lead.assignedTo,
  hot: (lead) => lead.priority === 'hot',
};

const isException = (id: string, lead: DeskLead) => isOpenStage(lead.status) && Boolean(EXCEPTIONS[id]?.(lead));

/**
 * One lead can be counted under several keys, so the counts don't add up to the number of leads.
 */
export const summarise = (leads: readonly DeskLead[]) =>
  Object.fromEntries(
    LEAD_EXCEPTIONS.map(({ id, countKey }) => [countKey, leads.filter((lead) => isException(id, lead)).length]),
  );

/** Terms such as "is:overdue" stand among the words of a search. */
export function findLeads(leads: readonly DeskLead[], search = ''): DeskLead[] {
  // Terms are taken out before the text is matched; left in, "is:hot" would be looked for in names
  // and places. With no term in the search the exception test passes for every lead, and the text
  // alone decides.
  const words = search.split(/\s+/);
  const asked = LEAD_EXCEPTIONS.filter(({ term }) => words.includes(term));
  const text = words.filter((word) => !asked.some(({ term }) => term === word)).join(' ');
  return leads.filter((lead) => {
    const places = (lead.destinations ?? []).map((stop) => (typeof stop === 'string' ? stop : stop.city));
    const texts = [lead.name, lead.leadId, lead.phone, lead.phoneNormalized, lead.email, lead.destination, ...places];
    return asked.every(({ id }) => isException(id, lead)) && matches(text, texts);
  });
}
