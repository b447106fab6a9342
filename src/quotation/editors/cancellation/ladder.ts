/*
 * Turns a cancellation policy into what the editors draw and say: columns, labels, amounts of
 * money and a suggestion for the next band. The functions are pure and lean on bandsOf, which
 * leaves out half-filled rules and puts the farthest band first; finding today's band and the
 * farthest one both depend on that order. Money goes through a ChargeMoney function made once from
 * the total and the currency, so callers deal in percentages only.
 */
import { formatMoney } from '@/core/money/formatMoney';
import { round2, roundTo } from '@/core/money/moneyRounding';
import { plural } from '@/core/text/plural';
import {
  type BandDate,
  bandsOf,
  type CancellationTerms,
  type ChargeBand,
  isNonRefundable,
  MAX_BANDS,
  MAX_DAYS,
  strictestCharge,
  uncoveredDays,
} from '@/quotation/document/cancellation/cancellationBands';
import { formatDayKey } from '@/quotation/document/schedule/scheduleDays';

/** One column of the picture of a policy. */
export type LadderSegment = {
  /**
   * "band-" with the rule's place, or the fixed "all" or "gap", which keeps ids unique within a
   * ladder.
   */
  id: string;
  /** The place of its rule, where it has one. */
  index: number | null;
  charge: number;
  label: string;
  /** The last days, which no rule covers and the highest charge governs. */
  implied: boolean;
  today: boolean;
};

export type BandFigures = { daysBeforeDeparture: number; cancellationCharge: number };

/** What a charge comes to as money; null without a total. */
export type ChargeMoney = (percent: number) => string | null;

/**
 * A null toDays means no upper end. The upper day is included, so 0 to 6 days reads "Under 7
 * days".
 */
function shortWindow({ fromDays, toDays }: Pick<ChargeBand, 'fromDays' | 'toDays'>): string {
  if (toDays === null) return fromDays === 0 ? 'Any time' : `${fromDays}+ days`;
  if (fromDays === 0) return `Under ${plural(toDays + 1, 'day')}`;
  return fromDays === toDays ? plural(fromDays, 'day') : `${fromDays}–${toDays} days`;
}

/** Farthest from departure first. A departure that has passed marks no segment as today's. */
export function ladderSegments(policy: CancellationTerms | null | undefined, daysAway: number | null): LadderSegment[] {
  // A null count, one that is not finite and a passed departure all mean that no column is
  // today's.
  const isAhead = daysAway !== null && Number.isFinite(daysAway) && daysAway >= 0;
  if (isNonRefundable(policy)) {
    return [{ id: 'all', index: null, charge: 100, label: 'Any time', implied: false, today: isAhead }];
  }
  const bands = bandsOf(policy?.rules);
  // The first match is the right one because bands run from farthest to nearest: 20 days away
  // skips the band from 30 and stops at the one from 15, though those from 7 and 0 would match
  // too.
  const current = isAhead ? bands.find(({ fromDays }) => fromDays <= daysAway) : undefined;
  const segments: LadderSegment[] = bands.map((band) => ({
    id: `band-${band.index}`,
    index: band.index,
    charge: band.charge,
    label: shortWindow(band),
    implied: false,
    today: band === current,
  }));
  const uncovered = uncoveredDays(policy?.rules);
  if (uncovered <= 0) return segments;
  // The gap takes the highest charge of the policy, not that of the nearest band: with 75 from 30
  // days and 40 from 7, the last 7 days cost 75.
  const charge = strictestCharge(policy?.rules) ?? 0;
  const label = `Under ${plural(uncovered, 'day')}`;
  return [...segments, { id: 'gap', index: null, charge, label, implied: true, today: isAhead && !current }];
}

/** A band farther from departure than any so far, and cheaper. */
export function nextBand(rules: CancellationTerms['rules']): BandFigures {
  // Without a usable band the first suggestion is 100% from day 0, which covers each day up to
  // departure.
  const [farthest] = bandsOf(rules);
  if (!farthest) return { daysBeforeDeparture: 0, cancellationCharge: 100 };
  // The step is 30 days from day 30 on and 15 below that; the charge drops by 25 and is rounded to
  // a multiple of 5. A band at 15 days and 50% is followed by 30 days and 25%. At the day limit
  // the result repeats the farthest day.
  return {
    daysBeforeDeparture: Math.min(MAX_DAYS, farthest.fromDays + (farthest.fromDays >= 30 ? 30 : 15)),
    cancellationCharge: Math.max(0, Math.round((farthest.charge - 25) / 5) * 5),
  };
}

export const addBandBlocker = (count: number): string | null =>
  count >= MAX_BANDS ? `A policy can have at most ${MAX_BANDS} charge bands. Remove one to add another.` : null;

export function describeChargeNow(percent: number | null): string {
  if (percent === null || !Number.isFinite(percent)) return '';
  if (percent === 0) return 'cancelling now would cost the customer nothing';
  if (percent === 100) return 'cancelling now would cost the customer the full package';
  return `cancelling now would cost the customer ${roundTo(percent, 2)}% of the package`;
}

/**
 * A null, zero or negative total gives null, so callers show the percentage alone instead of a
 * zero amount.
 */
export const chargeMoney =
  (total: number | null, currency: string): ChargeMoney =>
  (percent) =>
    total !== null && total > 0 ? formatMoney(round2((total * percent) / 100), currency) : null;

export function describeBandDays({ firstDay, lastDay }: BandDate): string {
  // A band with no first day is open towards the past, so only its end is named.
  if (firstDay === null) return `Until ${formatDayKey(lastDay)}`;
  return firstDay === lastDay ? formatDayKey(lastDay) : `${formatDayKey(firstDay)} – ${formatDayKey(lastDay)}`;
}

export function describeBandMoney(charge: number, money: ChargeMoney): string {
  // Zero is settled before money is asked, so a full refund is named even without a total. Other
  // charges give an empty text then.
  if (charge === 0) return 'Full refund';
  const amount = money(charge);
  return amount ? `${amount} charged` : '';
}

/** Higher charges draw more solid. */
export const barOpacity = (charge: number) => 0.35 + (0.65 * Math.min(100, Math.max(0, charge))) / 100;
