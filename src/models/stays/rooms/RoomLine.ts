import type { RoomParty } from '@/models/line/splitParty';

import type { RoomSupplement, SupplementLine } from '../rates/calculateSupplements';
import type { OccupancyRates, RoomOccupancy, SingleSupplement } from '../rates/resolveOccupancyRate';
import type { MarkupSource } from '../rates/resolveRoomMarkup';
import type { ChargeBasis, ChildPolicy } from '../rooming/resolveChildBuckets';

export type RateType = 'per_room_night' | 'per_person_night' | 'per_person_sharing';
/** An amount in the quotation's base currency, read by the number it starts with. An empty selling amount sells at cost. */
type MoneyText = string;

/** A meal plan of the catalogue room type, its amounts in the base currency. */
export type CatalogMealPlan = {
  plan: string;
  basePrice?: number | string | null;
  seasonalAvgPrice?: number | string | null;
  hasSeasonalPricing?: boolean;
  occupancyRates?: OccupancyRates;
  extraBedAdult?: number | string | null;
  extraBedChild?: number | string | null;
  childNoBedPerChild?: number | string | null;
  childNoBedBasis?: ChargeBasis;
};

/** The contract's limits for one room. */
export type RoomCapacity = {
  maxAdults?: number | string | null;
  maxChildren?: number | string | null;
  maxTotalOccupancy?: number | string | null;
  maxExtraBeds?: number | string | null;
  infantsAllowed?: boolean | null;
  maxInfants?: number | string | null;
};

/** One night of a rate card's price, with what it shows beside it. */
export type NightPrice = { price: number; date?: string; seasonName?: string | null };

/**
 * The rooms of one type and meal plan in a stay. Any field may be missing on a line read from storage, and keys not
 * listed here stay on it. Keys that begin with "_" never leave the phone.
 */
export type RoomLine = {
  _id?: string;
  roomType?: string;
  catalogRoomId?: string;
  /** `catalogRoomId` under its stored name. */
  roomTypeId?: string | null;
  _fromCatalog?: boolean;
  catalogMealPlans?: CatalogMealPlan[];
  /** Older lines. */
  _catalogMealPlans?: CatalogMealPlan[];
  roomImage?: string | null;
  imageAssetId?: string | null;
  imageBlobName?: string | null;

  /** EP (room only), CP (breakfast), MAP (breakfast and dinner) or AP (all meals). */
  mealPlan?: string;
  roomCount?: number;
  occupancy?: RoomOccupancy;
  /** The line's party. A per-person rate charges it in each room; extra beds and sharing children count once for the line. */
  paxDistribution?: RoomParty;
  /** The trip's nights that the line covers, ascending; an empty list means every night of the stay. */
  nights?: number[];
  totalNights?: number;

  rateType?: RateType;
  /** Older lines. */
  _rateType?: RateType;
  rateSource?: 'agent' | 'catalog';
  /** Cost for a room, or for a chargeable person, and night. */
  roomRatePerNight?: MoneyText;
  _sellingPerNight?: MoneyText;
  /** `_sellingPerNight` under its stored name. */
  sellingRatePerNight?: MoneyText;
  occupancyRates?: OccupancyRates;
  singleSupplement?: SingleSupplement;
  /** Set while the rate is that of the chosen occupancy. */
  _occupancyRateSource?: 'occupancy' | 'single_supplement';
  /** The rate that the occupancy's own took the place of. */
  _rateBeforeOccupancy?: MoneyText;
  _pricingBreakdown?: NightPrice[];
  _hasSeasonalPricing?: boolean;

  extraBedRequired?: boolean;
  extraBedCount?: number;
  extraBedChargePerBed?: MoneyText;
  _extraBedSellingPerBed?: MoneyText;
  /** `_extraBedSellingPerBed` under its stored name. */
  extraBedSellingPerBed?: MoneyText;
  /** Only when set are beds of children within the age band charged at a rate of their own. */
  extraBedChildChargePerBed?: MoneyText;
  extraBedChildSellingPerBed?: MoneyText;
  extraBedPriceBasis?: ChargeBasis;
  _extraBedAvailable?: boolean;
  _catalogExtraBedPrice?: Record<string, unknown>;

  childPolicy?: ChildPolicy;
  catalogCapacity?: RoomCapacity;
  /** The rate card's record as read, for lines without `catalogCapacity`. */
  _catalogCapacity?: RoomCapacity;

  markupSource?: MarkupSource;
  markupPercentage?: number | string | null;
  markupFlatPerNight?: number | MoneyText | null;
  rateCardCurrency?: string | null;
  /** What turned the rate card's currency into the base currency; null when nothing had to. */
  rateCardFxRate?: number | string | null;
  /** The stay dates that the catalogue rates were read for. */
  pricedForCheckIn?: string | null;
  pricedForCheckOut?: string | null;
  /** The rates came with a saved package. */
  _fromSavedPackage?: boolean;

  supplements?: (RoomSupplement | SupplementLine)[];
  supplementsTotal?: MoneyText;
  totalRoomCost?: MoneyText;
  totalRoomSelling?: MoneyText;
  _roomOnlyCost?: MoneyText;
  _roomOnlySelling?: MoneyText;
  _extraBedTotalCost?: MoneyText;
  _extraBedTotalSelling?: MoneyText;
  _childNoBedCount?: number;
  _childNoBedTotalCost?: MoneyText;
  _childNoBedTotalSelling?: MoneyText;
};

/** Whether the nightly rate is for a person rather than for a room. */
export function isPerPerson(line: { rateType?: string | null; _rateType?: string | null }): boolean {
  const rateType = line.rateType || line._rateType;
  return rateType === 'per_person_night' || rateType === 'per_person_sharing';
}
