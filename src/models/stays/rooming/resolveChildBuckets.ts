import type { RoomParty } from '@/models/line/splitParty';

import { countOrZero } from '../countOrZero';

/** The property's child age band in years, both ends within it, and what it charges for a child sharing without a bed. */
export type ChildPolicy = {
  bandFrom?: number | string | null;
  bandTo?: number | string | null;
  noBedChargePerChild?: string;
  noBedSellingPerChild?: string;
  noBedBasis?: ChargeBasis;
};

export type ChargeBasis = 'per_night' | 'per_stay';

/** How a line's children are charged. */
export type ChildBuckets = {
  /** Younger than the band. */
  free: number;
  /** Within the band, on one of the line's extra beds. */
  childWithBed: number;
  /** Within the band, sharing the room's beds. */
  childNoBed: number;
  /** Older than the band: the hotel charges an adult. */
  adult: number;
};

type Party = Partial<RoomParty> | null | undefined;
type Policy = Pick<ChildPolicy, 'bandFrom' | 'bandTo'> | null | undefined;

/** The extra beds go to the children within the band, one each; any beds left over are adult beds. */
export function resolveChildBuckets(party?: Party, policy?: Policy, extraBedCount?: unknown): ChildBuckets {
  const children = countOrZero(party?.children);
  const from = bandEnd(policy?.bandFrom) ?? 0;
  const to = bandEnd(policy?.bandTo) ?? Number.POSITIVE_INFINITY;
  const ages = (party?.childAges ?? []).slice(0, children).map(Number);

  const free = ages.filter((age) => age < from).length;
  const adult = ages.filter((age) => age > to).length;
  const inBand = children - free - adult;
  const childWithBed = Math.min(countOrZero(extraBedCount), inBand);
  return { free, childWithBed, childNoBed: inBand - childWithBed, adult };
}

/** The persons a per-person rate charges for: adults and the children older than the band, at least one. */
export function chargeablePax(party?: Party, policy?: Policy, extraBedCount?: unknown): number {
  return Math.max(1, countOrZero(party?.adults) + resolveChildBuckets(party, policy, extraBedCount).adult);
}

function bandEnd(age: unknown): number | null {
  if (age === null || age === undefined || age === '') return null;
  return Number.isFinite(Number(age)) ? Number(age) : null;
}
