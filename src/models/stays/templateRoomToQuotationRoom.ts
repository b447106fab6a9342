import type { RoomParty } from '@/models/line/splitParty';

import { OCCUPANCY_CAPACITY } from './capacityOfRoom';
import type { RoomLine } from './RoomLine';

/** An amount of a saved package: a number, a text or a decimal record. */
export type StoredMoney = number | string | { $numberDecimal?: string } | null;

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
  [Field in MoneyField]?: StoredMoney;
} & {
  paxDistribution?: Partial<RoomParty> | null;
  paxPerRoom?: Partial<RoomParty> | null;
  mealPlanCode?: string;
  stayNights?: number[];
  ratePerNight?: StoredMoney;
};

export function moneyText(value: StoredMoney | undefined): string {
  if (typeof value === 'object') return value?.$numberDecimal ?? '0';
  return String(value ?? '0');
}

/** The room line of a quotation that starts from a saved package. Fields not named here stay behind. */
export function templateRoomToQuotationRoom(room: TemplateRoom): RoomLine {
  const extraBedCount = Number(room.extraBedCount) || 0;
  const nights = room.nights ?? room.stayNights ?? [];
  const selling = room._sellingPerNight ?? room.sellingRatePerNight;
  const bedSelling = room._extraBedSellingPerBed || room.extraBedSellingPerBed;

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
    roomRatePerNight: moneyText(room.roomRatePerNight ?? room.ratePerNight),
    // Under both names: the first is edited, the second stored.
    ...(isGiven(selling) && { _sellingPerNight: moneyText(selling), sellingRatePerNight: moneyText(selling) }),
    occupancyRates: room.occupancyRates || undefined,
    singleSupplement: room.singleSupplement || undefined,

    extraBedRequired: extraBedCount > 0,
    extraBedCount,
    extraBedChargePerBed: moneyText(room.extraBedChargePerBed),
    ...(isGiven(bedSelling) && {
      _extraBedSellingPerBed: moneyText(bedSelling),
      extraBedSellingPerBed: moneyText(bedSelling),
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
    totalRoomCost: moneyText(room.totalRoomCost),
    totalRoomSelling: moneyText(room.totalRoomSelling),
  };
}

function partyOf({ paxDistribution, paxPerRoom, occupancy }: TemplateRoom): RoomParty {
  const party = paxDistribution ?? paxPerRoom;
  return {
    adults: party?.adults ?? (occupancy && OCCUPANCY_CAPACITY[occupancy]) ?? 2,
    children: party?.children ?? 0,
    infants: party?.infants ?? 0,
    childAges: paxDistribution?.childAges ?? [],
  };
}

function isGiven(value: StoredMoney | undefined): boolean {
  return value !== undefined && value !== null && value !== '';
}

function optionalMoney(value: StoredMoney | undefined): string | undefined {
  return value === undefined || value === null ? undefined : moneyText(value);
}
