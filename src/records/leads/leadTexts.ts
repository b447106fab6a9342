/*
 * Turns the loosely filled fields of a lead into the short texts and numbers that screens show:
 * places, dates, length, party, budget and last contact. Several fields can tell the same thing,
 * so each function takes the more exact one first and falls back to a looser one. Length and
 * nights share one reckoning, as do the party's line and size, so that they agree with each other.
 */
import { daysBetweenKeys } from '@/core/dates/dayKey';
import { BRITISH_MONTHS } from '@/core/dates/englishNames';
import { formatRange } from '@/core/dates/formatRange';
import { formatMoney } from '@/core/money/formatMoney';
import { plural } from '@/core/text/plural';
import { storedText } from '@/core/text/storedText';
import { describeParty } from '@/models/line/describeParty';
import { entriesOf } from '@/models/line/entriesOf';
import type { PartyCounts } from '@/models/line/PartyCounts';
import { tripLength } from '@/models/line/tripDays';
import { refId } from '@/records/invoices/Invoice';

import type { Lead } from './Lead';
import { BUDGET_TYPES } from './options/leadTripOptions';
import { optionLabel } from './options/optionLabel';

/**
 * Stops may be plain strings or objects: ' Ubud ', a city 'Seminyak' and a stop with nights only
 * give ['Ubud', 'Seminyak'].
 */
export function leadDestinations({ destinations, destination }: Lead): string[] {
  const stops = entriesOf(destinations).map((stop) => ((typeof stop === 'string' ? stop : stop.city) ?? '').trim());
  const named = stops.filter(Boolean);
  // Blank text is filtered here too, so the result is an empty list rather than one with an empty
  // name.
  return named.length > 0 ? named : [(destination ?? '').trim()].filter(Boolean);
}

/** "Mar 2026" for "2026-03"; any other text stays as it is. */
export function monthLabel(month: string | null | undefined): string {
  const [, year, number] = /^(\d{4})-(\d{2})$/.exec(month ?? '') ?? [];
  // For '2026-03' the index is 2. Month 00 or 13 falls outside the names, and text that did not
  // match gives NaN; both find no name and return the text as it came.
  const name = BRITISH_MONTHS[Number(number) - 1];
  return name ? `${name} ${year}` : (month ?? '');
}

const datesOf = ({ travelStartDate, travelEndDate }: Lead) => formatRange(travelStartDate, travelEndDate);

export function leadDates(lead: Lead): string {
  // Month precision without a month stored goes on to the dates.
  if (lead.datePrecision === 'month' && lead.travelMonth) return monthLabel(lead.travelMonth);
  return lead.datePrecision === 'flexible' ? 'Flexible' : datesOf(lead);
}

/** Nights of the stops, where each of them has some. */
function nightsOfStops({ destinations }: Lead): number {
  // A stop given as a string is skipped, but an object without nights counts as 0 and so voids the
  // sum.
  const nights = entriesOf(destinations).flatMap((stop) => (typeof stop === 'string' ? [] : [stop.nights ?? 0]));
  // Stops of 3 and 1 nights give 4; 3 and 0 give 0, which callers take as unknown.
  return nights.every((stay) => stay > 0) ? nights.reduce((sum, stay) => sum + stay, 0) : 0;
}

/**
 * Zero means unknown. Nights of the stops come first, then the span of the dates, unless only the
 * month is settled. Reversed dates would give a negative span, which is raised to 0.
 */
function reckonedNights(lead: Lead): number {
  const { datePrecision, travelStartDate, travelEndDate } = lead;
  return (
    nightsOfStops(lead) ||
    (datePrecision === 'month' ? 0 : Math.max(0, daysBetweenKeys(travelStartDate, travelEndDate)))
  );
}

/** "5N / 6D", else the length as it was typed, or nothing while it isn't known. */
export const leadDuration = (lead: Lead): string => tripLength(reckonedNights(lead)) || storedText(lead.duration);

/** Where only a typed length gives them, it must read like "5N/6D". */
export const leadNights = (lead: Lead): number =>
  reckonedNights(lead) || Number(/^\s*(\d{1,2})N\s*\/\s*\d{1,2}D\s*$/i.exec(lead.duration ?? '')?.[1] ?? 0);

const travellers = ({ paxCount }: Lead) => (paxCount ? plural(paxCount, 'traveller') : '');

/** @public */
export function tripSummary(lead: Lead): string {
  // The month is left as stored, '2026-03', and flexible dates are written out, unlike in
  // leadDates.
  const dates = (lead.datePrecision === 'month' && lead.travelMonth) || datesOf(lead);
  return [leadDestinations(lead).join(', '), dates, travellers(lead)].filter(Boolean).join(' · ');
}

const partyOf = ({ adults, children, infants }: Lead): PartyCounts => ({
  adults: adults ?? 0,
  children: children ?? 0,
  infants: infants ?? 0,
});

export const partyLine = (lead: Lead): string => describeParty(partyOf(lead)) || travellers(lead);

export function partySize(lead: Lead): number | null {
  const { adults, children, infants } = partyOf(lead);
  // The sum is taken first: 2 + 1 + 0 gives 3 whatever paxCount says. A sum of 0 falls to
  // paxCount, then to null.
  return adults + children + infants || lead.paxCount || null;
}

export type LeadBudget = {
  /** One amount, or a range of two. */
  amount: string;
  /**
   * Empty for a total, and also when the type is missing or is none of those known here.
   */
  basis: 'per person' | 'approx.' | '';
};

export function leadBudget({ budget, budgetMin, budgetMax, budgetType, currency }: Lead): LeadBudget | null {
  const money = (amount: number) => formatMoney(amount, currency || 'INR');
  const basis = budgetType === 'per_person' ? 'per person' : budgetType === 'approximate' ? 'approx.' : '';
  // Both ends must be above zero, so 0 to 50,000 is not shown as a range and the single budget is
  // used instead.
  if (budgetMin && budgetMax) return { amount: `${money(budgetMin)} – ${money(budgetMax)}`, basis };
  return budget ? { amount: money(budget), basis } : null;
}

/** The budget with its basis in full; nothing without an amount. */
export function budgetLine(lead: Lead): string {
  const { budgetType } = lead;
  const amount = leadBudget(lead)?.amount;
  // An amount without a known type reads like a total, so neither gets a basis behind it.
  if (!amount || !budgetType || budgetType === 'total') return amount ?? '';
  return `${amount} ${optionLabel(BUDGET_TYPES, budgetType)?.toLowerCase()}`;
}

export function lastContactText({ _daysSinceContact: days }: Lead): string {
  // Tested against null and undefined, because 0 is a real value and means today.
  if (days === null || days === undefined) return 'No contact logged';
  if (days === 0) return 'Contacted today';
  return days === 1 ? 'Contacted yesterday' : `Contacted ${days} days ago`;
}

export const customerIdOf = (lead: Lead): string | null => refId(lead.customerId);
