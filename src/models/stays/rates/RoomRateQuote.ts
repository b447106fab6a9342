import type { ChargeBasis } from '../rooming/resolveChildBuckets';
import type { NightPrice, RateType, RoomCapacity } from '../rooms/RoomLine';
import type { RoomSupplement } from './calculateSupplements';
import type { OccupancyRates, SingleSupplement } from './resolveOccupancyRate';
import type { CommissionSetting } from './resolveRoomMarkup';

export type RateAmount = number | string | null;
export type AgeBand = { from?: number | string | null; to?: number | string | null };
/** The capacity as the catalogue states it, with the ages that count as a child. */
export type CatalogCapacity = RoomCapacity & { childAgeRange?: AgeBand | null };
type QuotedNight = Omit<NightPrice, 'price'> & { price?: RateAmount };

export type QuotedMealPlan = {
  plan: string;
  basePrice?: RateAmount;
  /** The average night over the quoted stay. */
  avgPrice?: RateAmount;
  totalPrice?: RateAmount;
  hasSeasonalPricing?: boolean;
  appliedViaRecurrence?: boolean;
  occupancyRates?: OccupancyRates | null;
  /** One entry for each night of the quoted stay, in order. */
  perNightPricing?: QuotedNight[];
  extraBed?: { avgAdult?: RateAmount; avgChild?: RateAmount };
  childNoBed?: { perChild?: RateAmount; band?: AgeBand | null; basis?: ChargeBasis };
};

type ExtraBedInfo = {
  available?: boolean;
  priceBasis?: ChargeBasis;
  baseAdult?: RateAmount;
  baseChild?: RateAmount;
};

/** The rate card of a room type, every amount in its own `currency`. */
export type QuotedRoom = {
  roomId: string;
  currency?: string;
  rateType?: RateType;
  pricingModel?: string;
  pricingOverride?: CommissionSetting | null;
  singleSupplement?: SingleSupplement | null;
  capacity?: CatalogCapacity;
  extraBedInfo?: ExtraBedInfo;
  childPolicyInfo?: { band?: AgeBand | null };
  images?: unknown[];
  category?: unknown;
  mealPlans?: QuotedMealPlan[];
};

/** What a catalogue hotel charges for a stay's dates. */
export type RoomRateQuote = {
  rooms?: QuotedRoom[];
  /** The property's own charges, in the rate card's currency. */
  supplements?: RoomSupplement[];
  appliedSeasons?: unknown[];
  contract?: { coversStay?: boolean; endsAfterContract?: boolean; validFrom?: string; validTo?: string } | null;
  cancellationSchedule?: Record<string, unknown>;
};

export type RoomPricingData = ReturnType<typeof roomPricingData>;

/** One room type's figures, with those of a meal plan when one is asked for; null when the quote lacks the room. */
export function extractRoomPricingData(
  quote: RoomRateQuote | null | undefined,
  roomId: string,
  mealPlan?: string,
): RoomPricingData | null {
  const room = quote?.rooms?.find((quoted) => quoted.roomId === roomId);
  return room ? roomPricingData(room, mealPlan) : null;
}

function roomPricingData(room: QuotedRoom, mealPlan?: string) {
  const plan = mealPlan ? room.mealPlans?.find((quoted) => quoted.plan === mealPlan) : undefined;
  return {
    rateType: room.rateType ?? 'per_room_night',
    pricingModel: room.pricingModel ?? 'flat',
    singleSupplement: room.singleSupplement ?? null,
    capacity: room.capacity ?? {},
    extraBedInfo: room.extraBedInfo ?? {},
    extraBedBasis: room.extraBedInfo?.priceBasis ?? 'per_night',
    childPolicyInfo: room.childPolicyInfo ?? {},
    pricingOverride: room.pricingOverride ?? null,
    images: room.images ?? [],
    category: room.category ?? [],
    currency: room.currency || 'INR',
    mealPlan: plan ? mealPlanData(plan) : null,
  };
}

function mealPlanData(plan: QuotedMealPlan) {
  return {
    basePrice: plan.basePrice,
    avgPrice: plan.avgPrice,
    occupancyRates: plan.occupancyRates ?? null,
    totalPrice: plan.totalPrice,
    hasSeasonalPricing: plan.hasSeasonalPricing,
    appliedViaRecurrence: plan.appliedViaRecurrence ?? false,
    perNightPricing: plan.perNightPricing ?? [],
    extraBed: plan.extraBed ?? {},
    childNoBed: plan.childNoBed ?? {},
  };
}
