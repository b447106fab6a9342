import { round2 } from '@/core/money/moneyRounding';
import type { RoomParty } from '@/models/line/splitParty';

import { countOrZero } from '../countOrZero';
import type { ChildBuckets } from '../rooming/resolveChildBuckets';

type SupplementBasis = 'per_person_night' | 'per_person_stay' | 'per_room_night' | 'per_room_stay' | 'percentage';
type PaxScope = 'excluding_infants' | 'adults_only' | 'all';

/** A charge of the property's own (a levy, a gala dinner) as the rate card states it. */
export type RoomSupplement = {
  code?: string;
  label?: string;
  basis?: SupplementBasis | (string & {});
  /** A percentage for the basis "percentage", otherwise an amount for each unit of the basis. */
  amount?: number | string | null;
  paxScope?: PaxScope | (string & {});
  /** Already in the room rate: shown, not added. */
  includedInRate?: boolean;
  sortOrder?: number | string | null;
};

/** A property charge as priced on a room line. Pricing the line again reads it as a charge. */
export type SupplementLine = {
  code?: string;
  label?: string;
  basis: string;
  amount: number;
  paxScope: string;
  includedInRate: boolean;
  paxCount: number;
  nights: number;
  roomCount: number;
  total: number;
};

export type SupplementCharges = { lines: SupplementLine[]; total: number; includedTotal: number };

type Party = Partial<RoomParty> | null | undefined;
type Request = {
  supplements?: readonly RoomSupplement[] | null;
  nights?: number;
  roomCount?: number;
  paxDistribution?: Party;
  childBuckets?: ChildBuckets | null;
  roomSubtotal?: number;
};

export function calculateSupplements({
  supplements,
  nights = 0,
  roomCount = 1,
  paxDistribution,
  childBuckets,
  roomSubtotal = 0,
}: Request): SupplementCharges {
  const lines: SupplementLine[] = [];
  // A percentage is taken of the room and of the charges before it.
  let subtotal = roomSubtotal || 0;
  let total = 0;
  let includedTotal = 0;

  const inOrder = [...(supplements ?? [])].sort((a, b) => sortOrder(a) - sortOrder(b));
  for (const { code, label, basis, amount, paxScope = 'excluding_infants', includedInRate } of inOrder) {
    if (!basis) continue;
    const paxCount = supplementPaxCount(paxScope, paxDistribution, childBuckets);
    const units: Record<string, number> = {
      per_person_night: paxCount * nights,
      per_person_stay: paxCount,
      per_room_night: roomCount * nights,
      per_room_stay: roomCount,
      percentage: subtotal / 100,
    };
    const price = Number(amount) || 0;
    const charge = round2(Math.max(0, price) * (units[basis] ?? 0));

    if (includedInRate) includedTotal += charge;
    else {
      total += charge;
      subtotal += charge;
    }
    lines.push({
      code,
      label,
      basis,
      amount: price,
      paxScope,
      includedInRate: Boolean(includedInRate),
      paxCount,
      nights,
      roomCount,
      total: charge,
    });
  }
  return { lines, total: round2(total), includedTotal: round2(includedTotal) };
}

/** The persons a per-person charge counts. */
function supplementPaxCount(paxScope: string | undefined, party: Party, buckets?: ChildBuckets | null): number {
  const adults = countOrZero(party?.adults);
  const children = countOrZero(party?.children);
  if (paxScope === 'adults_only') return adults + countOrZero(buckets?.adult);
  if (paxScope === 'all') return adults + children + countOrZero(party?.infants);
  return adults + Math.max(0, children - countOrZero(buckets?.free));
}

/** 0 means that the rate card gave no place. */
const sortOrder = (supplement: RoomSupplement) => Number(supplement.sortOrder) || 100;
