/*
 * Builds a quotation's room line from a room stored in a saved package, reading older field names
 * where the present ones are absent. The result is a list of named fields, so a new field of the
 * room line is lost here until it is added. Amounts may be stored in other forms and leave as
 * text, and the line is marked as coming from a package, which `staleRates` later reads.
 */
import { isGiven } from '@/core/values/isGiven';
import type { RoomParty } from '@/models/line/splitParty';
import { amountText } from '@/models/line/storedValues';
import type { StoredAmount } from '@/models/line/toNum';

import { OCCUPANCY_CAPACITY } from '../rooming/capacityOfRoom';
import type { RoomLine } from './RoomLine';

/**
 * These fields are taken out of `RoomLine` and put back in `TemplateRoom` as `StoredAmount`, so
 * each one must pass through `amountText` before it fits a room line again.
 */
type MoneyField =
  | 'roomRatePerNight'
  | '_sellingPerNight'
  | 'sellingRatePerNight'
  | 'extraBedChargePerBed'
  | '_extraBedSellingPerBed'
  | 'extraBedSellingPerBed'
  | 'extraBedChildChargePerBed'
  | 'extraBedChildSellingPerBed'
  | 'markupFlatPerNight'
  | 'totalRoomCost'
  | 'totalRoomSelling';

/** A room of a saved package: a room line of another party and trip, under older names in part. */
export type TemplateRoom = Omit<RoomLine, MoneyField | 'paxDistribution'> & {
  [Field in MoneyField]?: StoredAmount;
} & {
  paxDistribution?: Partial<RoomParty> | null;
  paxPerRoom?: Partial<RoomParty> | null;
  mealPlanCode?: string;
  stayNights?: number[];
  ratePerNight?: StoredAmount;
};

/** The room line of a quotation that starts from a saved package. Fields not named here stay behind. */
export function templateRoomToQuotationRoom(room: TemplateRoom): RoomLine {
  const extraBedCount = Number(room.extraBedCount) || 0;
  // An empty `nights` list is kept; `stayNights` is read when `nights` is null or missing.
  const nights = room.nights ?? room.stayNights ?? [];
  // The two fallbacks differ: a room selling rate of 0 stands, whereas a bed selling rate of 0
  // gives way to the one under the older name.
  const selling = room._sellingPerNight ?? room.sellingRatePerNight;
  const bedSelling = room._extraBedSellingPerBed || room.extraBedSellingPerBed;

  // An id in `roomTypeId` wins over `catalogRoomId`, and it alone sets `_fromCatalog`. A room
  // count of 0, or none, becomes 1. Extra beds count as required when there are some, unless the
  // package says false outright. When `pricedForCheckIn` is empty it stays undefined, and together
  // with `_fromSavedPackage` and a catalogue id that lets `staleRates` answer 'package' once the
  // trip has a start date.
  return {
    roomType: room.roomType || 'Standard Room',
    roomTypeId: room.roomTypeId || null,
    catalogRoomId: room.roomTypeId || room.catalogRoomId || undefined,
    _fromCatalog: Boolean(room.roomTypeId),
    mealPlan: room.mealPlan || room.mealPlanCode,
    roomCount: Math.max(1, Number(room.roomCount) || 1),
    occupancy: room.occupancy || 'double',
    paxDistribution: partyOf(room),
    nights,
    imageAssetId: room.imageAssetId || undefined,
    imageBlobName: room.imageBlobName || undefined,

    rateType: room.rateType || 'per_room_night',
    roomRatePerNight: amountText(room.roomRatePerNight ?? room.ratePerNight),
    // Under both names: the first is edited, the second stored.
    ...(isGiven(selling) && { _sellingPerNight: amountText(selling), sellingRatePerNight: amountText(selling) }),
    occupancyRates: room.occupancyRates || undefined,
    singleSupplement: room.singleSupplement || undefined,

    extraBedRequired: extraBedCount > 0 && room.extraBedRequired !== false,
    extraBedCount,
    extraBedChargePerBed: amountText(room.extraBedChargePerBed),
    ...(isGiven(bedSelling) && {
      _extraBedSellingPerBed: amountText(bedSelling),
      extraBedSellingPerBed: amountText(bedSelling),
    }),
    extraBedChildChargePerBed: optionalMoney(room.extraBedChildChargePerBed),
    extraBedChildSellingPerBed: optionalMoney(room.extraBedChildSellingPerBed),
    extraBedPriceBasis: room.extraBedPriceBasis || 'per_night',

    childPolicy: room.childPolicy || undefined,
    catalogCapacity: room.catalogCapacity || undefined,
    catalogMealPlans: room.catalogMealPlans?.length ? room.catalogMealPlans : undefined,
    supplements: room.supplements?.length ? room.supplements : undefined,
    markupSource: room.markupSource || undefined,
    markupPercentage: room.markupPercentage ?? undefined,
    markupFlatPerNight: optionalMoney(room.markupFlatPerNight),
    rateCardCurrency: room.rateCardCurrency || undefined,
    rateCardFxRate: room.rateCardFxRate ?? undefined,
    pricedForCheckIn: room.pricedForCheckIn || undefined,
    pricedForCheckOut: room.pricedForCheckOut || undefined,
    _fromSavedPackage: true,
    totalRoomCost: amountText(room.totalRoomCost),
    totalRoomSelling: amountText(room.totalRoomSelling),
  };
}

/**
 * Falls back field by field, not party by party: `{ adults: 3 }` beside an older `{ adults: 2,
 * children: 1 }` gives 3 adults and 1 child. Ages are taken from `paxDistribution` alone; an empty
 * list beside a count of children lets `withChildAges` fill them in later.
 */
function partyOf({ paxDistribution: party, paxPerRoom: older, occupancy }: TemplateRoom): RoomParty {
  return {
    adults: party?.adults ?? older?.adults ?? (occupancy && OCCUPANCY_CAPACITY[occupancy]) ?? 2,
    children: party?.children ?? older?.children ?? 0,
    infants: party?.infants ?? older?.infants ?? 0,
    childAges: party?.childAges ?? [],
  };
}

/**
 * Keeps a missing price apart from a price of 0. `bedSplitNote`, for one, takes a child bed charge
 * of '0' as a rate that exists and undefined as none.
 */
function optionalMoney(value: StoredAmount): string | undefined {
  return value === undefined || value === null ? undefined : amountText(value);
}
