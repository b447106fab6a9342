/*
 * Puts bands into words: long phrases for a table and for stored descriptions, short ones for a
 * one-line summary. The bands come sorted from bandsOf, and ladderRows adds a row for last days
 * that none of them covers. A caller can pass its own text function for the table, while
 * describeBand keeps to the built-in English, which lets ladderRows recognise a generated
 * description.
 */
import { roundTo } from '@/core/money/moneyRounding';
import {
  bandsOf,
  type CancellationTerms,
  type ChargeBand,
  chargingRules,
  isNonRefundable,
  normaliseRule,
  strictestCharge,
} from './cancellationBands';

export type LadderRow = {
  window: string;
  charge: string;
  percent: number;
  fromDays: number;
  toDays: number | null;
  /** What the agency wrote about the band, if anything. */
  note: string;
  /** The row of last days that no band covers. */
  implied: boolean;
};

/** Makes the text of an English template, with the values for its placeholders in braces. */
export type TextFunction = (template: string, values?: Readonly<Record<string, string | number>>) => string;

type BandWindow = { fromDays: number; toDays?: number | null };

/**
 * A placeholder without a value stays in the text as it is; a value of 0 is filled in, as ?? skips
 * only null and undefined.
 */
const fillTemplate: TextFunction = (template, values = {}) =>
  template.replace(/\{(\w+)\}/g, (placeholder, name: string) => String(values[name] ?? placeholder));

export function describeWindow({ fromDays, toDays }: BandWindow, text: TextFunction = fillTemplate): string {
  const counted = (n: number, several: string, one: string) => text(n === 1 ? one : several, { n });
  if (toDays === null || toDays === undefined) {
    if (fromDays === 0) return text('At any time before departure, or a no-show');
    return counted(fromDays, '{n} days or more before departure', '{n} day or more before departure');
  }
  if (fromDays === 0) {
    if (toDays === 0) return text('On the day of departure, or a no-show');
    // toDays is itself part of the window, so a band from 0 to 6 days reads as less than 7.
    return counted(
      toDays + 1,
      'Less than {n} days before departure, or a no-show',
      'Less than {n} day before departure, or a no-show',
    );
  }
  if (fromDays === toDays) return counted(fromDays, '{n} days before departure', '{n} day before departure');
  return text('{from} to {to} days before departure', { from: fromDays, to: toDays });
}

export function describeCharge(charge: number, text: TextFunction = fillTemplate): string {
  if (charge === 0) return text('No charge');
  if (charge === 100) return text('The full package cost');
  return text('{n}% of the package cost', { n: roundTo(charge, 2) });
}

/** "30 days or more before departure: 25% of the package cost". */
export function describeBand(band: BandWindow & { charge: number }): string {
  // Only the first letter is lowered, as the charge follows a colon: 'No charge' becomes 'no
  // charge'.
  const charge = describeCharge(band.charge);
  return `${describeWindow(band)}: ${charge.charAt(0).toLowerCase()}${charge.slice(1)}`;
}

/** The policy as a table for people, the last days included. */
export function ladderRows(
  policy: CancellationTerms | null | undefined,
  text: TextFunction = fillTemplate,
): LadderRow[] {
  const rules = chargingRules(policy);
  const rowOf = (band: Omit<ChargeBand, 'index'>, note: string, implied: boolean): LadderRow => ({
    window: describeWindow(band, text),
    charge: describeCharge(band.charge, text),
    percent: band.charge,
    fromDays: band.fromDays,
    toDays: band.toDays,
    note,
    implied,
  });

  const bands = bandsOf(rules);
  const rows = bands.map((band) => {
    // The index points into the list that bandsOf was given, so both must use the same rules; the
    // bands themselves are sorted and may be fewer.
    const { description } = normaliseRule(rules[band.index]);
    return rowOf(band, description === describeBand(band) ? '' : description, false);
  });
  const lastCovered = bands.at(-1)?.fromDays ?? 0;
  if (lastCovered > 0) {
    // With a last band from 15 days, this row covers 14 to 0 days at the highest charge, the same
    // one that chargeAt gives there.
    rows.push(rowOf({ fromDays: 0, toDays: lastCovered - 1, charge: strictestCharge(rules) ?? 0 }, '', true));
  }
  return rows;
}

function shortWindow({ fromDays, toDays }: ChargeBand): string {
  if (toDays === null) return fromDays === 0 ? 'any time' : `${fromDays}+ days`;
  return fromDays === 0 ? `under ${toDays + 1} days` : `${fromDays}–${toDays} days`;
}

/** "25% 30+ days · 50% 15–29 days". */
export function summarisePolicy(policy?: CancellationTerms | null): string {
  // Checked first because the line below reads policy.rules directly, and rules left in a
  // non-refundable policy would otherwise be summarised.
  if (isNonRefundable(policy)) return 'Non-refundable once confirmed';
  return bandsOf(policy?.rules)
    .map((band) => `${roundTo(band.charge, 2)}% ${shortWindow(band)}`)
    .join(' · ');
}
