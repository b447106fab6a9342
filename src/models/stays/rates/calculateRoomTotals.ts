/*
 * Prices a room from plain numbers by way of a temporary room line, so that the rules for beds,
 * children and charges stay in calculateRoomLineTotals. The figures go in as text, and the line's
 * totals come back as numbers. The line gets no selling prices; selling is worked out here from
 * the cost and the markup.
 */
import { round2 } from '@/core/money/moneyRounding';
import type { RoomParty } from '@/models/line/splitParty';
import type { ChargeBasis, ChildPolicy } from '../rooming/resolveChildBuckets';
import type { RateType } from '../rooms/RoomLine';
import { nightRange } from '../stayNights';
import { calculateRoomLineTotals } from './calculateRoomLineTotals';
import type { RoomSupplement, SupplementLine } from './calculateSupplements';

type Request = {
  /** For a room, or for a chargeable person, and night. */
  basePrice: number;
  totalNights: number;
  roomCount: number;
  markupPercentage?: number;
  extraBedCharge?: number;
  /**
   * Null or absent means no rate of its own, so a child's bed costs the same as the others; 0 is a
   * price and makes it free.
   */
  extraBedChildCharge?: number | string | null;
  extraBedCount?: number;
  extraBedBasis?: ChargeBasis;
  rateType?: RateType;
  paxDistribution?: RoomParty;
  childPolicy?: ChildPolicy;
  supplements?: RoomSupplement[];
};

/**
 * The sharing children's cost and the charges are already within the total cost, so adding them
 * again would count them twice.
 */
export type RoomTotals = {
  totalCost: number;
  totalSelling: number;
  childNoBedCost: number;
  supplementsTotal: number;
  supplementLines: SupplementLine[];
};

/** A room's totals from plain figures, sold at one markup. The property's charges pass through at cost. */
export function calculateRoomTotals({ markupPercentage = 0, ...figures }: Request): RoomTotals {
  const line = calculateRoomLineTotals({
    nights: nightRange(1, figures.totalNights),
    roomCount: figures.roomCount,
    rateType: figures.rateType,
    roomRatePerNight: String(figures.basePrice),
    paxDistribution: figures.paxDistribution,
    childPolicy: figures.childPolicy,
    extraBedRequired: true,
    extraBedCount: figures.extraBedCount,
    extraBedChargePerBed: String(figures.extraBedCharge ?? 0),
    extraBedChildChargePerBed: String(figures.extraBedChildCharge ?? ''),
    extraBedPriceBasis: figures.extraBedBasis,
    supplements: figures.supplements,
  });
  const cost = Number(line.totalRoomCost);
  const charges = Number(line.supplementsTotal);
  // The charges are taken out before the markup and put back after it: a cost of 6600 with 600 of
  // charges at 20 percent sells for 6000 × 1.2 + 600 = 7800.
  return {
    totalCost: round2(cost),
    totalSelling: round2((cost - charges) * (1 + markupPercentage / 100) + charges),
    childNoBedCost: round2(Number(line._childNoBedTotalCost)),
    supplementsTotal: charges,
    supplementLines: (line.supplements ?? []) as SupplementLine[],
  };
}
