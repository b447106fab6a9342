/*
 * Derives short display texts from a quotation record: its title, whom it is for, the party and
 * the trip's length. Each function is pure and tolerates missing parts, falling back to another
 * source, zero or an empty text. The total and the party line both go through `describeParty`, so
 * they rest on the same counts.
 */
import { personName } from '@/core/text/personName';
import { partyParts } from '@/models/line/describeParty';
import type { PartyCounts } from '@/models/line/PartyCounts';
import { toNum } from '@/models/line/toNum';
import { tripLength } from '@/models/line/tripDays';
import type { QuotationRecord } from './QuotationRecord';
import { customerOf } from './quotationPeople';

type Counts = { [group in keyof PartyCounts]?: number | null } | null | undefined;

export function quotationTitle({ metadata, tripDetails }: QuotationRecord): string {
  // `||` rather than `??`, so that a blank subject or an empty list of places also falls through
  // to the next choice.
  return metadata?.subject?.trim() || tripDetails?.destinations?.filter(Boolean).join(', ') || 'Untitled quotation';
}

/** Who the quotation is for, in a line; possibly empty. */
export function quotationParty(quotation: QuotationRecord): string {
  const details = customerOf(quotation)?.customerDetails;
  return quotation.metadata?.leadTraveller?.name?.trim() || details?.companyName || personName(details);
}

/** The party in phrases, and how many they are together. */
export function describeParty(counts: Counts): { parts: string[]; total: number } {
  // Missing groups become 0; an undefined count would turn the total into NaN. Two adults, one
  // child and null infants give 3.
  const party = { adults: counts?.adults ?? 0, children: counts?.children ?? 0, infants: counts?.infants ?? 0 };
  return { parts: partyParts(party), total: party.adults + party.children + party.infants };
}

export const travellerTotal = ({ tripDetails }: QuotationRecord): number =>
  describeParty(tripDetails?.travellerCount).total;

export const partyLine = ({ tripDetails }: QuotationRecord): string =>
  describeParty(tripDetails?.travellerCount).parts.join(', ');

/** "4N / 5D"; empty without nights. */
export function durationLine({ tripDetails }: QuotationRecord): string {
  return tripLength(toNum(tripDetails?.numberOfNights));
}
