/*
 * Turns a room line into short sentences that explain its party and its price. The functions read
 * the line without changing it, and the notes return null when there is nothing to explain. The
 * child and bed notes sort the children through the same helper, so they agree on who sleeps in an
 * extra bed.
 */
import { formatMoney } from '@/core/money/formatMoney';
import { plural } from '@/core/text/plural';
import { partyParts } from '@/models/line/describeParty';

import { extraBedsOf, isPriceSet } from '../rates/calculateRoomLineTotals';
import { resolveChildBuckets } from '../rooming/resolveChildBuckets';
import type { RoomLine } from './RoomLine';

/** "2 adults + 1 child"; empty for an empty party. */
export function roomParty({ paxDistribution }: RoomLine): string {
  return partyParts(paxDistribution ?? {}).join(' + ');
}

const bucketsOf = (line: RoomLine) => resolveChildBuckets(line.paxDistribution, line.childPolicy, extraBedsOf(line));

/** How the property charges the line's children, by its age band. */
export function childBandNote(line: RoomLine, currency: string): string | null {
  const { bandFrom, bandTo, noBedChargePerChild, noBedBasis } = line.childPolicy ?? {};
  // Tested against null because 0 is a valid lower bound: a band of 0–11 still gets its note.
  if (bandFrom == null || bandTo == null) return null;

  const { free, childWithBed, childNoBed, adult } = bucketsOf(line);
  // A missing or unreadable charge becomes 0 and is worded as no charge.
  const charge = Number(noBedChargePerChild) || 0;
  const sharing =
    charge > 0
      ? `sharing at ${formatMoney(charge, currency)} a ${noBedBasis === 'per_stay' ? 'stay' : 'night'} each`
      : 'sharing (no charge on this rate card)';
  const parts = [
    free > 0 && `${free} under ${bandFrom} (free)`,
    childWithBed > 0 && `${childWithBed} with an extra bed`,
    childNoBed > 0 && `${childNoBed} ${sharing}`,
    adult > 0 && `${adult} over ${bandTo}, charged as an adult by the hotel`,
  ].filter(Boolean);
  // An empty party leaves no parts, and so no note.
  return parts.length > 0 ? `Child band ${bandFrom}–${bandTo}: ${parts.join('; ')}.` : null;
}

/** Which of the line's extra beds go at the child rate, where there is one. */
export function bedSplitNote(line: RoomLine): string | null {
  const beds = extraBedsOf(line);
  // '0' is a set child rate; without one, the beds have no second rate to be split by.
  if (beds === 0 || !isPriceSet(line.extraBedChildChargePerBed)) return null;
  const childBeds = bucketsOf(line).childWithBed;
  const all = `All ${plural(beds, 'extra bed')} charged at`;
  if (childBeds === 0) return `${all} the adult rate.`;
  // Beds that no child in the band takes go at the adult rate: 2 beds and 1 such child leave 1.
  const adultBeds = beds - childBeds;
  const split = adultBeds > 0 ? `${plural(adultBeds, 'bed')} at the adult rate, ${childBeds} at` : all;
  return `${split} the child rate. Beds go to the eldest children first.`;
}

/** Why the rate is not the room's usual one. */
export function occupancyNote(line: RoomLine, currency: string): string | null {
  if (line._occupancyRateSource === 'occupancy') return `Priced at the property’s ${line.occupancy} rate.`;
  if (line._occupancyRateSource !== 'single_supplement') return null;
  // The value is a percentage or an amount of money depending on `type`: 20 reads as +20% or +₹20.
  const { type, value } = line.singleSupplement ?? {};
  return `Single supplement applied (+${type === 'percentage' ? `${value}%` : formatMoney(value, currency)}).`;
}
